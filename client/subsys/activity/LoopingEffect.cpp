/*
 * Shows or hides a looping animation, which it requests on the first showing only. setShown()
 * records the wish at once and apply() carries it out when the sprite is there, so a change made
 * during loading still counts.
 */
#include "client/subsys/activity/LoopingEffect.h"

#include <utility>

#include "client/managers/animation/AnimationManager.h"

namespace client::activity {

LoopingEffect::LoopingEffect(std::string folder, std::string symbol)
    : m_folder(std::move(folder)), m_symbol(std::move(symbol)) {
    setTouchable(false);
}

void LoopingEffect::setShown(bool isShown) {
    // Asking for the present state does nothing, so a repeated true does not restart the
    // animation.
    if (std::exchange(m_isShown, isShown) == isShown)
        return;
    if (m_sprite)
        return apply();
    if (std::exchange(m_isAskedFor, true))
        return;
    AnimationManager::instance().getAnimation(m_folder, m_symbol,
                                              whileAlive([this](const Ref<AnimationSprite>& sprite) {
                                                  m_sprite = sprite;
                                                  addChild(sprite);
                                                  apply();
                                              }));
}

void LoopingEffect::apply() {
    if (m_sprite->isDisposed())
        return;
    m_sprite->setVisible(m_isShown);
    if (m_isShown)
        m_sprite->gotoAndPlay({.loops = 0});
    else
        m_sprite->stop();
}

} // namespace client::activity
