#pragma once

#include "client/Basics.h"
#include "engine/controls/Pressable.h"
#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace client {

// Makes a button of any content: it shrinks while it is pressed, and raises "triggered" (bubbling) on
// release, unless the finger has strayed.
class ButtonSprite : public engine::Container, public engine::Pressable {
public:
    static constexpr double MAX_DRAG_DIST = 50; // Device pixels.

    ButtonSprite();
    ~ButtonSprite() override;

    // Only the content shrinks and fades; what is added to the button itself does not.
    void addChildToContent(Ref<engine::DisplayObject> child) { m_content->addChild(std::move(child)); }
    void addChildAtToContent(Ref<engine::DisplayObject> child, int index) {
        m_content->addChild(std::move(child), index);
    }
    void removeChildToContent(engine::DisplayObject& child) { m_content->removeChild(child); }

    bool enabled() const { return m_enabled; }
    void setEnabled(bool enabled);
    double alphaWhenDisabled = 0.5; // From the next change of `enabled`.
    double scaleWhenDown = 0.9;     // 1: doesn't shrink.

    void resetPress() override;

private:
    void onTouch(const engine::Touch& touch);
    bool isNear(engine::Point position) const;

    Ref<engine::Container> m_content;
    bool m_enabled = true;
    bool m_isPressed = false;
};

} // namespace client
