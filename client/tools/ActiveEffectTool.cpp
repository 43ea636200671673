/*
 * Turns an object's raw touch events into down, move, up and click handlers. The first
 * registration for an object creates a Tracker and one touch listener, which later registrations
 * share; onTouch then picks the handler by the touch's phase. The Registry finds trackers by
 * object, and removing the last handler takes away the listener and the tracker. Trackers of
 * destroyed objects stay listed until the next new object is registered.
 */
#include "client/tools/ActiveEffectTool.h"

#include <algorithm>

#include "engine/base/Run.h"
#include "engine/display/Stage.h"

namespace client {

// The handlers of one display object; its listener keeps them.
struct ActiveEffectTool::Tracker final : engine::RefCounted {
    // Its `object` is null once the display object is gone, so the tracker can outlast it without
    // a dangling pointer.
    Ref<engine::LifeCell> view;
    engine::ListenerId listener = 0;
    OnFinger onDown;
    OnFingerMove onMove;
    OnFinger onUp;
    OnFinger onClick;
    // True from Began to Ended; moves and ends without a beginning on this object are ignored.
    bool isDown = false;
    // Where the finger was at the last report, from which the next step is measured.
    engine::Point last;

    bool isEmpty() const { return !onDown && !onMove && !onUp && !onClick; }
    void onTouch(const engine::Touch& touch, engine::DisplayObject& view);
};

struct ActiveEffectTool::Registry {
    std::vector<Ref<Tracker>> trackers;

    static Registry& instance() { return engine::service<Registry>(); }
    Ref<Tracker> find(const engine::DisplayObject& view) const;
    Tracker& trackerOf(engine::DisplayObject& view);
    // Clears one handler. An object without any handler is taken off the list.
    template <class Handler>
    void clear(engine::DisplayObject& view, Handler Tracker::*handler) {
        // This Ref keeps the tracker alive while the listener and the list let go of it.
        Ref<Tracker> tracker = find(view);
        if (!tracker)
            return;
        tracker.get()->*handler = nullptr;
        if (tracker->isEmpty()) {
            view.off(tracker->listener);
            std::erase(trackers, tracker);
        }
    }
};

void ActiveEffectTool::Tracker::onTouch(const engine::Touch& touch, engine::DisplayObject& view) {
    Ref<Tracker> self(this); // A handler may unregister it.
    if (touch.phase == engine::TouchPhase::Began) {
        last = touch.position;
        isDown = true;
        // Calls a copy, because the handler may clear or replace `onDown` while it is still
        // running. The other kinds do the same.
        if (OnFinger handler = onDown)
            handler(touch, view);
    } else if (touch.phase == engine::TouchPhase::Moved && isDown && onMove) {
        // From (10, 10) to (14, 7) the step is (4, -3). `last` moves on only while a move handler
        // is set, so one added in mid-touch gets the whole way so far as its first step.
        engine::Point step = touch.position - std::exchange(last, touch.position);
        OnFingerMove handler = onMove;
        handler(touch, view, step);
    } else if (touch.phase == engine::TouchPhase::Ended && isDown) {
        isDown = false;
        if (OnFinger handler = onUp)
            handler(touch, view);
        // Read after `onUp` has run, so an up handler can still add or remove the click. A
        // cancelled touch gets its up but no click.
        if (OnFinger handler = onClick; handler && !touch.isCancelled)
            handler(touch, view);
    }
}

Ref<ActiveEffectTool::Tracker> ActiveEffectTool::Registry::find(const engine::DisplayObject& view) const {
    // A dead tracker holds null, so a new object at a reused address is not taken for the old one.
    auto found = std::ranges::find_if(
        trackers, [&](const Ref<Tracker>& tracker) { return tracker->view->object == &view; });
    return found == trackers.end() ? nullptr : *found;
}

ActiveEffectTool::Tracker& ActiveEffectTool::Registry::trackerOf(engine::DisplayObject& view) {
    if (Ref<Tracker> tracker = find(view))
        return *tracker;
    // Clearing out the dead ones here keeps the list from growing as objects come and go.
    std::erase_if(trackers, [](const Ref<Tracker>& tracker) { return !tracker->view->object; });
    auto tracker = make<Tracker>();
    tracker->view = view.lifeCell();
    tracker->listener = view.on(engine::event::kTouch, [tracker, &view](engine::Event& event) {
        tracker->onTouch(*event.data<engine::Touch>(), view);
    });
    trackers.push_back(tracker);
    // The reference stays valid after a reallocation of the list, as the list holds Refs and not
    // the trackers themselves.
    return *tracker;
}

void ActiveEffectTool::RegisterFingerDown(engine::DisplayObject& view, OnFinger handler) {
    Registry::instance().trackerOf(view).onDown = std::move(handler);
}

void ActiveEffectTool::RegisterFingerMove(engine::DisplayObject& view, OnFingerMove handler) {
    Registry::instance().trackerOf(view).onMove = std::move(handler);
}

void ActiveEffectTool::RegisterFingerUp(engine::DisplayObject& view, OnFinger handler) {
    Registry::instance().trackerOf(view).onUp = std::move(handler);
}

void ActiveEffectTool::RegisterFingerClick(engine::DisplayObject& view, OnFinger handler) {
    Registry::instance().trackerOf(view).onClick = std::move(handler);
}

void ActiveEffectTool::UnregisterFingerDown(engine::DisplayObject& view) {
    Registry::instance().clear(view, &Tracker::onDown);
}

void ActiveEffectTool::UnregisterFingerMove(engine::DisplayObject& view) {
    Registry::instance().clear(view, &Tracker::onMove);
}

void ActiveEffectTool::UnregisterFingerUp(engine::DisplayObject& view) {
    Registry::instance().clear(view, &Tracker::onUp);
}

void ActiveEffectTool::UnregisterFingerClick(engine::DisplayObject& view) {
    Registry::instance().clear(view, &Tracker::onClick);
}

bool ActiveEffectTool::checkHit(double touchX, double touchY, const engine::DisplayObject* view) {
    if (!view || !view->stage())
        return false;
    // Measured in the stage's coordinates, like the touch. With x = 10 and a width of 20, 11 is
    // inside, but 10 and 30 are not.
    engine::Rectangle bounds = view->bounds(view->stage());
    return touchX > bounds.x && touchY > bounds.y && touchX < bounds.right() && touchY < bounds.bottom();
}

} // namespace client
