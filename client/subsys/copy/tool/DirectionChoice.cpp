/*
 * Lays out one arrow for each road of a junction and reports the way that is tapped. An arrow for
 * a main road also gets a logo farther out in the same direction. Hints address arrows by the
 * names given in addArrow(): scaleArrow() starts a pulse, and resumeArrow() stops it and restores
 * the size.
 */
#include "client/subsys/copy/tool/DirectionChoice.h"

#include <cmath>
#include <numbers>

#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/tool/DirectionButton.h"
#include "engine/app/App.h"

namespace client::copy {

namespace {

constexpr engine::Point kMiddle{0, -65};
constexpr double kArrowScale = 1.5;
constexpr double kLogoDistance = 210;
constexpr double kHintScale = 1.2;
constexpr double kHintSeconds = 0.5;

// An arrow to the left is mirrored by a negative x scale, so the sign must survive: -1.8 set to
// 1.5 becomes -1.5.
void scaleArrowTo(engine::DisplayObject& arrow, double scale) {
    arrow.setScale(std::copysign(scale, arrow.scaleX()), scale);
}

} // namespace

DirectionChoice::DirectionChoice(const std::vector<DirectionOption>& options,
                                 std::function<void(GridPoint)> onChosen)
    : m_onChosen(std::move(onChosen)) {
    for (const DirectionOption& option : options)
        addArrow(option);
}

void DirectionChoice::scaleArrow(std::string_view name) {
    // Ends a running hint first, as the new targets are taken from the current scale. From 1.5
    // they are 1.8; starting from an enlarged arrow, they would grow with each call.
    resumeArrow(name);
    for (const Ref<engine::DisplayObject>& arrow : children()) {
        if (arrow->name() != name)
            continue;
        m_hints.push_back(engine::App::instance().gameClock().tween(
            *arrow, {.seconds = kHintSeconds, .runs = 0, .thereAndBack = true},
            {{engine::Property::ScaleX, arrow->scaleX() * kHintScale},
             {engine::Property::ScaleY, arrow->scaleY() * kHintScale}}));
    }
}

void DirectionChoice::resumeArrow(std::string_view name) {
    for (const Ref<engine::DisplayObject>& arrow : children()) {
        if (arrow->name() != name)
            continue;
        for (const Ref<engine::Tween>& hint : m_hints) {
            // Only tweens of this arrow are stopped, so a hint at the other name goes on.
            if (hint->target() == arrow.get())
                hint->stop();
        }
        // A stopped pulse may leave the arrow at a size in between.
        scaleArrowTo(*arrow, kArrowScale);
    }
}

void DirectionChoice::addArrow(const DirectionOption& option) {
    const GridPoint way = option.point;
    auto arrow = add<DirectionButton>(kMiddle, kFightAtlas[option.isSideRoad ? "arrow" : "main_arrow"]);
    arrow->setName(option.isSideRoad ? "other" : "main");
    // The pivot lies one arrow's width before the picture, on the captain's place. Turning or
    // mirroring the arrow therefore swings it around that place and keeps a gap of one scaled
    // width.
    arrow->setPivot({-arrow->width(), std::trunc(arrow->height() / 2)});
    arrow->setScale(way.x < 0 ? -kArrowScale : kArrowScale, kArrowScale);
    // A way of (-1, 0) is mirrored and not turned; (0, 1) is turned by a quarter, and (0, -1) by a
    // quarter the other way.
    arrow->setRotation(way.y * std::numbers::pi / 2);
    arrow->onClick(whileAlive([this, way] {
        // The arrows go before the choice is reported, so the callback starts without them on the
        // board.
        dispose();
        m_onChosen(way);
    }));
    if (option.isSideRoad)
        return;
    // For the way (0, 1) the logo stands at (0, -65 + 210), that is (0, 145).
    const engine::Point place = kMiddle + engine::Point{way.x * kLogoDistance, way.y * kLogoDistance};
    auto logo = add<DirectionButton>(place, kFightAtlas["boss_logo"]);
    logo->setPivotToCenter();
    logo->setTouchable(false);
}

} // namespace client::copy
