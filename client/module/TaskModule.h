#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// The lists of tasks; `GiftBagModule` claims their rewards.
class TaskModule {
public:
    static TaskModule& instance() { return engine::service<TaskModule>(); }

    // "day" has the daily tasks, "glow" those of growth.
    void EnterPage(std::string_view kind, int page, int pageSize, OnReply done) {
        sendCommand("TASK_ENTER", {kind, page, pageSize}, std::move(done));
    }
};

} // namespace client
