#include "engine/app/TouchQueue.h"

#include <utility>

namespace engine {

void TouchQueue::add(TouchPhase phase, Point position) {
    if ((phase == TouchPhase::Began) == m_isDown)
        return;
    m_isDown = phase != TouchPhase::Ended;
    const bool hasMoved = phase != TouchPhase::Began && position != m_last;
    m_last = position;
    if (hasMoved) {
        if (!m_entries.empty() && m_entries.back().phase == TouchPhase::Moved)
            m_entries.back().position = position;
        else
            m_entries.push_back({TouchPhase::Moved, position});
    }
    if (phase != TouchPhase::Moved)
        m_entries.push_back({phase, position});
}

std::vector<TouchQueue::Entry> TouchQueue::take() {
    return std::exchange(m_entries, {});
}

void TouchQueue::lift() {
    m_isDown = false;
    m_entries.clear();
}

} // namespace engine
