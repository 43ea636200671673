/*
 * Makes the two arrows from one picture, the lower one turned by half, and ties their visibility
 * to a scroll area.
 */
#include "client/components/ScrollHint.h"

#include <numbers>

#include "client/components/OptimizeScrollContainer.h"
#include "client/components/Pictures.h"
#include "client/components/VScrollControl.h"

namespace client {

Ref<engine::Image> upperScrollHint() {
    auto hint = make<engine::Image>(kCommon["list/more"]);
    hint->setPivotToCenter();
    hint->setTouchable(false);
    return hint;
}

Ref<engine::Image> lowerScrollHint() {
    auto hint = upperScrollHint();
    hint->setRotation(std::numbers::pi);
    return hint;
}

void followScrolling(VScrollControl& arrows, OptimizeScrollContainer& area, engine::Direction direction) {
    const auto along = direction == engine::Direction::Horizontal ? &engine::Point::x : &engine::Point::y;
    area.onRangeChanged = arrows.whileAlive([&arrows, &area, along] {
        const double position = area.scrollPosition().*along;
        // Adds 1 for more before and 2 for more after: 2 at the start of a long list, 3 midway, 1
        // at its end, 0 if everything fits.
        arrows.setState((position > 0) + 2 * (position < area.maxScroll().*along));
    });
    // Sets the arrows for the present position, without waiting for a change.
    area.onRangeChanged();
}

} // namespace client
