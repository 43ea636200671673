/*
 * Plays one small described figure and checks its labels, its timing and the displays of its
 * bones. The text kArm goes through readFigures into shared data, Skeleton::create makes a figure
 * from it, and advance moves time on, raising labels and the end on the way. The fixture writes
 * both kinds of event into one list, so their order can be compared as a whole. Several tests let
 * a handler change, pause or destroy the figure while advance is still running, which is where a
 * change to that method is most likely to break something.
 */
#include "engine/animation/Skeleton.h"

#include <gmock/gmock.h>

#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "tests/engine/animation/Figures.h"

namespace {

using namespace engine;
using testing::ElementsAre;

// Two bones, one on the other; three labels in one second.
constexpr std::string_view kArm = R"({"armatures": [{"name": "arm",
    "bones": [{"name": "shoulder", "x": 100, "y": 50}, {"name": "hand", "parent": "shoulder", "x": 10}],
    "slots": [{"bone": "hand", "picture": "small"}, {"bone": "shoulder", "picture": "big"}],
    "animations": [{"name": "wave", "seconds": 1, "loops": 2,
        "keys": {
            "shoulder": [{"at": 0, "rotation": 0}, {"at": 0.5, "rotation": 90, "scale": 2, "alpha": 0.5}],
            "hand": [{"at": 0.25, "picture": null}, {"at": 0.75, "picture": "big", "alpha": 0.5}]
        },
        "labels": [{"at": 0, "name": "a"}, {"at": 0.4, "name": "b"}, {"at": 1, "name": "c"}]},
        {"name": "still", "seconds": 3}]}]})";

struct SkeletonTest : testing::Test {
    // Everything that it raises, in one list.
    Ref<Skeleton> figure() {
        Ref<Skeleton> skeleton = Skeleton::create(*readFigures(kArm));
        skeleton->on(Skeleton::kLabel, [this](Event& event) { heard.push_back(*event.data<std::string>()); });
        skeleton->on(event::kComplete, [this] { heard.push_back("end"); });
        return skeleton;
    }

    engine::Run m_run;
    std::vector<std::string> heard;
};

TEST_F(SkeletonTest, LabelsComeInOrderOnceALoopHoweverLongTheFrames) {
    // From a hundredth of a second to 7 seconds, which is longer than both loops together, so one
    // step has to deliver all seven events in order.
    for (double frame : {0.01, 0.3, 1.0, 7.0}) {
        heard.clear();
        Ref<Skeleton> skeleton = figure();
        ASSERT_TRUE(skeleton->play());
        // The label at 0 waits for the first advance and is not raised by play itself.
        EXPECT_TRUE(heard.empty()) << "inside the call";
        for (double time = 0; time < 3; time += frame)
            skeleton->advance(frame);
        EXPECT_THAT(heard, ElementsAre("a", "b", "c", "a", "b", "c", "end")) << frame;
        EXPECT_FALSE(skeleton->isPlaying());
        // The time is that within the loop, and it stays at the end of the last one instead of
        // going back to 0.
        EXPECT_EQ(skeleton->elapsed(), 1);
    }
}

TEST_F(SkeletonTest, AHandlerThatPausesStopsTimeAtTheLabel) {
    Ref<Skeleton> skeleton = figure();
    skeleton->on(Skeleton::kLabel, [&](Event& event) {
        if (*event.data<std::string>() == "b")
            skeleton->pause();
    });
    skeleton->play({.loops = 1});
    // One step that would reach the end, but the handler pauses at 0.4 and the rest of the step is
    // dropped.
    skeleton->advance(5);
    EXPECT_THAT(heard, ElementsAre("a", "b"));
    EXPECT_DOUBLE_EQ(skeleton->elapsed(), 0.4);
    skeleton->advance(5);
    EXPECT_EQ(heard.size(), 2u);
    skeleton->resume();
    // Goes on behind the label where it stopped: "b" is not raised a second time.
    skeleton->advance(5);
    EXPECT_THAT(heard, ElementsAre("a", "b", "c", "end"));
}

TEST_F(SkeletonTest, AHandlerMayPlayAnewOrDropTheFigure) {
    Ref<Skeleton> skeleton = figure();
    // The handler starts another animation in the middle of a step. The labels "b" and "c" of the
    // old one must not follow, although the step of 2 seconds would have reached them.
    skeleton->once(Skeleton::kLabel, skeleton->whileAlive([&] { skeleton->play({.animation = "still"}); }));
    skeleton->play();
    skeleton->advance(2);
    EXPECT_THAT(heard, ElementsAre("a"));
    EXPECT_EQ(skeleton->total(), 3);
    skeleton->advance(3);
    EXPECT_THAT(heard, ElementsAre("a", "end"));

    // This handler disposes the figure and gives up the test's reference to it while the figure is
    // still inside advance.
    skeleton->once(Skeleton::kLabel, skeleton->whileAlive([&] {
        skeleton->dispose();
        skeleton = nullptr;
    }));
    skeleton->play();
    // Taken before the call because the handler sets the pointer to null. It must not be used
    // after advance, when the figure may no longer exist.
    Skeleton& last = *skeleton;
    last.advance(5);
    EXPECT_THAT(heard, ElementsAre("a", "end", "a"));
}

