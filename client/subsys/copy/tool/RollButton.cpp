/*
 * Switches the roll button between manual and automatic use. setAuto() blocks taps while rolling
 * is automatic and requests the animated sign the first time it is needed; showSign() then brings
 * the sign in line with m_isAuto.
 */
#include "client/subsys/copy/tool/RollButton.h"

#include "client/managers/animation/AnimationManager.h"
#include "client/subsys/copy/RunScope.h"

namespace client::copy {

namespace {

constexpr std::string_view kSignFolder = "texture/animations/copy/auto";
constexpr engine::Point kSignPos{50, 30};

} // namespace

RollButton::RollButton() : GameButton(kFightAtlas["roll"]) {
    setName("roll");
}

RollButton::~RollButton() = default;

void RollButton::setAuto(bool isAuto) {
    m_isAuto = isAuto;
    setTouchable(!isAuto);
    showSign();
    // The order of the tests matters: turning automatic mode off does not mark the sign as asked
    // for, so the first real use still loads it.
    if (!isAuto || std::exchange(m_isSignAsked, true))
        return;
    AnimationManager::instance().getAnimation(kSignFolder, {},
                                              whileAlive([this](const Ref<AnimationSprite>& sign) {
                                                  m_sign = sign;
                                                  sign->setPosition(kSignPos);
                                                  sign->gotoAndPlay({.loops = 0});
                                                  addChild(sign);
                                                  // Automatic mode may have ended while the sign was
                                                  // loading, so the current state is applied again on
                                                  // arrival.
                                                  showSign();
                                              }));
}

void RollButton::showSign() {
    if (!m_sign)
        return;
    m_sign->setVisible(m_isAuto);
    if (m_isAuto)
        m_sign->resume();
    else
        m_sign->pause();
}

} // namespace client::copy
