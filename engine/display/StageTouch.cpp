/*
 * Follows a single touch from the moment it comes down until it is lifted or cancelled. The start
 * fixes the object hit and the way from it up through its parents; later events go to the same
 * objects, wherever the finger is by then. For each event the stage raises it on itself first,
 * then along the way. Listeners may cancel the touch in the middle of an event, so the methods
 * work on copies of the shared state and look at m_isTouching again after raising.
 */
#include "engine/display/Stage.h"

namespace engine {

bool Stage::touch(TouchPhase phase, Point position) {
    if (phase == TouchPhase::Began)
        return beginTouch(position);
    if (!m_isTouching)
        return false;
    // Worked out before endTouch, which empties m_target.
    const bool isOurs = m_target || m_ground == Ground::Solid;
    m_touch.phase = phase;
    m_touch.previous = m_touch.position;
    m_touch.position = position;
    if (phase == TouchPhase::Ended)
        endTouch(false);
    else if (m_touch.previous != position)
        moveTouch();
    return isOurs;
}

void Stage::cancelTouch() {
    if (!m_isTouching)
        return;
    m_touch.phase = TouchPhase::Ended;
    // A cancelled touch ends where it last was, so its last step is zero.
    m_touch.previous = m_touch.position;
    endTouch(true);
}

DisplayObject* Stage::hit(Point local) {
    return isVisible() && isTouchable() ? Container::hit(local) : nullptr;
}

bool Stage::beginTouch(Point position) {
    // While one touch lasts, another beginning is refused and changes nothing.
    if (m_isTouching || !isVisible() || !isTouchable())
        return false;
    m_isTouching = true;
    m_target = hit(position);
    m_touch = {TouchPhase::Began, position, position, m_target.get()};
    const bool isOurs = m_target || m_ground == Ground::Solid;
    m_way.clear();
    // The stage itself stays out of the way, as it hears each event separately.
    for (DisplayObject* next = m_target.get(); next && next != this; next = next->parent())
        m_way.emplace_back(next);

    raise(event::kTouch, m_touch);
    if (!m_isTouching || m_way.empty()) // A listener may have cancelled the touch.
        return isOurs;
    Event event(event::kTouch, m_touch);
    // A copy, because a listener that cancels empties m_way during the walk.
    const std::vector<Ref<EventDispatcher>> way = m_way;
    const std::size_t heard = raiseAlong(event, way);
    // Whoever did not hear the beginning gets no moves and no end: when 2 of 4 heard it, m_way
    // keeps the first two.
    if (m_isTouching)
        m_way.resize(heard);
    return isOurs;
}

void Stage::moveTouch() {
    const Touch touch = m_touch;
    // Objects that were locked, hidden or removed hear only the end. A list whose row has gone scrolls on.
    std::vector<Ref<EventDispatcher>> way;
    for (const Ref<EventDispatcher>& next : m_way) {
        if (isReachable(static_cast<const DisplayObject&>(*next)))
            way.push_back(next);
    }
    if (isReachable(*this))
        raise(event::kTouch, touch);
    if (!m_isTouching)
        return;
    Event event(event::kTouch, touch);
    raiseAlong(event, way);
}

void Stage::endTouch(bool isCancelled) {
    Touch touch = m_touch;
    // The state is taken out and the flag cleared before anyone hears of it, so a listener that
    // calls cancelTouch finds nothing to end. These references keep the objects alive until all
    // have heard.
    const Ref<DisplayObject> target = std::move(m_target);
    const std::vector<Ref<EventDispatcher>> way = std::move(m_way);
    m_isTouching = false;

    // The stage hears an end as usual even when the touched object has gone.
    touch.isCancelled = isCancelled || !isReachable(*this);
    raise(event::kTouch, touch);
    // Asked only now, since the stage's own listeners may have hidden or removed the target.
    touch.isCancelled |= target && !isReachable(*target);
    Event event(event::kTouch, touch);
    std::size_t heard = raiseAlong(event, way);
    // One of them has stopped the event. The others have heard the touch begin, and must hear an end as well.
    touch.isCancelled = true;
    // Each round needs a new event, as the last one was stopped. With 5 on the way and 2 reached,
    // the next round starts at the third.
    while (heard < way.size()) {
        Event rest(event::kTouch, touch);
        heard += raiseAlong(rest, std::span(way).subspan(heard));
    }
}

// The object and all its parents must be visible and touchable, and the chain must arrive at this
// stage; a removed object runs out of parents first.
bool Stage::isReachable(const DisplayObject& object) const {
    const DisplayObject* top = &object;
    for (; top; top = top->parent()) {
        if (!top->isVisible() || !top->isTouchable())
            return false;
        if (top == this)
            return true;
    }
    return false;
}

bool Stage::takesTouches(const DisplayObject& object) const {
    if (m_ground == Ground::Solid || object.m_isMadeTouchable)
        return true;
    // Stops below the stage: a listener on the stage alone makes no object take touches.
    for (const DisplayObject* next = &object; next && next != this; next = next->parent()) {
        if (next->hasListener(event::kTouch))
            return true;
    }
    return false;
}

} // namespace engine
