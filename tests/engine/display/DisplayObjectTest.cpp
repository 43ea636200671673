/*
 * Checks how a display object maps points through its parents and how it takes a new size. The
 * first test compares places and bounds in a chain of scaled, turned and mirrored boxes with
 * values worked out by hand. The others set widths and look at the scale that results: a container
 * changes its scale, while a quad changes its own size.
 */
#include "engine/display/DisplayObject.h"

#include <gtest/gtest.h>

#include <numbers>

#include "engine/base/Run.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"

namespace {

using namespace engine;
constexpr double kQuarter = std::numbers::pi / 2;

void expectNear(Point point, Point expected) {
    EXPECT_NEAR(point.x, expected.x, 1e-9);
    EXPECT_NEAR(point.y, expected.y, 1e-9);
}

TEST(DisplayObject, FindsItsPlaceThroughTurnedAndMirroredParents) {
    engine::Run run;
    Ref<Stage> stage = make<Stage>(Size{640, 960}, Stage::Ground::Solid);
    Ref<Container> outer = stage->add<Container>({100, 200});
    outer->setScale(2);
    Ref<Container> turned = outer->add<Container>({10, 0});
    turned->setRotation(kQuarter);
    Ref<Quad> quad = turned->add<Quad>({5, 5}, 20, 10);
    quad->setPivot({20, 0});
    quad->setScaleX(-1);

    // (20, 0) is the pivot: at (5, 5) of the turned box, so (-5, 5) of it unturned.
    expectNear(quad->toStage({20, 0}), {100 + 2 * (10 - 5), 200 + 2 * 5});
    // Seen from the pivot the point is (-20, 10), mirrored (20, 10), so (25, 15) of the turned
    // box. The quarter turn makes that (-15, 25).
    expectNear(quad->toStage({0, 10}), {100 + 2 * (10 - 15), 200 + 2 * 25});
    expectNear(quad->fromStage(quad->toStage({3, 4})), {3, 4});
    // The two opposite corners above, in the outer box, are (5, 5) and (-5, 25), which gives 10 by
    // 20 from (-5, 5).
    const Rectangle bounds = quad->bounds(outer.get());
    expectNear({bounds.x, bounds.y}, {-5, 5});
    expectNear({bounds.width, bounds.height}, {10, 20});
}

TEST(DisplayObject, TakesASizeByScaling) {
    engine::Run run;
    Ref<Container> box = make<Container>();
    box->setWidth(50); // An empty box has no size that could be scaled.
    EXPECT_EQ(box->scaleX(), 1);
    box->add<Quad>({}, 20, 10);
    struct Case {
        double scale;
        double width;
        double expectedScale;
    };
    // The content is 20 wide, so 50 needs a scale of 2.5. A mirrored box stays mirrored, and one
    // scaled to 0 can still get its size back.
    for (const Case& c : {Case{1, 50, 2.5}, Case{-1, 40, -2}, Case{0, 20, 1}, Case{3, 0, 0}}) {
        box->setScaleX(c.scale);
        box->setWidth(c.width);
        EXPECT_EQ(box->scaleX(), c.expectedScale) << c.scale;
        EXPECT_EQ(box->width(), c.width);
    }
    box->setRotation(kQuarter);
    box->setScale(1);
    // Turned by a quarter, the box is as wide as its content is high.
    EXPECT_NEAR(box->width(), 10, 1e-9);
}

TEST(DisplayObject, AQuadTakesASizeByItself) {
    engine::Run run;
    Ref<Quad> quad = make<Quad>(20, 10);
    quad->setScale(2);
    // The scale of 2 stays, so the quad itself becomes 50 wide.
    quad->setWidth(100);
    EXPECT_EQ(quad->width(), 100);
    EXPECT_EQ(quad->scaleX(), 2);
    // A negative width becomes 0, and a quad without width can't be hit, not even on its edge.
    quad->resize(-5, 10);
    EXPECT_EQ(quad->width(), 0);
    EXPECT_EQ(quad->hit({0, 5}), nullptr);
}

} // namespace
