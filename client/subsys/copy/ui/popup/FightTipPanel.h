#pragma once

#include "client/subsys/copy/ui/popup/BasePanel.h"
#include "client/subsys/playerPanel/Badges.h"
#include "engine/text/TextField.h"

namespace client::copy {

using TitleLogo = playerPanel::TitleBadge;

// Another player who was met on the board, with a question about him.
class FightTipPanel final : public BasePanel {
public:
    FightTipPanel();
    ~FightTipPanel() override;

    // `opponent` is a step reply's "pvp": "othermaster", "title", "name" and "lv".
    void updateData(const Value& opponent, const Labels& labels, Answer answer);

private:
    Ref<CardHeadPortrait> m_head;
    Ref<TitleLogo> m_titleLogo;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_lv;
};

} // namespace client::copy
