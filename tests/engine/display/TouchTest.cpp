/*
 * Sends touches to a stage by hand and records who hears them, in which order and with which
 * phase. A touch goes to the object under the finger and those above it in the tree, while the
 * stage itself hears it first. Whoever heard it begin stays its listener until it ends, wherever
 * the finger goes, and is told of a cancelled end if the way to it was broken meanwhile. An open
 * stage lets touches through where nothing wants them.
 */
#include "engine/display/Touch.h"

#include <gmock/gmock.h>

#include "engine/base/Run.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using enum TouchPhase;

struct TouchTest : testing::Test {
    engine::Run run;
    Ref<Stage> stage = make<Stage>(Size{640, 960}, Stage::Ground::Solid);
    // The list starts at y = 100 and the row fills its top, so the stage point 10, 110 used
    // throughout is 10, 10 in the row.
    Ref<Container> list = stage->add<Container>({0, 100});
    Ref<Quad> row = list->add<Quad>({0, 0}, 200, 50);
    std::vector<std::string> heard;

    void watch(EventDispatcher& object, std::string name) {
        object.on(event::kTouch, [this, name = std::move(name)](Event& event) {
            const Touch& touch = *event.data<Touch>();
            // Indexed by the phase, so the words must stand in the order of the enum's values.
            constexpr const char* kPhases[] = {" began", " moved", " ended"};
            heard.push_back(name + kPhases[static_cast<int>(touch.phase)] +
                            (touch.isCancelled ? ", cancelled" : ""));
        });
    }
};

TEST_F(TouchTest, EndsForEveryoneWhoHeardItBegin) {
    // What happens between beginning and end, and the ends that must then be heard, in that order.
    struct Case {
        const char* name;
        std::function<void(TouchTest&)> meanwhile;
        std::vector<std::string> ends;
    };
    const std::string ended = " ended", cancelled = " ended, cancelled";
    const Case cases[] = {
        {"lifted elsewhere", [](TouchTest&) {}, {"stage" + ended, "row" + ended, "list" + ended}},
        {"hidden",
         [](TouchTest& t) { t.row->setVisible(false); },
         {"stage" + ended, "row" + cancelled, "list" + cancelled}},
        {"locked",
         [](TouchTest& t) { t.list->setTouchable(false); },
         {"stage" + ended, "row" + cancelled, "list" + cancelled}},
        {"taken off",
         [](TouchTest& t) { t.row->removeFromParent(); },
         {"stage" + ended, "row" + cancelled, "list" + cancelled}},
        {"disposed", [](TouchTest& t) { t.row->dispose(); }, {"stage" + ended, "list" + cancelled}},
        {"given up",
         [](TouchTest& t) { t.stage->cancelTouch(); },
         {"stage" + cancelled, "row" + cancelled, "list" + cancelled}},
        {"stage locked",
         [](TouchTest& t) { t.stage->setTouchable(false); },
         {"stage" + cancelled, "row" + cancelled, "list" + cancelled}},
        {"kept by the row",
         [](TouchTest& t) { t.row->on(event::kTouch, [](Event& event) { event.stop(); }); },
         {"stage" + ended, "row" + ended, "list" + cancelled}},
    };
    watch(*stage, "stage");
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // New objects for each case, as the last one may have hidden or disposed the old ones. The
        // new list is added last and so lies on top of those left from earlier cases.
        row = list->add<Quad>({0, 0}, 200, 50);
        list = stage->add<Container>({0, 100});
        list->addChild(row);
        watch(*row, "row");
        watch(*list, "list");
        EXPECT_TRUE(stage->touch(Began, {10, 110}));
        heard.clear();
        c.meanwhile(*this);
        // Lifted far outside the row: the end goes to those who heard the beginning, not to what
        // lies under the finger now.
        stage->touch(Ended, {600, 900});
        EXPECT_EQ(heard, c.ends);
        heard.clear();
        // No touch is under way any more, so a second end must reach nobody.
        stage->touch(Ended, {600, 900});
        EXPECT_THAT(heard, ElementsAre());
        stage->setTouchable(true);
    }
}

TEST_F(TouchTest, AListIsDraggedOnWhenItsRowHasGone) {
    watch(*list, "list");
    stage->touch(Began, {10, 110});
    row->dispose();
    stage->touch(Moved, {10, 130});
    stage->touch(Ended, {10, 130});
    // The list loses the row it was touched through, but not the touch: it hears the moves as
    // before, and only its end is marked as cancelled.
    EXPECT_THAT(heard, ElementsAre("list began", "list moved", "list ended, cancelled"));
}

