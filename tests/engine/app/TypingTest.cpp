/*
 * Drives text fields through an app without a display, with typed text, half-composed words,
 * touches and the back key. Text goes to the field that has the focus, and a tap moves that focus.
 * The tests watch what becomes of a word still being composed when the player taps elsewhere.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/text/TextInput.h"

namespace {

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Typing, GoesToTheFieldThatWasTapped) {
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::None, .window = {640, 960}, .isTest = true});
    // No field has the focus yet, so this text is dropped and not kept for the field that comes
    // next.
    app.typeText("lost");
    Ref<TextInput> field = app.overlayStage().add<TextInput>({100, 100}, 200, 40);
    app.touch(TouchPhase::Began, {150, 120});
    app.touch(TouchPhase::Ended, {150, 120});
    app.step(0.016);
    ASSERT_TRUE(field->hasFocus());
    app.composeText("ni");
    // Takes the place of the composed "ni", of which nothing stays in the field.
    app.typeText("你");
    EXPECT_EQ(field->text(), "你");
    // The field uses up the back key: it gives up the focus and the app goes on.
    app.keyDown(App::kBackKey);
    EXPECT_FALSE(field->hasFocus());
    EXPECT_FALSE(app.isExiting());
    app.typeText("lost");
    EXPECT_EQ(field->text(), "你");
}

// Else a button would take a text that the player has not seen.
TEST(Typing, ATapBesideAWordThatDoesNotFitOnlyTakesItAway) {
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::None, .window = {640, 960}, .isTest = true});
    const Ref<TextInput> field = app.gameStage().add<TextInput>({100, 100}, 200, 40);
    const Ref<Quad> button = app.gameStage().add<Quad>({100, 300}, 200, 40, kBlack);
    std::vector<std::string> found;
    button->on(event::kTouch, [&](const Event& event) {
        if (event.data<Touch>()->phase == TouchPhase::Ended)
            found.push_back(field->text());
    });
    const auto tapButton = [&](double slip = 0) {
        app.touch(TouchPhase::Began, {150, 320});
        app.touch(TouchPhase::Moved, {150 + slip, 320});
        app.touch(TouchPhase::Ended, {150 + slip, 320});
        app.step(0.1);
    };
    // "破浪" has 2 characters. With the 8 of "hai yang" that makes 10 and does not fit, with "hai"
    // it makes 5 and does.
    field->setMaxChars(6);
    field->setText("破浪");
    field->focus();
    // A slip of 90 ends at 240, still on the button, which reaches from 100 to 300. The full
    // second at the end keeps the rounds from running together as double taps.
    for (double slip : {0, 90}) {
        app.composeText("hai yang");
        tapButton(slip);
        tapButton();
        app.step(1);
    }
    EXPECT_THAT(found, IsEmpty()) << "nor does the second half of a double tap";
    EXPECT_TRUE(field->hasFocus()) << "he types it again";
    app.composeText("hai");
    tapButton();
    EXPECT_THAT(found, ElementsAre("破浪hai"));

    const Ref<TextInput> other = app.gameStage().add<TextInput>({100, 500}, 200, 40);
    field->focus();
    app.composeText("hai yang");
    app.touch(TouchPhase::Began, {150, 520});
    app.touch(TouchPhase::Ended, {150, 520});
    app.step(0.1);
    EXPECT_TRUE(other->hasFocus()) << "what he types next is meant for this one";
}

} // namespace
