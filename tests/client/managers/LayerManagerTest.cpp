/*
 * Checks how the layers behave around the game stage in a window of 540 by 960: the frame that
 * fills the strips above and below the design surface, the lifting of the stage together with the
 * native inputs, and the switching of touches. The fixture opens the game before each test.
 */
#include "client/managers/LayerManager.h"

#include "client/utils/DesignSurface.h"
#include "tests/support/GameTest.h"

namespace client {

namespace {

struct LayerManagerTest : GameTest {
    LayerManagerTest() : GameTest({540, 960}) {}
    void SetUp() override { openGame(); }
    LayerManager& layers = LayerManager::instance();
};

TEST_F(LayerManagerTest, FillsTheGapsAboveAndBelowTheSurface) {
    // The new pair has to replace the old one, so the count below stays at 2.
    layers.createFrame(); // Again, after new pictures were loaded.
    ASSERT_EQ(layers.frameParent->childCount(), 2);
    const engine::Rectangle top = layers.frameParent->childAt(0)->bounds(&app.gameStage());
    const engine::Rectangle bottom = layers.frameParent->childAt(1)->bounds(&app.gameStage());
    const double gap = DesignSurface::current().gap.y;
    EXPECT_LE(top.x, 0.01);
    EXPECT_GE(top.right(), 539.99);
    EXPECT_LE(top.y, 0.01);
    EXPECT_NEAR(top.bottom(), gap, 0.01);
    EXPECT_NEAR(bottom.y, 960 - gap, 0.01);
    EXPECT_GE(bottom.bottom(), 959.99);
}

TEST_F(LayerManagerTest, LiftsFromTheRestingPlaceAndPutsItBack) {
    engine::DisplayObject& game = *app.gameStage().childAt(0);
    engine::DisplayObject& inputs = *layers.nativeParent;
    inputs.setY(0);
    const double resting = game.y();
    layers.upStage(120);
    // Lifts do not add up: 120 and then 200 end 200 above the resting place, not 320.
    layers.upStage(200);
    EXPECT_EQ(game.y(), resting - 200);
    EXPECT_EQ(inputs.y(), -200);
    // The second round must find nothing left to undo, or the stage would sink below its resting
    // place.
    for (int i = 0; i < 2; ++i)
        layers.restoreStage();
    EXPECT_EQ(game.y(), resting);
    EXPECT_EQ(inputs.y(), 0);
}

TEST_F(LayerManagerTest, NeverLetsTipsTakeATouch) {
    layers.JustEnable(*layers.messageParent);
    EXPECT_FALSE(layers.gameParent->isTouchable());
    EXPECT_TRUE(layers.messageParent->isTouchable());
    layers.EnableAll();
    EXPECT_TRUE(layers.gameParent->isTouchable());
    EXPECT_FALSE(layers.tipsParent->isTouchable());
}

} // namespace

} // namespace client
