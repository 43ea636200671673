#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/text/TextInput.h"

namespace {

using namespace engine;

TEST(Typing, GoesToTheFieldThatWasTapped) {
    engine::Run run;
    App& app = run.create<App>(
        AppOptions{.display = AppOptions::Display::None, .window = {640, 960}, .isTest = true});
    app.typeText("lost");
    Ref<TextInput> field = app.overlayStage().add<TextInput>({100, 100}, 200, 40);
    app.touch(TouchPhase::Began, {150, 120});
    app.touch(TouchPhase::Ended, {150, 120});
    app.step(0.016);
    ASSERT_TRUE(field->hasFocus());
    app.composeText("ni");
    app.typeText("你");
    EXPECT_EQ(field->text(), "你");
    app.keyDown(App::kBackKey);
    EXPECT_FALSE(field->hasFocus());
    EXPECT_FALSE(app.isExiting());
    app.typeText("lost");
    EXPECT_EQ(field->text(), "你");
}

} // namespace
