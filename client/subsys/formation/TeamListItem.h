#pragma once

#include "client/components/ButtonSprite.h"
#include "client/components/CardHeadPortrait.h"
#include "client/utils/data/CardInfo.h"

namespace client::formation {

// One slot of the team list: a member's head, or a plus.
class TeamListItem final : public ButtonSprite {
public:
    TeamListItem();

    void updateData(const Ref<CardInfo>& card);
    void setCaptainLogo();

private:
    Ref<engine::Image> m_plus;
    Ref<CardHeadPortrait> m_head;
};

} // namespace client::formation
