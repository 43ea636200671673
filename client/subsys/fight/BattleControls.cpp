/*
 * Builds and updates the round display and the skip and speed buttons of a battle. `start` runs
 * once per battle and must come before `showRound`, as it makes the label on its first run; the
 * label and the speed button are then reused, while the skip button is made anew. The speed itself
 * is kept in the game clock alone, where `isFast` reads it.
 */
#include "client/subsys/fight/BattleControls.h"

#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/managers/TextureManager.h"
#include "client/subsys/fight/FightAssets.h"
#include "engine/app/App.h"

namespace client::fight {

namespace {

constexpr engine::Point kRoundPos{10, 10};
constexpr double kRoundTextX = 80;
constexpr std::string_view kOfAllRounds = "a10"; // "/10": the glyph "a" is a slash.
constexpr engine::Point kSkipPos{545, 5};
constexpr engine::Point kSpeedPos{540, 10};
constexpr double kButtonDelay = 1;

// Any speed but 1 counts as fast.
bool isFast() {
    return engine::App::instance().gameClock().speed() != 1;
}

Ref<engine::Texture> speedPicture() {
    return TextureManager::GetCommonTexture(isFast() ? "speed2" : "speed1");
}

} // namespace

void BattleControls::start(std::function<void()> onSkip, bool showsSpeed) {
    if (!m_roundTxt) {
        // Without the atlas the label is still made, with no pictures, so `showRound` has
        // something to write to.
        const Ref<engine::Atlas> atlas = TextureManager::GetLocalTextureAtlas(kBattleAtlas);
        add<engine::Image>(kRoundPos, atlas ? atlas->texture("round/ground") : nullptr);
        m_roundTxt = add<TextureLabel>(kRoundPos, atlas, "round/");
        m_roundTxt->setName("round");
        m_roundTxt->setIconTexture(atlas ? atlas->texture("round/b") : nullptr);
        m_roundTxt->setTextOffsetX(kRoundTextX);
    }
    showRound(1);
    // The old button holds the callback of the battle before, so it is replaced and not reused.
    removeSkip();
    if (onSkip) {
        m_skipBtn = addLater(kSkipPos, "skip", TextureManager::GetCommonTexture("skip"));
        m_skipBtn->onClick(std::move(onSkip));
    }
    if (showsSpeed && !m_speedBtn) {
        m_speedBtn = addLater(kSpeedPos, "speed", speedPicture());
        m_speedBtn->onClick(whileAlive([this] { switchSpeed(); }));
    }
}

void BattleControls::showRound(int round) {
    // Round 3 becomes "3a10", which the glyphs show as 3/10.
    m_roundTxt->setText(std::to_string(round) + std::string(kOfAllRounds));
}

void BattleControls::removeSkip() {
    // The local reference matters when this runs from the button's own click, as it does on a
    // skip.
    if (const Ref<GameButton> button = std::exchange(m_skipBtn, nullptr))
        button->dispose();
}

// The button exists at once, so callers can set its click handler while it is still hidden. The
// timer gets the button as its owner because the callback holds just a plain pointer to it.
Ref<GameButton> BattleControls::addLater(engine::Point place, std::string name,
                                         Ref<engine::Texture> picture) {
    const Ref<GameButton> button = add<GameButton>(place, std::move(picture));
    button->setName(std::move(name));
    button->setVisible(false);
    later(*button, kButtonDelay, [button = button.get()] { button->setVisible(true); });
    return button;
}

void BattleControls::switchSpeed() {
    // Switches between 1 and 2. The two calls below read the clock again, so picture and tip tell
    // the new state: from 1 it goes to 2, and "speed2" is shown.
    engine::App::instance().gameClock().setSpeed(isFast() ? 1 : 2);
    m_speedBtn->setPicture(engine::ButtonState::Up, speedPicture());
    say::tip(isFast() ? "开启2倍战斗加速!" : "关闭战斗加速!");
}

} // namespace client::fight
