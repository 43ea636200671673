#pragma once

#include <any>
#include <string>
#include <string_view>

#include "engine/base/Value.h"

namespace engine {

class EventDispatcher;

// One signal on its way through the listeners.
class Event {
public:
    explicit Event(std::string_view type, std::any data = {}, bool bubbles = false)
        : m_type(type), m_data(std::move(data)), m_bubbles(bubbles) {}

    const std::string& type() const { return m_type; }
    EventDispatcher* target() const { return m_target; }         // Where it was raised.
    EventDispatcher* currentTarget() const { return m_current; } // Whose listener runs now.

    // The data as a T, or null when it is something else.
    template <class T>
    const T* data() const {
        return std::any_cast<T>(&m_data);
    }
    // The data of an event that carries a Value; null otherwise.
    Value value() const {
        const Value* value = data<Value>();
        return value ? *value : Value();
    }

    void stop() { m_stopped = true; } // No listener of another object hears it.
    // For events with a default reaction, as the back key's.
    void preventDefault() { m_prevented = true; }
    bool isPrevented() const { return m_prevented; }

private:
    friend class EventDispatcher;

    std::string m_type;
    std::any m_data;
    EventDispatcher* m_target = nullptr;
    EventDispatcher* m_current = nullptr;
    bool m_bubbles = false;
    bool m_stopped = false;
    bool m_prevented = false;
};

// The engine's own event types.
namespace event {
inline constexpr std::string_view kAddedToStage = "addedToStage";
inline constexpr std::string_view kRemovedFromStage = "removedFromStage";
inline constexpr std::string_view kFrame = "frame"; // Each frame, while on the stage; data: double seconds.
inline constexpr std::string_view kTouch = "touch"; // Data: Touch.
inline constexpr std::string_view kTriggered = "triggered";
inline constexpr std::string_view kChange = "change";
inline constexpr std::string_view kComplete = "complete";
inline constexpr std::string_view kScroll = "scroll";
inline constexpr std::string_view kScrollStart = "scrollStart";
inline constexpr std::string_view kScrollComplete = "scrollComplete";
inline constexpr std::string_view kFocusIn = "focusIn";
inline constexpr std::string_view kFocusOut = "focusOut";
inline constexpr std::string_view kLink = "link";                     // Data: std::string name.
inline constexpr std::string_view kLocationChange = "locationChange"; // Data: std::string address.
inline constexpr std::string_view kTimer = "timer";
inline constexpr std::string_view kTimerComplete = "timerComplete";
inline constexpr std::string_view kActivate = "activate";
inline constexpr std::string_view kDeactivate = "deactivate";
inline constexpr std::string_view kClosing = "closing"; // The default can be prevented.
inline constexpr std::string_view kExiting = "exiting";
inline constexpr std::string_view kKeyDown = "keyDown"; // Data: int key code; the default can be prevented.
} // namespace event

} // namespace engine
