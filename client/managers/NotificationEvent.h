#pragma once

#include "client/Basics.h"
#include "engine/base/Event.h"

namespace client {

// What the notice centre raises: the type is the notice's key, `value()` its new value.
class NotificationEvent final : public engine::Event {
public:
    static constexpr std::string_view ROLE_NOTICE = "roleNotice";
    static constexpr std::string_view USER_INFO_EXP = "userInfoExp";
    static constexpr std::string_view COPY_COMPLETE = "CopyCompelte";
    static constexpr std::string_view TRADE_ID_CHANGE = "TradeIdChange";

    NotificationEvent(std::string_view key, Value value) : Event(key, std::move(value)) {}

    const std::string& key() const { return type(); }
};

} // namespace client
