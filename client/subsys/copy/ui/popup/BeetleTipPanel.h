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
    const std::string& getContent() const; // What to send, also after it has closed.

private:
    Ref<InputField> m_inputContent;
    std::string m_suggestion; // Sent if he leaves nothing in the field: the call comes only once.
};

} // namespace client::copy
