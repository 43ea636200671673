#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "engine/display/DisplayObject.h"
#include "engine/display/Touch.h"

namespace client {

// Finger handlers of a display object, one of each kind; a new one replaces the old. They go with the object.
class ActiveEffectTool {
public:
    using OnFinger = std::function<void(const engine::Touch& touch, engine::DisplayObject& view)>;
    // `step`: the way since the last report, in device pixels.
    using OnFingerMove =
        std::function<void(const engine::Touch& touch, engine::DisplayObject& view, engine::Point step)>;

    static void RegisterFingerDown(engine::DisplayObject& view, OnFinger handler);
    static void RegisterFingerMove(engine::DisplayObject& view, OnFingerMove handler);
    static void RegisterFingerUp(engine::DisplayObject& view, OnFinger handler);
    // After every touch that began on the view, however far the finger has gone, unless it was cancelled.
    static void RegisterFingerClick(engine::DisplayObject& view, OnFinger handler);
    static void UnregisterFingerDown(engine::DisplayObject& view);
    static void UnregisterFingerMove(engine::DisplayObject& view);
    static void UnregisterFingerUp(engine::DisplayObject& view);
    static void UnregisterFingerClick(engine::DisplayObject& view);

    // Whether a place on the stage lies inside the view, its edges excluded.
    static bool checkHit(double touchX, double touchY, const engine::DisplayObject* view);

private:
    struct Tracker;
    struct Registry;
};

} // namespace client
