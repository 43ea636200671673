/*
 * Declares a reusable row that holds one player's entry and reports clicks on its button through a
 * callback. A list makes the row, sets onButton once, and then calls updateData followed by the
 * two setters for each player that the row is to show.
 */
#pragma once

#include <functional>

#include "client/components/CardHeadPortrait.h"
#include "client/components/GameButton.h"
#include "client/subsys/friend/PlayerData.h"
#include "client/subsys/playerPanel/Badges.h"

namespace client::friend_ {

// A player's row on any page of the friends screen, with the one button of that page.
class BaseListItem final : public engine::Container {
public:
    explicit BaseListItem(std::string_view buttonCaption);

    void updateData(PlayerData player);
    // The reference is to the row's own member, which the next updateData overwrites. Copy it for
    // use after a reply.
    const PlayerData& getData() const { return m_player; }
    void setBtnVisible(bool isVisible) { m_button->setVisible(isVisible); }
    void setEachOtherAttention(bool isMutual) { m_mutual->setVisible(isMutual); }

    std::function<void(const PlayerData& player)> onButton;

private:
    PlayerData m_player;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_level;
    Ref<engine::TextField> m_lastLogin;
    Ref<playerPanel::TitleBadge> m_title;
    Ref<engine::Image> m_mutual;
    Ref<GameButton> m_button;
};

} // namespace client::friend_
