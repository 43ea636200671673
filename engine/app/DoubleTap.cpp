#include "engine/app/DoubleTap.h"

#include <algorithm>
#include <cmath>
#include <typeinfo>
#include <utility>

namespace engine {

namespace {

constexpr double kSeconds = 0.4;
constexpr double kReach = 0.05; // Of the window's shorter side.

} // namespace

std::vector<TouchQueue::Entry> DoubleTap::filter(const TouchQueue::Entry& entry) {
    if (entry.phase == TouchPhase::Began) {
        const std::string thing = thingAt(entry.position);
        m_start = entry.position;
        m_isStray = isStray(thing);
        m_isTap = !m_isStray;
        if (m_isStray)
            return {};
        m_place = m_start;
        m_thing = thing;
        return {entry};
    }
    const bool isDrag = !isNear(entry.position, m_start);
    m_isTap = m_isTap && !isDrag;
    if (m_isStray && !isDrag)
        return {};
    if (entry.phase == TouchPhase::Ended)
        m_wait = m_isTap ? m_clock.delay(kSeconds, [] {}) : nullptr;
    if (std::exchange(m_isStray, false))
        return {{TouchPhase::Began, m_start}, entry};
    return {entry};
}

// What lies beside the first thing may have been there all the time.
bool DoubleTap::isStray(const std::string& thing) const {
    return m_wait && !m_wait->isDone() && isNear(m_start, m_place) && thing != m_thing &&
           thingAt(m_place) != m_thing;
}

bool DoubleTap::isNear(Point a, Point b) const {
    const Size window = m_game.size();
    return std::hypot(a.x - b.x, a.y - b.y) < kReach * std::min(window.width, window.height);
}

// Whatever hears a touch there, by the classes and names on the way to it: what is made anew after a tap is
// still the same thing. Empty on open ground. While the game waits for the server, it takes no touches, but
// looks the same.
std::string DoubleTap::thingAt(Point position) const {
    const DisplayObject* next = m_overlay.hit(position);
    if (!next && m_game.isVisible())
        next = m_game.Container::hit(position);
    while (next && !next->hasListener(event::kTouch))
        next = next->parent();
    std::string way;
    for (; next && next->parent(); next = next->parent()) // Stages hear every touch, wherever it is.
        way.append(typeid(*next).name()).append(next->name()).append("/");
    return way;
}

} // namespace engine
