#pragma once

#include <string>

#include "client/net/RequestInfo.h"
#include "client/subsys/trade/cityPanel/waitingPanel/CentryBar.h"
#include "client/subsys/trade/cityPanel/waitingPanel/MemberList.h"
#include "client/subsys/trade/controls/ClockDigits.h"
#include "client/subsys/trade/panels/PanelBase.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Timer.h"

namespace client::trade::cityPanel {

// Where those who have entered a city's war wait for its battles. Its clock runs on while it is hidden, and
// the battle is then played over whatever view of the guild is shown.
class WaitingPanel final : public PanelBase {
public:
    static constexpr std::string_view FIGHT_TIME = "com.subsys.trade.cityPanel.WaitingPanel";

    WaitingPanel();

    void show(const Value& data) override; // {"id": city, "ret": the reply of "CITY_JOIN"}
    void hide() override;
    void updateData(const Value& data) override { showRoom(data["ret"]); }
    void askAnew() override { refresh(); }

private:
    void onDispose() override { hide(); }
    void showRoom(const Value& reply);
    void refreshUnlessLocked();
    void refresh();
    void onTimeOver();
    void askForFight();
    void askLater();
    void onFight(const Value& reply);
    void fetch(const std::string& recordId, bool goesOn);
    void play(const Value& reply, bool goesOn);
    void afterFight(bool goesOn);

    std::string m_cityId;
    Ref<MemberList> m_top;
    Ref<MemberList> m_bottom;
    Ref<CentryBar> m_guilds;
    Ref<WaitingCountDown> m_clock;
    Ref<engine::Timer> m_refreshes;
    Ref<RequestInfo> m_question;      // The latest request for who is here.
    Ref<engine::DelayedCall> m_retry; // Set while `askForFight` waits for its next try.
    bool m_hasAsked = false;          // The player himself, who hears of a refusal.
    bool m_isLocked = false;
    bool m_isBusy = false; // From the clock's end until the fight has been shown.
    int m_ends = 0;        // Answers since then that name no fight, and say that the war is over.
};

} // namespace client::trade::cityPanel
