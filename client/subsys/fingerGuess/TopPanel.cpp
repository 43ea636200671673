/*
 * Shows an idle loop and swaps it for a short reaction to each answer. The two reactions are
 * requested in the constructor and come in through callbacks; until both are there, showEffect
 * leaves the idle loop running. A reaction that completes hides itself and brings the loop back.
 */
#include "client/subsys/fingerGuess/TopPanel.h"

#include <string>
#include <string_view>

#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/fingerGuess/FingerGuessData.h"
#include "engine/display/Image.h"

namespace client::fingerGuess {

namespace {

constexpr std::string_view kFolder = "texture/animations/FingerWR";
constexpr std::string_view kEffects[] = {"wrong", "correct"};
constexpr engine::Point kHostFace{150, 112};
constexpr engine::Point kCaptionPos{280, 60};
constexpr engine::Rectangle kInside{6, 6, 588, 238};
constexpr double kEffectSeconds = 1;

} // namespace

TopPanel::TopPanel() {
    add<engine::Image>({}, kPictures["game/pBg"]);
    add<engine::Image>(kCaptionPos, kPictures["game/zi1"]);
    auto window = add<engine::Container>({});
    window->setClip(kInside);
    m_idle = window->add<activity::LoopingEffect>(kHostFace, std::string(kFolder), "general");
    m_idle->setShown(true);
    for (int i = 0; i < 2; ++i) {
        // The index follows kEffects, 0 for wrong and 1 for correct, so showEffect can use its
        // bool to choose.
        AnimationManager::instance().getAnimation(
            kFolder, kEffects[i],
            whileAlive([this, i, window = window.get()](const Ref<AnimationSprite>& sprite) {
                m_effects[i] = sprite;
                sprite->setPosition(kHostFace);
                sprite->setVisible(false);
                sprite->onComplete = whileAlive([this, i] {
                    m_effects[i]->setVisible(false);
                    m_idle->setShown(true);
                });
                window->addChild(sprite);
            }));
    }
}

void TopPanel::showEffect(bool isRight) {
    if (!m_effects[0] || !m_effects[1])
        return;
    m_idle->setShown(false);
    // A reaction takes a second, but the next answer can come after half of that, so the other one
    // may still be playing. If it went on, its completion would show the idle loop over the new
    // reaction.
    m_effects[!isRight]->stop();
    m_effects[!isRight]->setVisible(false);
    m_effects[isRight]->setVisible(true);
    m_effects[isRight]->gotoAndPlay({.seconds = kEffectSeconds});
}

} // namespace client::fingerGuess