TEST_F(TouchTest, TheStageHearsWhatIsStoppedBelowAndWhatFallsBeside) {
    watch(*stage, "stage");
    watch(*list, "list");
    watch(*row, "row");
    // Stopping keeps the event from the list, which is therefore missing below. The stage has
    // heard it before the row could stop it.
    row->on(event::kTouch, [](Event& event) { event.stop(); });
    stage->touch(Began, {10, 110});
    stage->touch(Moved, {20, 110});
    stage->touch(Ended, {20, 110});
    EXPECT_THAT(heard, ElementsAre("stage began", "row began", "stage moved", "row moved", "stage ended",
                                   "row ended"));
    heard.clear();
    // Nothing lies at this place, yet a solid stage takes the touch. It is lifted over the row,
    // which hears nothing because it did not hear the beginning.
    EXPECT_TRUE(stage->touch(Began, {500, 900}));
    stage->touch(Ended, {10, 110});
    EXPECT_THAT(heard, ElementsAre("stage began", "stage ended"));
    heard.clear();
    stage->setTouchable(false);
    EXPECT_FALSE(stage->touch(Began, {10, 110}));
    stage->touch(Ended, {10, 110});
    EXPECT_THAT(heard, ElementsAre());
}

TEST_F(TouchTest, ASecondFingerWaitsForTheFirst) {
    watch(*row, "row");
    stage->touch(Began, {10, 110});
    // Refused while the first touch is down, and the row is not told. The end that follows belongs
    // to the first touch.
    EXPECT_FALSE(stage->touch(Began, {20, 110}));
    stage->touch(Ended, {10, 110});
    EXPECT_THAT(heard, ElementsAre("row began", "row ended"));
}

TEST_F(TouchTest, TellsItsPlaceAndStepInAnySpace) {
    list->setScale(2);
    Touch last;
    row->on(event::kTouch, [&](Event& event) { last = *event.data<Touch>(); });
    stage->touch(Began, {10, 110});
    stage->touch(Moved, {30, 116});
    // The list stands at y = 100 with scale 2, so 30, 116 on the stage becomes 15, 8 in the row.
    // The step of 20, 6 is halved as well, to 10, 3.
    EXPECT_EQ(last.positionIn(*row), (Point{15, 8}));
    EXPECT_EQ(last.stepIn(*list), (Point{10, 3}));
    EXPECT_TRUE(last.beganIn(*list));
    EXPECT_FALSE(last.beganIn(*stage->add<Container>({})));
}

TEST_F(TouchTest, ReachesWhatLiesOnTop) {
    Ref<Quad> top = list->add<Quad>({0, 0}, 200, 50);
    const auto touched = [&](Point place) { return stage->hit(place); };
    EXPECT_EQ(touched({10, 110}), top.get());
    top->setAlpha(0); // Invisible areas that can be tapped are made this way.
    EXPECT_EQ(touched({10, 110}), top.get());
    top->setTouchable(false);
    EXPECT_EQ(touched({10, 110}), row.get());
    top->setTouchable(true);
    top->setVisible(false);
    EXPECT_EQ(touched({10, 110}), row.get());
    top->setVisible(true);
    // Still visible and touchable, but without any width there is nothing to hit.
    top->setScaleX(0);
    EXPECT_EQ(touched({10, 110}), row.get());
    list->setClip(Rectangle{0, 0, 200, 20});
    list->setScale(2);
    // The clip is 20 high and doubled by the scale, so it ends at 100 + 40 = 140 on the stage. The
    // row reaches further down, but its hidden part cannot be touched.
    EXPECT_EQ(touched({10, 139}), row.get());
    EXPECT_EQ(touched({10, 141}), nullptr);
}

TEST_F(TouchTest, TheOverlayLetsTouchesThroughItsPictures) {
    Ref<Stage> overlay = make<Stage>(Size{640, 960}, Stage::Ground::Open);
    Ref<Container> layer = overlay->add<Container>({});
    layer->setTouchable(true);
    Ref<Quad> field = layer->add<Quad>({0, 0}, 100, 100);
    // Having a listener is enough to be touched on an open stage, even an empty one. The splash
    // lies on top but has none, so it is passed over.
    field->on(event::kTouch, [] {});
    Ref<Quad> splash = layer->add<Quad>({0, 0}, 640, 960);
    watch(*overlay, "overlay");
    EXPECT_EQ(overlay->hit({50, 50}), field.get());
    // False leaves the touch to whatever is below the overlay, though the overlay's own listener
    // still hears it.
    EXPECT_FALSE(overlay->touch(Began, {500, 500}));
    EXPECT_FALSE(overlay->touch(Ended, {500, 500}));
    EXPECT_THAT(heard, ElementsAre("overlay began", "overlay ended"));
    // Asking for touches outright works without a listener. The layer was asked too, but that
    // alone does not make its children catch anything.
    splash->setTouchable(true);
    EXPECT_TRUE(overlay->touch(Began, {500, 500}));
}

} // namespace
