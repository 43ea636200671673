/*
 * Keeps two images in one place and shows the one that fits m_selected. Taps and callers both go
 * through setSelected, which changes the images before it tells onChanged.
 */
#include "client/components/CheckBox_SL.h"

#include "client/managers/TextureManager.h"
#include "client/tools/ActiveEffectTool.h"
#include "client/utils/Hooks.h"

namespace client {

namespace {

constexpr engine::Point kUnselectedPlace{0, 4};

} // namespace

CheckBox_SL::CheckBox_SL()
    : m_selectedImage(add<engine::Image>({}, TextureManager::GetGlobalTexture("checkBox_select_up"))),
      m_unselectedImage(
          add<engine::Image>(kUnselectedPlace, TextureManager::GetGlobalTexture("checkBox_default_up"))) {
    ActiveEffectTool::RegisterFingerClick(
        *this, [this](const engine::Touch&, engine::DisplayObject&) { setSelected(!m_selected); });
    // Hides the ticked image; onChanged is still empty, so nobody hears of it.
    setSelected(false);
}

void CheckBox_SL::setSelected(bool selected) {
    m_selected = selected;
    m_selectedImage->setVisible(selected);
    m_unselectedImage->setVisible(!selected);
    tell(onChanged, *this, selected);
}

void CheckBox_SL::onDispose() {
    // The registered handler captures this box, so it is taken back on disposal.
    ActiveEffectTool::UnregisterFingerClick(*this);
    onChanged = nullptr;
}

} // namespace client
