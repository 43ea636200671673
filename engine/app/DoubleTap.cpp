#include "engine/app/DoubleTap.h"

#include <algorithm>
#include <cmath>
#include <typeinfo>
#include <utility>

#include "engine/text/TextInput.h"

namespace engine {

namespace {

constexpr double kSeconds = 0.4;
constexpr double kReach = 0.05; // Of the window's shorter side.

} // namespace

std::vector<TouchQueue::Entry> DoubleTap::filter(const TouchQueue::Entry& entry) {
    if (entry.phase == TouchPhase::Began) {
        Thing thing = thingAt(entry.position);
        m_start = entry.position;
        m_hasTakenWord = !isField(thing) && Keyboard::instance().dropUnfitWord();
        m_isStray = !m_hasTakenWord && isStray(thing);
        m_isTap = !m_isStray;
        if (m_isStray)
            return {};
        m_first = m_hasTakenWord ? Thing() : std::move(thing); // Nor is its second half meant for anything.
        m_place = m_start;
        if (!m_hasTakenWord)
            return {entry};
    }
    if (m_hasTakenWord) {
        m_wait = m_clock.wait(kSeconds);
        return {};
    }
    const bool isDrag = !isNear(entry.position, m_start);
    m_isTap = m_isTap && !isDrag;
    if (m_isStray && !isDrag)
        return {};
    if (entry.phase == TouchPhase::Ended)
        m_wait = m_isTap ? m_clock.wait(kSeconds) : nullptr;
    if (std::exchange(m_isStray, false))
        return {{TouchPhase::Began, m_start}, entry};
    return {entry};
}

bool DoubleTap::isField(const Thing& thing) {
    return thing.object && dynamic_cast<TextInput*>(thing.object->living());
}

// What lies beside the first thing may have been there all the time.
bool DoubleTap::isStray(const Thing& thing) const {
    return m_wait && !m_wait->isDone() && isNear(m_start, m_place) && !isFirst(thing) &&
           !isFirst(thingAt(m_place));
}

// What was made anew since then is the same to the player. So is a list that takes the finger itself while it
// moves, with its row there; and a box that takes no answer yet, with its button.
bool DoubleTap::isFirst(const Thing& thing) const {
    const auto* first = static_cast<DisplayObject*>(m_first.object ? m_first.object->living() : nullptr);
    if (!first || !first->stage())
        return thing.way == m_first.way;
    const auto* now = static_cast<DisplayObject*>(thing.object ? thing.object->living() : nullptr);
    return now && (now == first || (m_first.isWhole && now->isBelow(*first)) ||
                   (thing.isWhole && first->isBelow(*now)));
}

bool DoubleTap::isNear(Point a, Point b) const {
    const Size window = m_game.size();
    return std::hypot(a.x - b.x, a.y - b.y) < kReach * std::min(window.width, window.height);
}

// Whatever hears a touch there, else what lies uppermost. While the game waits for the server, it takes no
// touches, but looks the same.
DoubleTap::Thing DoubleTap::thingAt(Point position) const {
    DisplayObject* uppermost = m_overlay.hit(position);
    if (!uppermost && m_game.isVisible())
        uppermost = m_game.Container::hit(position);
    if (!uppermost)
        return {};
    DisplayObject* listener = uppermost;
    while (listener->parent() && !listener->hasListener(event::kTouch))
        listener = listener->parent();
    DisplayObject* thing = listener->parent() ? listener : uppermost; // A stage hears every touch.
    std::string way;
    for (const DisplayObject* next = thing; next; next = next->parent())
        way.append(typeid(*next).name()).append(next->name()).append("/");
    return {thing->lifeCell(), std::move(way), thing == uppermost};
}

} // namespace engine
