#pragma once

#include "client/module/Command.h"

namespace client {

// The gifts of the home screen.
class MainPanelModule {
public:
    static MainPanelModule& instance() { return engine::service<MainPanelModule>(); }

    // "reward" is what was given, "info" the next gift; "9202" while it is not due.
    void GetOnlineGift(OnReply done) { sendCommand("ACTIVATE_ONLINE", std::move(done)); }
    void GetNextDayGift(OnReply done) { sendCommand("ACTIVATE_CARD", std::move(done)); }
};

} // namespace client
