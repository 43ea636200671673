#pragma once

#include <array>
#include <vector>

#include "client/components/PanelBase_SL.h"
#include "client/components/TipButton.h"
#include "client/managers/effect/IEffect.h"
#include "client/subsys/main/OnlineGift.h"

namespace client {
class ActiveNoticePanel;
}
namespace client::menuBtns {
class MenuBtnsPanel;
}
namespace client::role {
class RolePanel;
}

namespace client::main {

class ActivityBar;
class HomeGifts;
class MenuNoticePanel;
class TeamPanel;
class UserPropertyLabel;

// The home screen: from here every feature is reached. A new one is built each time the player comes home;
// the role bar and the menu bar are lent to it.
class MainPanel : public PanelBase_SL, public IEffect {
public:
    static constexpr std::string_view ONLINE = OnlineGift::kCountDown;

    MainPanel();
    ~MainPanel() override;

    void Show(const std::any& info = {}) override;

    // Starts all entrances by itself, as two lines of tweens side by side.
    Tweens InComeEffect(std::function<void()> = {}) override;
    Tweens FlyOutEffect(std::function<void()> = {}) override { return {}; }

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

    Ref<role::RolePanel> p_rolePanel;
    Ref<menuBtns::MenuBtnsPanel> p_menuBtnsPanel;
    Ref<TeamPanel> p_TeamPanel;
    bool p_isCreated = false;

private:
    void build();
    void addBadges();
    void addWays();
    void showTeamValue();
    void onUserChange();

    std::array<Ref<TipButton>, 3> m_badges; // Gifts, tasks, mails.
    std::array<Ref<TipButton>, 3> m_ways;   // Out of the village.
    Ref<HomeGifts> m_gifts;
    Ref<MenuNoticePanel> m_bubble;
    Ref<ActivityBar> m_activities;
    Ref<UserPropertyLabel> m_teamValue;
    Ref<ActiveNoticePanel> m_notice; // Waits until the server list is known.
};

} // namespace client::main
