/*
 * Shows a looping animation while lit, and asks AnimationManager for it only once.
 */
#include "client/subsys/title/LoopingLight.h"

#include "client/managers/animation/AnimationManager.h"

namespace client::title {

// Only views are kept, so the text behind folder and symbol must outlive the light.
LoopingLight::LoopingLight(std::string_view folder, std::string_view symbol)
    : m_folder(folder), m_symbol(symbol) {
    setName(std::string(symbol));
    setTouchable(false);
    setVisible(false);
}

void LoopingLight::setLit(bool isLit) {
    setVisible(isLit);
    if (isLit && !std::exchange(m_isAskedFor, true))
        AnimationManager::instance().addAnimationSprite(*this, {.autoControledLoop = true}, m_folder,
                                                        m_symbol);
}

} // namespace client::title
