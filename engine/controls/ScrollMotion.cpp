/*
 * Turns touches, orders from code and frames into positions of the container. A motion lasts from
 * begin(), which listens for frames, to end(); in between, the finger moves the content directly,
 * or a way, a function from seconds to a position, is played frame by frame. Raised events and
 * moves can bring new orders from handlers, so methods note m_order before them and give up if it
 * has changed.
 */
#include "engine/controls/ScrollMotion.h"

#include "engine/base/Ease.h"
#include "engine/controls/ScrollContainer.h"

namespace engine {

namespace {

constexpr double kSlop = 15;        // Device pixels until a touch is a drag.
constexpr double kFlickSpeed = 200; // Units a second; turns a page.
constexpr double kRestSpeed = 20;   // Slower looks like standing.
constexpr double kTopSpeed = 6000;
constexpr double kFriction = 2.5; // The part of its speed that it loses in a second, at every moment.
constexpr double kSnapSeconds = 0.35;
constexpr double kNewSpeedShare = 0.6;
constexpr double kUsualFrame = 1.0 / 60;

void resetPress(DisplayObject& object) {
    if (auto* pressable = dynamic_cast<Pressable*>(&object))
        pressable->resetPress();
}

// Ends all other presses under the finger: a drag is no tap, and only one container follows the finger.
void takeFinger(DisplayObject* target, ScrollContainer& taker) {
    for (Ref<DisplayObject> next = target; next && next != &taker; next = next->parent())
        resetPress(*next);
    for (Ref<DisplayObject> next = taker.parent(); next; next = next->parent())
        resetPress(*next);
}

// Seconds until a gliding view stands or meets the end of its content.
double glideSeconds(const ScrollAxis& axis, double speed) {
    if (std::abs(speed) <= kRestSpeed)
        return 0;
    // The speed falls as speed * exp(-kFriction * t), so 200 units a second need ln(200 / 20) /
    // 2.5, about 0.92 seconds, to reach kRestSpeed.
    double untilRest = std::log(std::abs(speed) / kRestSpeed) / kFriction;
    double room = speed > 0 ? axis.max() - axis.position : axis.position;
    // Without an end the glide would cover speed / kFriction, 80 units at 200 a second. With room
    // for 40, half is used, and the end is met after -ln(0.5) / 2.5, about 0.28 seconds. From 1 on
    // it isn't reached, and the logarithm would have no value.
    double used = room * kFriction / std::abs(speed);
    return used < 1 ? std::min(untilRest, -std::log(1 - used) / kFriction) : untilRest;
}

} // namespace

void ScrollMotion::touch(const Touch& touch) {
    if (touch.phase == TouchPhase::Began)
        press(touch);
    else if (m_finger == Finger::None)
        return;
    else if (touch.phase == TouchPhase::Moved)
        drag(touch);
    else
        release(touch);
}

void ScrollMotion::travel(Point to, double seconds) {
    to = {m_owner.m_axes[0].within(to.x), m_owner.m_axes[1].within(to.y)};
    if (!m_isScrolling && to == m_owner.scrollPosition())
        return;
    int order = ++m_order;
    // A dragging finger is let go, so touch() ignores it until the next press. A resting one stays
    // and can still take over with a drag.
    if (m_finger == Finger::Dragging)
        m_finger = Finger::None;
    m_way = {};
    if (!begin() || order != m_order)
        return;
    // On the stage a jump also gets a way, of no length, so that the next frame ends it; off the
    // stage it ends here.
    if (seconds <= 0 || !m_owner.stage()) {
        m_owner.moveTo(to);
        if (order != m_order)
            return;
        if (!m_owner.stage())
            return end();
    }
    Point from = m_owner.position();
    go({[=](double time) { return from + (to - from) * (seconds > 0 ? ease::easeOut(time / seconds) : 1); },
        std::max(0.0, seconds)});
}

void ScrollMotion::stop() {
    int order = ++m_order;
    m_finger = Finger::None;
    m_way = {};
    if (!m_isScrolling)
        return;
    m_owner.moveTo(restingPlace({}));
    if (order == m_order)
        end();
}

void ScrollMotion::forgetWay() {
    // During a drag there is no way, so the drag goes on from the new position.
    if (!m_way.at)
        return;
    ++m_order;
    end();
}

void ScrollMotion::loseFinger() {
    m_finger = Finger::None;
    m_speed = {};
    if (m_isScrolling && !m_way.at)
        settle();
}

void ScrollMotion::leaveStage() {
    int order = ++m_order;
    m_finger = Finger::None;
    if (!m_isScrolling)
        return;
    m_owner.moveTo(m_way.at ? m_way.at(m_way.seconds) : restingPlace({}));
    if (order == m_order)
        end();
}

bool ScrollMotion::begin() {
    if (m_isScrolling)
        return true;
    m_isScrolling = true;
    m_frames = m_owner.on(event::kFrame, [this](Event& event) { frame(*event.data<double>()); });
    m_owner.raise(event::kScrollStart);
    return m_isScrolling;
}

void ScrollMotion::end() {
    if (!m_isScrolling)
        return;
    // The state is cleared before the event, so that a handler can start a new motion.
    m_isScrolling = false;
    m_way = {};
    m_owner.off(m_frames);
    m_owner.raise(event::kScrollComplete);
}

void ScrollMotion::frame(double seconds) {
    if (m_finger == Finger::Dragging)
        return measureSpeed(seconds);
    if (!m_way.at)
        return;
    m_time += seconds;
    // However late the frame comes, the last step uses the exact length of the way and so lands on
    // its goal.
    bool isThere = m_time >= m_way.seconds;
    int order = m_order;
    m_owner.moveTo(m_way.at(isThere ? m_way.seconds : m_time));
    if (isThere && order == m_order)
        end();
}

void ScrollMotion::go(Way way) {
    m_way = std::move(way);
    m_time = 0;
}

void ScrollMotion::press(const Touch& touch) {
    m_owner.finishLayout();
    m_finger = Finger::Resting;
    m_began = touch.position;
    m_slop = m_isScrolling ? 0 : kSlop;
    m_step = m_speed = {};
    if (m_isScrolling) { // The finger holds the content until it lifts.
        ++m_order;
        m_way = {};
    }
}

void ScrollMotion::drag(const Touch& touch) {
    if (m_finger == Finger::Resting) {
        if (!startsDrag(touch))
            return;
        int order = ++m_order;
        m_finger = Finger::Dragging;
        m_way = {};
        takeFinger(touch.target, m_owner);
        if (!begin() || order != m_order)
            return;
    }
    // The content follows the finger, so the scroll position goes the other way.
    Point step = touch.stepIn(m_owner) * -1;
    step = {m_owner.m_axes[0].canDrag() ? step.x : 0, m_owner.m_axes[1].canDrag() ? step.y : 0};
    m_step += step;
    m_owner.moveTo(m_owner.position() + step);
}

bool ScrollMotion::startsDrag(const Touch& touch) const {
    Point way = touch.position - m_began;
    return (m_owner.m_axes[0].canDrag() && std::abs(way.x) > m_slop) ||
           (m_owner.m_axes[1].canDrag() && std::abs(way.y) > m_slop);
}

void ScrollMotion::release(const Touch& touch) {
    bool wasDragging = std::exchange(m_finger, Finger::None) == Finger::Dragging;
    // A way at this point comes from travel() during the press and goes on.
    if (!m_isScrolling || m_way.at)
        return;
    // These moves haven't been measured by a frame yet, so they count as made within one usual
    // frame.
    if (!(m_step == Point{}))
        measureSpeed(kUsualFrame);
    if (!wasDragging || touch.isCancelled)
        m_speed = {};
    settle();
}

void ScrollMotion::settle() {
    const auto& axes = m_owner.m_axes;
    if (!axes[0].snaps && !axes[1].snaps)
        return glide();
    Point from = m_owner.position();
    Point to = restingPlace(m_speed);
    if (to == from)
        return end();
    go({[=](double time) { return from + (to - from) * ease::easeOut(time / kSnapSeconds); }, kSnapSeconds});
}

void ScrollMotion::glide() {
    double seconds =
        std::max(glideSeconds(m_owner.m_axes[0], m_speed.x), glideSeconds(m_owner.m_axes[1], m_speed.y));
    if (seconds <= 0)
        return end();
    Point from = m_owner.position();
    // speed / kFriction is the whole distance: 1000 units a second would cover 400, but the last 8
    // are left out because the glide ends at 20 a second.
    go({[from, way = m_speed * (1 / kFriction)](double time) {
            return from + way * (1 - std::exp(-kFriction * time));
        },
        seconds});
}

void ScrollMotion::measureSpeed(double seconds) {
    if (seconds <= 0)
        return;
    // Blending softens uneven frames: 10 units in 1/60 of a second are 600 a second, which after a
    // speed of 0 gives 360. A finger that stands still loses 60% with each frame, so a pause
    // before lifting leaves little speed.
    Point speed = m_speed * (1 - kNewSpeedShare) + m_step * (kNewSpeedShare / seconds);
    m_speed = {std::clamp(speed.x, -kTopSpeed, kTopSpeed), std::clamp(speed.y, -kTopSpeed, kTopSpeed)};
    m_step = {};
}

Point ScrollMotion::restingPlace(Point speed) const {
    return {m_owner.m_axes[0].restAfter(speed.x, kFlickSpeed),
            m_owner.m_axes[1].restAfter(speed.y, kFlickSpeed)};
}

} // namespace engine
