#pragma once

#include "client/module/Command.h"

namespace client {

// Which activities are open.
class ActivityModule {
public:
    static ActivityModule& instance() { return engine::service<ActivityModule>(); }

    void GetInfo(OnReply done) { sendCommand("ACT_ACTINFO", std::move(done)); }
};

} // namespace client
