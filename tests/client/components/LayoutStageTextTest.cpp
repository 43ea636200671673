/*
 * Checks the stage text field: where it lies on the screen, how it lifts the scenes while it has
 * the focus, and how its prompt gives way to typed text. One test takes the field from the real
 * screen for a new user; the others build one with add(), which records every reported text in a
 * list shared with the test. The surface is 480 x 800, so design units are scaled by 0.75. Web
 * page scaling and time texts are checked at the end.
 */
#include "client/components/LayoutStageText.h"

#include "client/MenuBtnEnum.h"
#include "client/components/LayoutStageWebView.h"
#include "client/managers/LayerManager.h"
#include "client/utils/FormatHelper.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sight.h"

namespace client {
namespace {

struct LayoutStageTextTest : GameTest {
    LayoutStageTextTest() : GameTest({480, 800}) { openGame(); }

    // On the screen's layer, where it is laid out in design units.
    Ref<LayoutStageText> add(const engine::Rectangle& place) {
        auto field = make<LayoutStageText>();
        field->setViewPort(place);
        field->setStage(LayerManager::instance().gameParent.get());
        // The listener writes to the fixture's list, so a test can compare both the number of
        // reports and their order.
        field->on(LayoutTextEvent::INPUT_TEXTCHANGE,
                  [this](engine::Event& event) { changes.push_back(*event.data<std::string>()); });
        return field;
    }

    std::vector<std::string> changes;
};

TEST_F(LayoutStageTextTest, LiftsBothScenesAboveTheKeyboard) {
    Game::instance().ChangeMenu(MenuBtnEnum::CREATE_USER);
    pass(1);
    const Ref<engine::DisplayObject> name = sight::find(app.gameStage(), [](engine::DisplayObject& object) {
        return dynamic_cast<LayoutStageText*>(&object) != nullptr;
    });
    // The cast below follows the pointer, so the test has to stop here if the screen has no such
    // field.
    ASSERT_TRUE(name);
    const auto& field = dynamic_cast<LayoutStageText&>(*name);
    const engine::Rectangle seen = field.bounds(field.stage());
    EXPECT_NEAR(seen.x, 158.25, 0.01);
    EXPECT_NEAR(seen.y, 615.25, 0.01);
    EXPECT_NEAR(seen.width, 163.5, 0.01);
    EXPECT_NEAR(seen.height, 38.25, 0.01);
    // The font shrinks with the field: 38.25 / 51 = 0.75, which turns a size of 30 into 22.5 on
    // the surface.
    EXPECT_NEAR(field.style().size * seen.height / field.height(), 22.5, 0.01);

    const engine::DisplayObject& game = *app.gameStage().childAt(0);
    const engine::DisplayObject& overlay = *LayerManager::instance().nativeParent;
    const double resting = game.y();
    for (int i = 0; i < 2; ++i) {
        tap(field);
        // The lower edge rests at 615.25 + 38.25 = 653.5, so reaching 400 takes 253.5. A second
        // tap on the field that is already lifted must leave it there.
        EXPECT_NEAR(field.toStage({0, 51}).y, 400, 0.01) << "tap " << i;
        EXPECT_NEAR(game.y(), resting - 253.5, 0.01);
        EXPECT_NEAR(overlay.y(), resting - 253.5, 0.01);
    }
    name->dispose();
    EXPECT_EQ(game.y(), resting);
}

TEST_F(LayoutStageTextTest, AFieldThatGetsNoFocusLiftsNothing) {
    const auto field = add({100, 800, 218, 51});
    // The field reaches from 100 to 318 with its middle at 209, and this touchable quad covers 200
    // to 220. The touch 5 units from the left edge hits the field itself, yet the covered middle
    // keeps it from getting the focus, and without focus nothing may move.
    LayerManager::instance().gameParent->add<engine::Quad>({200, 800}, 20, 51)->setTouchable(true);
    const double resting = field->toStage({}).y;
    app.touch(engine::TouchPhase::Began, field->toStage({5, 25}));
    app.touch(engine::TouchPhase::Ended, field->toStage({5, 25}));
    pass(kFrame);
    EXPECT_FALSE(field->hasFocus()) << "something lies on its middle";
    EXPECT_EQ(field->toStage({}).y, resting);
}

TEST_F(LayoutStageTextTest, APromptGoesWhileThePlayerTypes) {
    const auto field = add({100, 100, 218, 51});
    // With this set, focusing empties the field and leaving it untyped brings the old text back.
    // Neither step counts as a change by the player, so no event is sent.
    field->setIsFocusInClear(true);
    field->setText("名字");
    field->focus();
    EXPECT_EQ(field->text(), "");
    field->blur();
    EXPECT_EQ(field->text(), "名字");
    EXPECT_TRUE(changes.empty());
    field->focus();
    app.typeText("a");
    app.typeText("b");
    pass(kFrame);
    field->blur();
    EXPECT_EQ(field->text(), "ab");
    // Each event carries the whole text so far, not just the new letter.
    EXPECT_EQ(changes, (std::vector<std::string>{"a", "ab"}));

    // Now focusing keeps "ab", so the player has to delete it, and the emptied field must not fall
    // back to the old prompt.
    field->setIsFocusInClear(false);
    field->focus();
    engine::Keyboard::instance().selectAll();
    engine::Keyboard::instance().press(engine::Keyboard::Key::Delete);
    field->blur();
    EXPECT_EQ(field->text(), "") << "the prompt is gone for good";
}

TEST_F(LayoutStageTextTest, APageGrowsWithTheWindow) {
    auto view = make<LayoutStageWebView>();
    view->setStage(&app.overlayStage());
    view->setViewPort(engine::Rectangle{64, 96, 512, 672});
    EXPECT_EQ(view->webView().width(), 512) << "as many words in a line as on any other window";
    engine::Rectangle seen = view->webView().bounds(&app.overlayStage());
    // The view port is scaled by 0.75 on the overlay, while the page's own width above stays at
    // 512.
    EXPECT_EQ(seen.x, 48);
    EXPECT_EQ(seen.width, 384);
    EXPECT_EQ(seen.height, 504);
}

TEST(FormatHelper, WritesMinutesAndSeconds) {
    struct Case {
        double seconds;
        const char* text;
    };
    for (const Case& c : {Case{59, "00:59"}, Case{60, "01:00"}, Case{3600, "60:00"}, Case{61.9, "01:01"}})
        EXPECT_EQ(FormatHelper::formatTimeBySecondToMinute(c.seconds), c.text);
}

} // namespace
} // namespace client
