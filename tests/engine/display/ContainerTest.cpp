/*
 * Checks the display tree: who is told when objects come and go, the order and size of children,
 * their lifetime, and the frame event. The fixture holds a stage and a list in which watched
 * objects note their arrival as "+name" and their departure as "-name", so one comparison covers
 * both the events and their order. Several tests change the tree from inside a listener, while the
 * container is still telling the others. Objects are counted from before the stage was made.
 */
#include "engine/display/Container.h"

#include <gmock/gmock.h>

#include "engine/base/Run.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"

namespace {

using namespace engine;
using testing::ElementsAre;

struct ContainerTest : testing::Test {
    // Members are made in this order and destroyed in reverse, so `run` outlives the stage, and
    // the count is taken before the stage adds to it.
    engine::Run run;
    int objectsBefore = DisplayObject::liveCount();
    Ref<Stage> stage = make<Stage>(Size{640, 960}, Stage::Ground::Solid);
    std::vector<std::string> heard;

    Ref<Quad> named(std::string name, double width = 10, double height = 10) {
        Ref<Quad> quad = make<Quad>(width, height);
        quad->setName(std::move(name));
        return quad;
    }
    void watch(DisplayObject& object) {
        // The listeners hold a plain reference, so a watched object must outlive its last event.
        object.on(event::kAddedToStage, [this, &object] { heard.push_back("+" + object.name()); });
        object.on(event::kRemovedFromStage, [this, &object] { heard.push_back("-" + object.name()); });
    }
    static std::string order(const Container& container) {
        std::string names;
        for (const Ref<DisplayObject>& child : container.children())
            names += child->name();
        return names;
    }
};

TEST_F(ContainerTest, TellsTheWholeSubtreeWhenItComesAndGoes) {
    Ref<Container> box = make<Container>();
    box->setName("box");
    Ref<Quad> quad = named("quad");
    watch(*box);
    watch(*quad);
    // The box isn't on the stage yet, so nothing is told. That comes when the box itself is added,
    // parent first.
    box->addChild(quad);
    EXPECT_THAT(heard, ElementsAre());
    stage->addChild(box);
    EXPECT_THAT(heard, ElementsAre("+box", "+quad"));
    heard.clear();
    stage->addChild(box, 0); // Only its order changes: the object must not be told that it was added again.
    EXPECT_THAT(heard, ElementsAre());
    Ref<Container> other = stage->add<Container>({});
    // A move to another parent on the same stage is told as leaving and coming back, for the whole
    // subtree.
    other->addChild(box);
    EXPECT_THAT(heard, ElementsAre("-box", "-quad", "+box", "+quad"));
    heard.clear();
    box->dispose();
    EXPECT_THAT(heard, ElementsAre("-box", "-quad"));
    EXPECT_TRUE(quad->isDisposed());
}

TEST_F(ContainerTest, SurvivesListenersThatChangeTheTree) {
    Ref<Container> box = make<Container>();
    Ref<Quad> first = named("first");
    Ref<Quad> second = named("second");
    box->addChild(first);
    box->addChild(second);
    watch(*second);
    // The second child is disposed while the news of the arrival is still going round. It must not
    // hear that it was added, but it does hear that it left.
    first->on(event::kAddedToStage, [&] { second->dispose(); });
    // Removes the box once more while it is being removed. The inner call must do no harm.
    first->on(event::kRemovedFromStage, [&] { box->removeFromParent(); });
    stage->addChild(box);
    EXPECT_EQ(order(*box), "first");
    EXPECT_THAT(heard, ElementsAre("-second"));
    stage->removeChild(*box);
    EXPECT_EQ(stage->childCount(), 0);
    EXPECT_EQ(box->parent(), nullptr);
}

TEST_F(ContainerTest, KeepsTheOrderOfItsChildren) {
    Container& box = *stage->add<Container>({});
    for (const char* name : {"a", "b", "c", "d"})
        box.addChild(named(name));
    struct Case {
        const char* child;
        int index;
        const char* order;
    };
    // Each case goes on from the order the last one left: "abcd", "bcad", "dbca", "dcab". An index
    // past the end, such as 99, means the top.
    for (const Case& c : {Case{"a", 2, "bcad"}, Case{"d", 0, "dbca"}, Case{"b", 99, "dcab"},
                          Case{"c", Container::kTop, "dabc"}}) {
        box.setChildIndex(*box.child(c.child), c.index);
        EXPECT_EQ(order(box), c.order);
    }
    box.addChild(named("e"), 1);
    box.addChild(named("f"), 50);
    EXPECT_EQ(order(box), "deabcf");
    Ref<Quad> stranger = named("x");
    // Removing an object that isn't a child changes nothing.
    box.removeChild(*stranger);
    EXPECT_EQ(box.childCount(), 6);
}

TEST_F(ContainerTest, MeasuresWhatItHolds) {
    Container& box = *stage->add<Container>({100, 50});
    Ref<Quad> wide = box.add<Quad>({10, 20}, 30, 5);
    Ref<Quad> tall = box.add<Quad>({0, 0}, 10, 40);
    box.add<Container>({-500, -500}); // An empty container adds nothing to the size.
    // The wide quad ends at 10 + 30 = 40 and the tall one is 40 high, so both reach the same edge.
    EXPECT_EQ(box.bounds(), (Rectangle{0, 0, 40, 40}));
    tall->setVisible(false); // Hidden rows count: a list hides those out of view.
    EXPECT_EQ(box.height(), 40);
    wide->setX(70);
    EXPECT_EQ(box.width(), 100);
    box.setScale(2, -1);
    // Doubled across and flipped upwards from (100, 50): 200 wide, and from 50 - 40 = 10 to 50 in
    // height.
    EXPECT_EQ(box.bounds(stage.get()), (Rectangle{100, 10, 200, 40}));
    box.setClip(Rectangle{0, 0, 50, 30});
    // The clip replaces the measured size: 50 * 2 = 100 wide, and from 50 - 30 = 20 to 50.
    EXPECT_EQ(box.bounds(stage.get()), (Rectangle{100, 20, 100, 30}));
    // A negative value leaves that side as measured, so the height stays at the clip's 30. The
    // reported width is taken as it is, not doubled by the scale.
    box.setReportedSize(300, -1);
    EXPECT_EQ(box.width(), 300);
    EXPECT_EQ(box.height(), 30);
}

TEST_F(ContainerTest, GivesEverythingBackWhenDropped) {
    {
        Ref<Container> box = stage->add<Container>({});
        for (int i = 0; i < 50; ++i)
            box->add<Container>({})->add<Quad>({}, 5, 5);
        // One for the stage, one for the box, and two for each of the 50 rounds.
        EXPECT_EQ(DisplayObject::liveCount(), objectsBefore + 1 + 101);
        // Disposing twice must be harmless. Leaving the block then drops the last reference held
        // here.
        box->dispose();
        box->dispose();
    }
    EXPECT_EQ(DisplayObject::liveCount(), objectsBefore + 1);
    stage = nullptr;
    EXPECT_EQ(DisplayObject::liveCount(), objectsBefore);
}

TEST_F(ContainerTest, RaisesTheFrameEventOnlyOnTheStage) {
    int frames = 0;
    Ref<Container> box = make<Container>();
    Ref<Quad> quad = box->add<Quad>({}, 5, 5);
    quad->on(event::kFrame, [&] { ++frames; });
    stage->frame(0.1);
    EXPECT_EQ(frames, 0);
    stage->addChild(box);
    // Leaving and coming back must not sign the quad up twice: one frame still raises one event.
    stage->removeChild(*box);
    stage->addChild(box);
    stage->frame(0.1);
    EXPECT_EQ(frames, 1);
    // The box leaves during the frame. This frame still counts, the next finds nobody to tell.
    quad->on(event::kFrame, [&] { box->removeFromParent(); });
    stage->frame(0.1);
    stage->frame(0.1);
    EXPECT_EQ(frames, 2);
    stage->addChild(box);
    // Without this the quad, back on the stage, would count a third frame.
    quad->off(event::kFrame);
    stage->frame(0.1);
    EXPECT_EQ(frames, 2);
}

} // namespace
