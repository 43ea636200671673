#pragma once

#include "client/components/InputField.h"
#include "client/subsys/copy/ui/popup/BasePanel.h"

namespace client::copy {

// A short message for everybody's loudspeaker banner.
class BeetleTipPanel final : public BasePanel {
public:
    BeetleTipPanel();

    // The field starts with a call that names the copy.
    void updateData(std::string_view copyName, const Labels& labels, Answer answer);
    const std::string& getContent() const { return m_inputContent->text(); } // Also after it has closed.

private:
    Ref<InputField> m_inputContent;
};

} // namespace client::copy
