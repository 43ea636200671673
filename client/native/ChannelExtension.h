#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/base/EventDispatcher.h"

namespace client {

// The publishing channel's own part of the program: its login, its payment. It is called by name, and answers
// with "status" events.
class ChannelExtension : public engine::EventDispatcher {
public:
    static constexpr std::string_view kStatus = "status";
    struct Status {
        std::string code;
        std::string level; // JSON. May hold the player's token: never trace it.
    };

    virtual void call(std::string_view name, const Value& arguments) = 0;
};

} // namespace client
