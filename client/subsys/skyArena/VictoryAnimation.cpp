/*
 * Animates a win in two steps that the caller has to run in order. `play` lifts the player's row
 * to the place of the beaten one, over copies of the rows that it passes. `playPullDown` then
 * takes the new rows, slides them in from above while those copies move out below, and disposes of
 * the copies. The children of this container are thus the state that links the two calls.
 */
#include "client/subsys/skyArena/VictoryAnimation.h"

#include <algorithm>

#include "client/components/Motion.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "engine/display/Image.h"

namespace client::skyArena {

namespace {

constexpr double kRaisedScale = 1.3;
// The moment when the row has been set down: `kSetDown` waits 1 second and takes 0.1.
constexpr double kShineStart = 1.1;
constexpr double kSeconds = 1.6;
constexpr engine::Point kShineFromRow{-20, -20};
const engine::TweenOptions kPull{.seconds = 0.5, .delay = 0.2};
constexpr double kOutsideX = 640;

// The player's row is lifted, climbs and is set down; the beaten one comes into the place that it has left.
const engine::TweenOptions kLift{.seconds = 0.2};
const engine::TweenOptions kClimb{.seconds = 0.2, .delay = 0.6};
const engine::TweenOptions kSetDown{.seconds = 0.1, .delay = 1};
const engine::TweenOptions kMakeWay{.seconds = 0.2, .delay = 1.5};

void scaleRow(ListItem& row, double scale, engine::TweenOptions options) {
    move(row, std::move(options),
         {{.to = scale,
           .name = "size",
           .get = [&row] { return row.scaleX(); },
           .set = [&row](double value) { row.setScaleAroundMiddle(value); }}});
}

} // namespace

void VictoryAnimation::play(const Rows& rows, int beaten, std::function<void()> onComplete) {
    clear();
    setTouchable(false);
    // The rows must include the player's own, as the result is used without a test.
    ListItem& own = **std::ranges::find_if(rows, [](const Ref<ListItem>& row) { return row->data().isOwn; });
    // Rows above the beaten one keep their places, so they need no copies.
    for (int i = beaten; i < std::ssize(rows); ++i) {
        if (rows[i].get() == &own)
            continue;
        auto copy = add<ListItem>(rows[i]->position(), rows[i]->data());
        rows[i]->setVisible(false);
        if (i == beaten) {
            // The beaten row enters from beyond the right edge, at the height that the player's
            // row is leaving.
            copy->setPosition({kOutsideX, own.y()});
            move(*copy, kMakeWay, {{engine::Property::X, 0}});
        }
    }
    const double y = ListItem::yOf(beaten);
    scaleRow(own, kRaisedScale, kLift);
    move(own, kClimb, {{engine::Property::Y, y}});
    scaleRow(own, 1, kSetDown);
    later(*this, kShineStart, [this, y] { shine(y); });
    later(*this, kSeconds, std::move(onComplete));
}

void VictoryAnimation::playPullDown(const Rows& rows, int beaten, std::function<void()> onComplete) {
    // With 5 rows and the beaten one at index 1 the way is 5 - 1 - 1 = 3 rows, so the last new row
    // starts at index 1, just where `play` has left the player's row.
    const double way = (std::ssize(rows) - 1 - beaten) * ListItem::kPitch;
    for (const Ref<ListItem>& row : rows) {
        // The resting place is read as the goal before the row is shifted up; the other way round
        // the row would stay shifted.
        move(*row, kPull, {{engine::Property::Y, row->y()}});
        row->setY(row->y() - way);
    }
    for (const Ref<engine::DisplayObject>& copy : children())
        move(*copy, kPull, {{engine::Property::Y, copy->y() + way}});
    // Fires when the pull ends, 0.2 + 0.5 = 0.7 seconds from now. The copies go before the caller
    // is told.
    later(*this, kPull.delay + kPull.seconds, [this, onComplete = std::move(onComplete)] {
        clear();
        onComplete();
    });
}

void VictoryAnimation::shine(double y) {
    auto light = add<engine::Image>(kShineFromRow + engine::Point{0, y}, kPictures["shine"]);
    light->setScale(2);
    light->setAlpha(0);
    // Two flashes: a weaker one up to 0.8 and back, then a full one that holds for a while before
    // it fades.
    move(*light, {.seconds = 0.8, .ease = engine::ease::linear},
         {{.property = engine::Property::Alpha, .through = {0, 0.8, 0, 1, 1, 1, 0}}});
}

} // namespace client::skyArena
