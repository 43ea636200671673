#pragma once

#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace engine {

// The root of a scene, in device pixels. There are two: the game scene, and the overlay above it.
class Stage final : public Container {
public:
    // Ground: touches beside every object still count as this stage's. The overlay lets them fall through.
    enum class Ground { Solid, Open };
    Stage(Size size, Ground ground);
    ~Stage() override;

    Size size() const { return m_size; }
    double width() const override { return m_size.width; }
    double height() const override { return m_size.height; }

    // Raises the frame event on every object of this stage that listens to it.
    void frame(double seconds);
    // True when this stage took the touch.
    bool touch(TouchPhase phase, Point position);
    // Gives up the running touch: its target hears a cancelled end.
    void cancelTouch();
    const Touch* runningTouch() const;

    DisplayObject* hit(Point local) override;

private:
    friend class DisplayObject;

    Size m_size;
    Ground m_ground;
    Ref<DisplayObject> m_touched;
    Touch m_touch;
    std::vector<Ref<LifeCell>> m_frameListeners;
};

}  // namespace engine
