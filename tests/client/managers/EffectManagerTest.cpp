/*
 * Checks the helpers that run tweens in groups, along points or as a shake, and the two holders
 * that keep running work together. One holder calls off whatever is registered with it when it is
 * disposed; the other keeps its tweens, calls and requests until they have finished. The tests
 * move one quad and count the ends, with time advancing through `pass`.
 */
#include "client/managers/effect/EffectManager.h"

#include "client/managers/effect/PointsMover.h"
#include "client/tools/QelEffectTools.h"
#include "client/utils/AsyncManager.h"
#include "client/utils/AsyncUtil.h"
#include "engine/display/Quad.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

using engine::Property;

struct EffectManagerTest : GameTest {
    // The tween is not started here; it moves once it is put on a clock or given to a helper that
    // does so.
    Ref<engine::Tween> tween(double seconds, double delay = 0) {
        return make<engine::Tween>(*object, engine::TweenOptions{.seconds = seconds, .delay = delay},
                                   std::vector<engine::Goal>{{Property::X, 10}});
    }
    Ref<engine::Quad> object = make<engine::Quad>(1, 1);
    int ends = 0;
};

TEST_F(EffectManagerTest, StartsAGroupWhenTheLastTweenBeforeItHasEnded) {
    // The first group lasts until its delayed tween ends at 0.4 + 0.1 = 0.5, the next until 1.0
    // and the last until 1.5. The checks at 1.4 and 1.6 lie on either side of that.
    EffectManager::StartTweenLine({{tween(0.1), tween(0.1, 0.4)}, {tween(0.5)}, {tween(0.5)}},
                                  [&] { ++ends; });
    pass(1.4);
    EXPECT_EQ(ends, 0);
    pass(0.2);
    EXPECT_EQ(ends, 1);
}

TEST_F(EffectManagerTest, MovesFromPointToPointAndStartsAgain) {
    std::vector<int> reached;
    // The first point has no duration and is applied at once. One run takes 0.5 + 0.5 = 1 second,
    // and a repeat of 1 adds a second run.
    std::vector<PointsMover::KeyPoint> points = {{{{Property::X, 5}, {Property::Alpha, 0}}},
                                                 {{{Property::X, 15}, {Property::Alpha, 1}}, 0.5},
                                                 {{{Property::X, 0}, {Property::Alpha, 1}}, 0.5}};
    auto mover = PointsMover::play(*object, points,
                                   {.repeat = 1,
                                    .onPointComplete = [&](int point) { reached.push_back(point); },
                                    .onComplete = [&] { ++ends; }});
    EXPECT_EQ(object->x(), 5);
    pass(0.25);
    // Halfway through the first move, from 5 to 15.
    EXPECT_NEAR(object->x(), 10, 1);
    pass(0.9);
    EXPECT_EQ(ends, 0);
    // 1.15 seconds have passed, so the second run is 0.15 into its first half second and alpha is
    // near 0.3.
    EXPECT_LT(object->alpha(), 0.5) << "the second run begins at the first point";
    pass(1.1);
    // The starting point is not reported: the numbers count the moves, twice over for the two
    // runs.
    EXPECT_EQ(reached, (std::vector<int>{0, 1, 0, 1}));
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(object->x(), 0);
    EXPECT_FALSE(mover->isPlaying());
}

TEST_F(EffectManagerTest, AShakeEndsWhereItBegan) {
    QelEffectTools::SharkDisplayObject(*object);
    EXPECT_EQ(object->x(), -5);
    pass(0.2);
    EXPECT_EQ(object->position(), engine::Point{});
}

TEST_F(EffectManagerTest, CallsOffWhatHasBeenStarted) {
    AsyncUtil async;
    int cleanUps = 0;
    auto request = make<RequestInfo>();
    request->callBack = [](const Value&) { FAIL(); };
    Ref<engine::Tween> forgotten = tween(0.2);
    forgotten->options().onComplete = [&] { ++ends; };
    for (const Ref<engine::Tween>& started : {tween(0.2), forgotten}) {
        app.gameClock().add(started);
        async.addTween(started);
    }
    async.addAnimatable(app.gameClock().delay(0.1, [] { FAIL(); }));
    async.addRequestInfo(request);
    async.removeFunction(async.addFunction([] { FAIL(); }));
    async.addFunction([&] {
        ++cleanUps;
        // Added while the cleanup is running, so it waits for the next `dispose`. The second call
        // brings the count to 2, and the third finds nothing left.
        async.addFunction([&] { ++cleanUps; });
    });
    // Takes the tween out of the holder but not off the clock, so it still reaches its end after
    // `dispose`.
    async.removeObject(*forgotten);

    async.dispose();
    pass(0.5);
    EXPECT_EQ(ends, 1) << "what was forgotten goes on";
    EXPECT_FALSE(request->callBack);
    EXPECT_EQ(cleanUps, 1);
    async.dispose();
    async.dispose();
    EXPECT_EQ(cleanUps, 2);
}

TEST_F(EffectManagerTest, KeepsWhatItHandsOutUntilItHasAnswered) {
    engine::Http::instance().setHandler(
        [](const engine::HttpRequest&) { return engine::Http::Answer{{.status = 200, .body = "page"}}; });
    AsyncManager async;
    const auto end = [this] { ++ends; };
    async.delayedCall(0.1, end);
    async.urlLoader({"http://server/page"},
                    [&](const engine::HttpReply& reply) { ends += reply.body == "page"; });
    async.tweenFromTo(*object, {.seconds = 0.2, .onComplete = end}, {{Property::X, 50}}, {{Property::X, 60}});
    // The starting values are set during the call, before any time has passed.
    EXPECT_EQ(object->x(), 50);
    Ref<engine::Tween> waiting = async.tween(*object, 1, {{Property::Y, 10}});
    EXPECT_EQ(async.count(), 4u);
    pass(0.5);
    // The delayed call, the page and the tween with both ends given have each counted once.
    EXPECT_EQ(ends, 3);
    EXPECT_EQ(object->position(), (engine::Point{60, 0}));
    // The tween from `async.tween` is not on a clock yet. It is still held and has not moved, as y
    // is 0, until the test adds it below.
    EXPECT_EQ(async.count(), 1u);

    app.gameClock().add(waiting);
    pass(0.5);
    EXPECT_NEAR(object->y(), 5, 0.5);
}

} // namespace
} // namespace client
