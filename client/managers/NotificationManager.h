#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/managers/NotificationEvent.h"
#include "client/net/NetInfoBase.h"
#include "engine/base/EventDispatcher.h"

namespace client {

// Keeps what the server tells by itself until a screen wants it: the last value of each notice, and lists of
// reminders, chat lines and loudspeaker messages. Listen with `on(key, whileAlive([this](Event& event)
// {…}))`.
class NotificationManager final : public engine::EventDispatcher {
public:
    static NotificationManager& instance();
    NotificationManager();

    // Null clears the notice; its listeners hear that, too.
    void setNoticeObject(std::string_view key, Value value);
    Value getNoticeObject(std::string_view key) const;
    Value takeField(std::string_view key,
                    std::string_view field); // With the last one, the notice is cleared.

    // The lists: "NO_TE", "roleNotice", "NO_MSG" and "NO_SUPER_BEETLE". A full one drops its oldest entry.
    enum class Repeats { Allowed, Dropped };
    void setOverlayNoticeObject(std::string_view listKey, Value value, Repeats repeats = Repeats::Allowed);
    Value getOverlayNoticeObject(std::string_view listKey) const; // The list itself; readers take from it.
    void removeOverlayNoticeObjectByValue(std::string_view listKey, const Value& value);

    // Tells the listeners and keeps nothing.
    void sendNotice(std::string_view key, Value value);

    // Adds the value to a list when the time is over: now, or by a count-down under that key. One that is
    // there already goes on.
    struct Reminder {
        std::string countDownKey;
        std::string_view listKey;
        Value value;
    };
    static void remindAfter(const Value& seconds, Reminder reminder);

    // Shows goods that the server gives away by itself, with their animation.
    std::function<void(const Value& goods)> onReward;

private:
    void onPush(const NetInfoBase& push);
    void onServerNotice(const NetInfoBase& push);
    void onAlert(const Value& alert);

    std::map<std::string, Value, std::less<>> m_values;
    std::map<std::string, Value, std::less<>> m_lists;
};

} // namespace client
