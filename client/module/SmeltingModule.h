#pragma once

#include <string_view>

#include "client/module/Command.h"

namespace client {

// Cards melted down for another.
class SmeltingModule {
public:
    static SmeltingModule& instance() { return engine::service<SmeltingModule>(); }

    // All by source id; "reward" has the goods.
    void Smelting(std::string_view target, const Value& helpers, std::string_view fragment, OnReply done) {
        sendCommand("DECOMPOSE_START", {target, helpers, fragment}, std::move(done));
    }
};

} // namespace client
