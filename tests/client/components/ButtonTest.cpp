/*
 * Checks how buttons and tick boxes respond to a finger: when a press counts, what it looks like,
 * and what happens if the button is disabled or disposed of meanwhile. The tests send touch phases
 * through the app and then read the button's width, which shows its state, or the count in taps.
 * ButtonSprite drops a press that strays too far, whereas CheckBox_SL takes it wherever it ends.
 */
#include "client/components/ButtonSprite.h"
#include "client/components/CheckBox_SL.h"
#include "client/components/ImageButton.h"
#include "client/managers/sound/SoundManager.h"
#include "engine/display/Quad.h"
#include "tests/support/GameTest.h"

namespace client {
namespace {

using engine::Point;
using engine::TouchPhase;

struct ButtonTest : GameTest {
    void finger(TouchPhase phase, Point at) {
        app.touch(phase, at);
        // Lets a frame go by after each phase, so that the button has reacted before the test
        // looks.
        pass(kFrame);
    }
    static Ref<engine::Texture> texture(int width) {
        return engine::Texture::fromBitmap(
            {.width = width, .height = 20, .pixels = std::vector<std::uint8_t>(4 * width * 20, 255)});
    }
    int taps = 0;
};

TEST_F(ButtonTest, AStrayingFingerGivesUpAPress) {
    auto button = app.gameStage().add<ButtonSprite>({100, 100});
    button->addChildToContent(make<engine::Quad>(100, 100));
    button->on(engine::event::kTriggered, [this] { ++taps; });
    struct Case {
        double farthest;
        int taps;
    };
    // The button reaches from 100 to 200. A finger 40 beyond its edge may come back and still tap;
    // after 60 the press is lost, even though the finger is lifted inside.
    for (const Case& c : {Case{200 + 40, 1}, Case{200 + 60, 0}}) {
        taps = 0;
        finger(TouchPhase::Began, {150, 150});
        EXPECT_LT(button->width(), 100);
        finger(TouchPhase::Moved, {c.farthest, 150});
        finger(TouchPhase::Moved, {150, 150});
        finger(TouchPhase::Ended, {150, 150});
        EXPECT_EQ(taps, c.taps) << c.farthest;
        EXPECT_EQ(button->width(), 100);
    }
    taps = 0;
    finger(TouchPhase::Began, {150, 150});
    // Disabling it in mid-press lets it spring back at once, and neither lifting the finger nor a
    // new tap counts.
    button->setEnabled(false);
    EXPECT_EQ(button->width(), 100);
    finger(TouchPhase::Ended, {150, 150});
    tap(*button);
    EXPECT_EQ(taps, 0);
}

TEST_F(ButtonTest, ClicksBeforeItsHandlerRuns) {
    openGame();
    auto button = app.gameStage().add<GameButton>({100, 100}, texture(50));
    std::size_t sounds = 0;
    button->onClick([&] {
        // Counted inside the handler, so the click must have begun before the handler disposes of
        // the button.
        std::vector<Ref<SoundHandle>> handles;
        SoundManager::instance().getAllSoundHandles(handles);
        sounds = handles.size();
        button->dispose();
    });
    tap(*button);
    EXPECT_EQ(sounds, 1);
}

TEST_F(ButtonTest, ShowsThatItCantBeTouched) {
    auto button = app.gameStage().add<ImageButton>({}, texture(50), nullptr, texture(30));
    // The icon is centred: (50 - 30) / 2 = 10.
    EXPECT_EQ(button->childAt(button->childCount() - 1)->x(), 10);
    button->setTouchable(false);
    // With no texture for the disabled state it keeps its usual one; a texture set later shows at
    // once.
    EXPECT_EQ(button->width(), 50);
    button->setDisabledTexture(texture(40));
    EXPECT_EQ(button->width(), 40);
    button->setTouchable(true);
    EXPECT_EQ(button->width(), 50);
}

TEST_F(ButtonTest, ABoxIsTickedWhereverTheFingerIsLifted) {
    openGame();
    auto box = app.gameStage().add<CheckBox_SL>({100, 100});
    box->onChanged = [this](CheckBox_SL&, bool) { ++taps; };
    finger(TouchPhase::Began, {110, 112});
    finger(TouchPhase::Moved, {400, 400});
    finger(TouchPhase::Ended, {400, 400});
    EXPECT_TRUE(box->selected());
    // The box is ticked already, yet onChanged is called again: one call came from the finger, the
    // second comes from here.
    box->setSelected(true);
    EXPECT_EQ(taps, 2);
    tap(*box);
    EXPECT_FALSE(box->selected());
}

} // namespace
} // namespace client
