#include "client/components/LayoutStageText.h"

#include "client/components/InputField.h"
#include "client/components/LayoutStageWebView.h"
#include "client/managers/LayerManager.h"
#include "client/utils/FormatHelper.h"
#include "engine/display/Stage.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

struct LayoutStageTextTest : GameTest {
    LayoutStageTextTest() : GameTest({480, 800}) {
        openGame();
        field->setViewPort({211, 767, 218, 51});
        field->setStage(&app.overlayStage());
        field->on(LayoutTextEvent::INPUT_TEXTCHANGE,
                  [this](engine::Event& event) { changes.push_back(*event.data<std::string>()); });
    }
    double y() const { return field->input().toStage({}).y; }

    Ref<LayoutStageText> field = make<LayoutStageText>();
    std::vector<std::string> changes;
};

TEST_F(LayoutStageTextTest, LiftsBothScenesAboveTheKeyboard) {
    EXPECT_EQ(field->input().x(), 158.25);
    EXPECT_EQ(y(), 615.25);
    EXPECT_EQ(field->input().width(), 163.5);
    engine::DisplayObject& game = *app.gameStage().childAt(0);
    double resting = game.y();
    for (int i = 0; i < 2; ++i) {
        tap(field->input());
        EXPECT_NEAR(y() + 38.25, 400, 0.01) << "tap " << i;
        EXPECT_NEAR(game.y(), resting - 253.5, 0.01);
    }
    field->dispose();
    EXPECT_EQ(game.y(), resting);
}

TEST_F(LayoutStageTextTest, AnInputFieldIsTypedIntoWhereItIsDrawn) {
    auto box =
        LayerManager::instance().gameParent->add<InputField>({200, 400}, InputField::Form{.size = {300, 50}});
    pass(0.1);
    ASSERT_TRUE(box->input().stage());
    const engine::Point drawn = box->toStage({150, 25});
    const engine::Point typed = box->input().toStage({box->input().width() / 2, box->input().height() / 2});
    EXPECT_NEAR(typed.x, drawn.x, 1);
    EXPECT_NEAR(typed.y, drawn.y, 1);
}

TEST_F(LayoutStageTextTest, APromptGoesWhileThePlayerTypes) {
    field->setIsFocusInClear(true);
    field->setText("名字");
    field->input().focus();
    EXPECT_EQ(field->text(), "");
    field->input().blur();
    EXPECT_EQ(field->text(), "名字");
    EXPECT_TRUE(changes.empty());
    field->input().focus();
    app.typeText("a");
    app.typeText("b");
    pass(kFrame);
    field->input().blur();
    EXPECT_EQ(field->text(), "ab");
    EXPECT_EQ(changes, (std::vector<std::string>{"a", "ab"}));
}

TEST_F(LayoutStageTextTest, APageGrowsWithTheWindow) {
    auto view = make<LayoutStageWebView>();
    view->setStage(&app.overlayStage());
    view->setViewPort(engine::Rectangle{64, 96, 512, 672});
    EXPECT_EQ(view->webView().width(), 512) << "as many words in a line as on any other window";
    engine::Rectangle seen = view->webView().bounds(&app.overlayStage());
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
