/*
 * Declares the pop-up that shows one player's figures and team, with buttons to follow, unfollow
 * or drop a fan. An opener first sets the public callbacks, then fills the panel with `setData`,
 * or by name with `showDataFromAllData`, and shows it. Since filling needs the view, an opener
 * that finds the panel not yet shown leaves that work in `onInitComplete`.
 */
#pragma once

#include <functional>
#include <string>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/playerPanel/Players.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client {
class GameButton;
}

namespace client::playerPanel {

class TeamPager;
class TitleBadge;

// The pop-up with another player's figures and team. Just to show a player, call `showPlayer`.
class PlayerPanel final : public PanelBase_SL {
public:
    using Then = std::function<void()>;

    PlayerPanel();
    ~PlayerPanel() override;

    // These two need the view: see `onInitComplete`. `onFailed` comes when the user has read why.
    void showDataFromAllData(const std::string& name, Then onFilled = {}, Then onFailed = {});
    void setData(const PlayerPanelData& player);

    void show(Then onGrown = {});
    void hide(Then onGone = {});
    void clear();

    Then onInitComplete;
    Then onClose;
    std::function<void(const std::string& name)> onSend;
    // Each opening overwrites these three from its `Opener`, even with empty ones, so an earlier
    // opener's callbacks can't outlive its turn.
    Opener::OnPlayer onAttention;
    Opener::OnPlayer onClearAttention;
    Opener::OnPlayer onClearFan;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

private:
    void build();
    void buildButtons();
    void setIsFollow(bool isFollow);
    void setIsFollowed(bool isFollowed);
    void restButtons();
    void onFollowReply(const Value& reply);
    void onUnfollowReply(const Value& reply);
    void onRemoveFanReply(const Value& reply);

    std::string m_id;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_level;
    Ref<engine::TextField> m_fight;
    Ref<engine::Image> m_vip;
    Ref<TitleBadge> m_title;
    Ref<TeamPager> m_team;
    Ref<engine::Container> m_buttons;
    Ref<GameButton> m_follow;
    Ref<GameButton> m_unfollow;
    Ref<GameButton> m_removeFan;
};

} // namespace client::playerPanel
