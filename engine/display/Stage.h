#pragma once

#include <span>

#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace engine {

// The root of a scene, in device pixels. There are two: the game scene, and the overlay above it.
class Stage final : public Container {
public:
    // What a touch beside every control means. Solid: it is this stage's. Open: it falls through, and
    // pictures let it through as well, unless they listen to touches or were made touchable.
    enum class Ground { Solid, Open };

    Stage(Size size, Ground ground);
    ~Stage() override;

    Size size() const { return m_size; }
    double width() const override { return m_size.width; }
    double height() const override { return m_size.height; }

    // True when nothing on it has changed since then; a moment is what `Painter::begin` answers.
    bool isStillSince(std::uint64_t moment) const { return m_changedAt < moment; }

    // Raises the frame event on every object of this stage that listens to it.
    void frame(double seconds);

    // True when this stage took the touch. Its own listeners hear every touch first, whatever is below.
    bool touch(TouchPhase phase, Point position);
    // Gives up the running touch: its target hears a cancelled end.
    void cancelTouch();

    DisplayObject* hit(Point local) override;

private:
    friend class Container;
    friend class DisplayObject;

    // Tell an object and everything below it that they have come, or are about to leave.
    static void raiseAdded(DisplayObject& top);
    static void raiseRemoved(DisplayObject& top);
    using Objects = std::vector<Ref<DisplayObject>>;
    static void collectListeners(DisplayObject& object, std::string_view type, Objects& found);
    void raiseBelow(DisplayObject& top, std::string_view type);
    void hearFrames(DisplayObject& object);
    void listFrameListeners(DisplayObject& object);

    bool takesTouches(const DisplayObject& object) const;

    bool beginTouch(Point position);
    void moveTouch();
    void endTouch(bool isCancelled);
    bool isReachable(const DisplayObject& object) const;

    Size m_size;
    Ground m_ground;
    std::vector<Ref<LifeCell>> m_frameListeners;

    bool m_isTouching = false;
    Touch m_touch;
    Ref<DisplayObject> m_target;
    std::vector<Ref<EventDispatcher>> m_way; // Who heard the running touch begin, the target first.
};

} // namespace engine
