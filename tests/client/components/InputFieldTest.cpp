/*
 * Checks that a focused input field lifts the game above the keyboard, which events typing and
 * Enter cause, how a web page is scaled, and how seconds are written. The fixture opens the game
 * on a surface of 480 x 800, where one design unit is 0.75 pixels. Fields are added to the game's
 * layer and used through taps and the keyboard.
 */
#include "client/components/InputField.h"

#include "client/components/LayoutStageWebView.h"
#include "client/managers/LayerManager.h"
#include "client/utils/FormatHelper.h"
#include "engine/display/Stage.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

struct InputFieldTest : GameTest {
    InputFieldTest() : GameTest({480, 800}) { openGame(); }

    Ref<InputField> add(engine::Point place, const InputField::Form& form) {
        return LayerManager::instance().gameParent->add<InputField>(place, form);
    }
};

TEST_F(InputFieldTest, LiftsBothScenesAboveTheKeyboard) {
    const auto field = add({211, 767}, {.size = {218, 51}, .kind = InputField::Kind::Bare});
    const engine::DisplayObject& game = *app.gameStage().childAt(0);
    const engine::DisplayObject& overlay = *LayerManager::instance().nativeParent;
    const double resting = game.y();
    for (int i = 0; i < 2; ++i) {
        tap(*field);
        // The field's lower edge rests at (767 + 51) * 0.75 + 40 = 653.5 and has to end at 400,
        // half the surface, which makes a lift of 253.5. The second tap must not add another.
        EXPECT_NEAR(field->toStage({0, 51}).y, 400, 0.01) << "tap " << i;
        EXPECT_NEAR(game.y(), resting - 253.5, 0.01);
        EXPECT_NEAR(overlay.y(), resting - 253.5, 0.01);
    }
    field->dispose();
    // Closing the field while it is being edited has to bring the scene down again.
    EXPECT_EQ(game.y(), resting);
}

TEST_F(InputFieldTest, TellsWhatThePlayerDoes) {
    const auto field = add({100, 100}, {.size = {218, 51}});
    std::string heard;
    field->onTyped = [&] { heard += field->text() + ' '; };
    // Text set by code isn't reported: the first entry heard is "ab", after the typed letter.
    field->setText("a");
    tap(*field);
    app.typeText("b");
    engine::Keyboard::instance().press(engine::Keyboard::Key::Enter);
    EXPECT_FALSE(field->input().hasFocus());

    // Without this handler Enter takes the focus away; with it, Enter is handed to the handler and
    // the field keeps the focus.
    field->onEnter = [&] { heard += "enter"; };
    tap(*field);
    engine::Keyboard::instance().press(engine::Keyboard::Key::Enter);
    EXPECT_TRUE(field->input().hasFocus());
    EXPECT_EQ(heard, "ab enter");
}

TEST_F(InputFieldTest, APageGrowsWithTheWindow) {
    auto view = make<LayoutStageWebView>();
    view->setStage(&app.overlayStage());
    view->setViewPort(engine::Rectangle{64, 96, 512, 672});
    EXPECT_EQ(view->webView().width(), 512) << "as many words in a line as on any other window";
    engine::Rectangle seen = view->webView().bounds(&app.overlayStage());
    // The page keeps its 512 units for line breaks and is scaled as a whole: 64 * 0.75 = 48, 512 *
    // 0.75 = 384 and 672 * 0.75 = 504.
    EXPECT_EQ(seen.x, 48);
    EXPECT_EQ(seen.width, 384);
    EXPECT_EQ(seen.height, 504);
}

TEST(FormatHelper, WritesMinutesAndSeconds) {
    struct Case {
        double seconds;
        const char* text;
    };
    // Fractions are cut off, so 61.9 is 01:01, and minutes run on past 59 instead of turning into
    // hours.
    for (const Case& c : {Case{59, "00:59"}, Case{60, "01:00"}, Case{3600, "60:00"}, Case{61.9, "01:01"}})
        EXPECT_EQ(FormatHelper::formatTimeBySecondToMinute(c.seconds), c.text);
}

} // namespace
} // namespace client
