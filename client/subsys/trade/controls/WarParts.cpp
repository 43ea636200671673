#include "client/subsys/trade/controls/WarParts.h"

#include <numbers>

#include "client/components/ScrollHint.h"
#include "client/components/VScrollControl.h"
#include "client/managers/animation/AnimationManager.h"
#include "engine/display/Image.h"

namespace client::trade {

namespace {

constexpr double kArrowInset = 8;

Ref<engine::Image> arrow(double turns) {
    auto picture = upperScrollHint();
    picture->setRotation(turns * 2 * std::numbers::pi);
    return picture;
}

} // namespace

std::string signedText(int number) {
    return (number >= 0 ? "+" : "") + std::to_string(number);
}

void showLoop(engine::Container& place, std::string_view folder, bool isOn) {
    place.setTouchable(false);
    if (!isOn)
        return place.disposeChildren();
    // The container is there at once, so a second call doesn't load the animation again.
    if (place.childCount() == 0)
        AnimationManager::instance().addAnimationSprite(*place.add<engine::Container>({}),
                                                        {.autoControledLoop = true}, folder);
}

void addScrollArrows(engine::Container& parent, OptimizeScrollContainer& area, engine::Direction direction) {
    const bool isAcross = direction == engine::Direction::Horizontal;
    const double turns = isAcross ? -0.25 : 0;
    const engine::Point half{area.width() / 2, area.height() / 2};
    const engine::Point reach =
        isAcross ? engine::Point{half.x - kArrowInset, 0} : engine::Point{0, half.y - kArrowInset};
    auto arrows = parent.add<VScrollControl>(engine::Point{area.x(), area.y()} + half, arrow(turns),
                                             arrow(turns + 0.5));
    arrows->updatePosition(-reach.x, -reach.y, reach.x, reach.y);
    arrows->setTouchable(false);
    area.setScrolls(isAcross ? engine::Direction::Vertical : engine::Direction::Horizontal, false);
    followScrolling(*arrows, area, direction);
}

} // namespace client::trade