TEST_F(SkeletonTest, LengthAndLoopsCanBeGiven) {
    Ref<Skeleton> skeleton = figure();
    // A given length stretches the labels with it: "b" at 0.4 of one second comes at 1.6 of four,
    // just before the 1.7 below. With 0 loops there is no end.
    skeleton->play({.seconds = 4, .loops = 0});
    EXPECT_EQ(skeleton->total(), 4);
    skeleton->advance(1.7);
    EXPECT_DOUBLE_EQ(skeleton->elapsed(), 1.7);
    EXPECT_THAT(heard, ElementsAre("a", "b"));
    skeleton->advance(40);
    EXPECT_TRUE(skeleton->isPlaying());
    EXPECT_THAT(heard, testing::Not(testing::Contains("end")));
    // An unknown name is answered with false.
    EXPECT_FALSE(skeleton->play({.animation = "dance"}));
}

TEST_F(SkeletonTest, MoveTurnScaleAndAlphaWorkOnTheBonesAbove) {
    Ref<Skeleton> skeleton = figure();
    DisplayObject& hand = *skeleton->boneDisplay("hand");
    // The shoulder stands at 100, 50 and the hand 10 to the right of it.
    EXPECT_EQ(hand.position(), (Point{110, 50}));
    skeleton->play();
    // The shoulder keeps its last key from 0.5 on: turned by 90 degrees, twice the size, half the
    // alpha. The hand's distance of 10 to the right becomes 20 downwards, which gives 100, 70. Its
    // own alpha of 0.5 at this moment times the shoulder's 0.5 makes 0.25.
    skeleton->advance(0.75);
    EXPECT_NEAR(hand.x(), 100, 1e-9);
    EXPECT_NEAR(hand.y(), 70, 1e-9);
    EXPECT_EQ(hand.scaleX(), 2);
    EXPECT_EQ(hand.alpha(), 0.25);
    skeleton->play({.animation = "still"});
    EXPECT_EQ(hand.position(), (Point{110, 50})) << "what only the last animation moved is back in its place";
    EXPECT_EQ(hand.alpha(), 1);
}

TEST_F(SkeletonTest, PicturesChangeWithTheKeysAroundTheirMiddle) {
    Ref<Skeleton> skeleton = figure();
    Image& hand = dynamic_cast<Image&>(*skeleton->boneDisplay("hand"));
    // The picture of 10 by 10 lies around its bone: 110 - 5 and 50 - 5.
    EXPECT_EQ(skeleton->boneBounds("hand"), (Rectangle{105, 45, 10, 10}));
    skeleton->play();
    skeleton->advance(0.3);
    EXPECT_FALSE(hand.texture());
    // Now at 0.8, behind the key at 0.75 that shows "big"; the pivot moves to 20, 20, so the wider
    // picture is still centred.
    skeleton->advance(0.5);
    EXPECT_EQ(hand.texture()->width(), 40);
    EXPECT_EQ(hand.pivot(), (Point{20, 20}));
}

TEST_F(SkeletonTest, WhatTheCodeShowsWinsAndTakesTheBonesPlace) {
    Ref<Skeleton> skeleton = figure();
    skeleton->boneDisplay("hand")->dispose();
    EXPECT_EQ(skeleton->boneDisplay("hand"), nullptr);
    Ref<Quad> quad = make<Quad>(8, 8);
    skeleton->setBoneDisplay("hand", quad);
    // The slot of the hand comes first in kArm, and the new display takes that place instead of
    // being put on top.
    EXPECT_EQ(skeleton->indexOf(*quad), 0) << "below the shoulder, as the slots say";
    skeleton->setBoneVisible("hand", false);
    skeleton->play();
    skeleton->advance(0.8);
    EXPECT_EQ(skeleton->boneDisplay("hand"), quad.get());
    EXPECT_NEAR(quad->y(), 70, 1e-9);
    // Hiding the bone outlasts both play and the keys.
    EXPECT_FALSE(quad->isVisible());

    Ref<Container> elsewhere = make<Container>();
    // Once the quad has another parent, the figure must leave its place alone, or it would fight
    // with the new owner over the position.
    elsewhere->addChild(quad);
    quad->setPosition({1, 2});
    skeleton->advance(0.1);
    EXPECT_EQ(quad->position(), (Point{1, 2}));
    // Clearing the bone must not pull the quad out of the container where it is now.
    skeleton->setBoneDisplay("hand", nullptr);
    skeleton->setBoneDisplay("tail", quad);
    EXPECT_EQ(quad->parent(), elsewhere.get()) << "there is no such bone";
}

TEST_F(SkeletonTest, FiguresOfOneDataSetPlayApart) {
    Ref<SkeletonData> data = *readFigures(kArm);
    Ref<Skeleton> first = Skeleton::create(data, "arm");
    Ref<Skeleton> second = Skeleton::create(data);
    EXPECT_FALSE(Skeleton::create(data, "leg"));
    // The figures have to keep the data alive themselves.
    data = nullptr;
    first->play();
    second->play();
    second->advance(0.5);
    EXPECT_EQ(first->boneDisplay("shoulder")->rotation(), 0);
    EXPECT_GT(second->boneDisplay("shoulder")->rotation(), 1);
}

} // namespace
