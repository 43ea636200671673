#pragma once

#include <functional>

#include "client/Basics.h"
#include "client/components/IClickSound.h"
#include "engine/controls/ScrollContainer.h"
#include "engine/display/Touch.h"

namespace client {

// The scroll area of most screens. It hides the items that are out of view, and can tell a tap on an item
// from a drag of the list.
class OptimizeScrollContainer : public engine::ScrollContainer, public IClickSound {
public:
    OptimizeScrollContainer(double width, double height);
    ~OptimizeScrollContainer() override;

    bool manageVisibility() const { return m_manageVisibility; }
    void setManageVisibility(bool manages) { m_manageVisibility = manages; } // On from the start.

    bool isCheckChildTouch() const { return m_isCheckChildTouch; }
    void setIsCheckChildTouch(bool checks) { m_isCheckChildTouch = checks; }
    std::function<void(engine::DisplayObject& child, const engine::Touch& touch)> onChildTouch;
    bool takesTapsWhileMoving = false; // For pages that turn by themselves.
    // Called when the position has changed, or the range in which it can move.
    std::function<void()> onRangeChanged;

    void playClickSound() override;
    engine::DisplayObject* hit(engine::Point local) override;

protected:
    void onScrolled() override;

private:
    void onItemTouch(const engine::Touch& touch);
    Ref<engine::DisplayObject> itemOf(const engine::Touch& touch) const;

    engine::Point m_touchStart;
    bool m_manageVisibility = true;
    bool m_isCheckChildTouch = false;
    bool m_mayBeTap = false;
};

} // namespace client
