/*
 * Draws one break as a button with a text and, for values 1 to 5, a light that is loaded on
 * request, and draws the ring that marks a place. setState() requests the light and showLight()
 * swaps it in when it arrives, so the previous light stays until then. Both classes pause their
 * animation while they are off the stage.
 */
#include "client/subsys/upgrade/BreakPoint.h"

#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/upgrade/Controls.h"
#include "engine/display/Image.h"

namespace client::upgrade {

namespace {

constexpr double kGlyphGap = -5;
constexpr double kPulseSeconds = 1;
constexpr double kPulseScale = 1.5;

} // namespace

BreakPoint::BreakPoint() {
    m_point = add<GameButton>({}, kUpgrade["break_points/0"]);
    m_text = add<TextureTextField>({}, kUpgrade.atlas(), "font3/", "", kGlyphGap);
    m_text->setWidth(2 * kMiddle.x);
    m_text->setHeight(2 * kMiddle.y);
    m_text->setTouchable(false);
    on(engine::event::kAddedToStage, [this] {
        if (m_animSprite)
            m_animSprite->resume();
    });
    on(engine::event::kRemovedFromStage, [this] {
        if (m_animSprite)
            m_animSprite->pause();
    });
}

void BreakPoint::setState(int value) {
    if (std::exchange(m_state, value) == value)
        return;
    // Counted up for plain states too. If a point goes from 3 to 0 before the light for 3 arrives,
    // that light carries an older number and is disposed of.
    const int wish = ++m_wish;
    if (value < 1 || value > kBest) {
        m_text->setText("");
        showLight(nullptr);
        return;
    }
    m_text->setText("+" + std::to_string(value));
    AnimationManager::instance().getAnimation(
        "texture/animations/upgrade/break_point/color" + std::to_string(value), "",
        whileAlive([this, wish](const Ref<AnimationSprite>& light) {
            if (wish == m_wish)
                showLight(light);
            else
                light->dispose();
        }));
}

void BreakPoint::showLight(const Ref<AnimationSprite>& light) {
    if (const Ref<AnimationSprite> old = std::exchange(m_animSprite, light))
        old->dispose();
    if (!light)
        return;
    light->setPosition(kMiddle);
    // Placed at the text's index, the light lies above the button and below the text.
    addChild(light, indexOf(*m_text));
    light->gotoAndPlay({.loops = 0});
}

BreakHintPoint::BreakHintPoint() {
    // The ring is laid over the point to be touched, so it must let touches through.
    setTouchable(false);
    const Ref<engine::Image> ring = add<engine::Image>({}, kUpgrade["break_points/light"]);
    ring->setPivotToCenter();
    const Ref<engine::Tween> pulse =
        gameClock().tween(*ring, {.seconds = kPulseSeconds, .runs = 0},
                          {{engine::Property::Scale, kPulseScale}, {engine::Property::Alpha, 0}});
    // The ring isn't on the stage yet, so the pulse waits for the event.
    pulse->pause();
    on(engine::event::kAddedToStage, [pulse] { pulse->resume(); });
    on(engine::event::kRemovedFromStage, [pulse] { pulse->pause(); });
}

} // namespace client::upgrade
