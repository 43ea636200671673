#pragma once

#include "client/subsys/copy/ui/popup/BasePanel.h"

namespace client::copy {

// Asks before automatic play begins, and whether it may use medicine.
class SelfMotionDiceTipPanel final : public BasePanel {
public:
    SelfMotionDiceTipPanel();

    void updateData(const Labels& labels, Answer answer);
    bool isSelect() const { return m_isSelect; }

private:
    bool m_isSelect = false;
};

} // namespace client::copy
