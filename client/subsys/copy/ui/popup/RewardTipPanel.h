/*
 * Declares the reward pop-up, whose portrait, text, buttons and callback are set anew by each
 * updateData().
 */
#pragma once

#include "client/subsys/copy/ui/popup/BasePanel.h"
#include "engine/text/TextField.h"

namespace client::copy {

// What was in a box.
class RewardTipPanel final : public BasePanel {
public:
    RewardTipPanel();
    ~RewardTipPanel() override;

    // `answer` may be left out when nothing depends on how the panel is closed.
    void updateData(std::string_view imageId, std::string dec, const Labels& labels, Answer answer = {});

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_dec;
};

} // namespace client::copy
