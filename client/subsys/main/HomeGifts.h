#pragma once

#include <vector>

#include "client/components/GameButton.h"
#include "client/subsys/main/OnlineGiftPopUp.h"
#include "client/subsys/main/TimeGiftItem.h"

namespace client::main {

class Login30DayPanel;

// What the server gives away on the home screen: the online gift with its clock, the sign-in gifts, the VIP
// reward. The last two are there when the server has offered them.
class HomeGifts final : public engine::Container {
public:
    HomeGifts();
    ~HomeGifts() override;

    void onUserChange();             // The player's record tells whether a sign-in gift waits.
    std::vector<Tweens> entrances(); // To be played one after the other.

protected:
    void onDispose() override;

private:
    void addOnlineGift();
    void addSignIn();
    void addVipReward();
    void openSignIn();

    Ref<TimeGiftItem> m_online;
    Ref<OnlineGiftPopUp> m_onlinePopUp;
    Ref<TimeGiftItem> m_signIn; // Null when there is none.
    Ref<Login30DayPanel> m_signInPopUp;
    Ref<GameButton> m_vipReward;
};

} // namespace client::main
