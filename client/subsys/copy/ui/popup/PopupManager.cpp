/*
 * Closes whatever dungeon pop-ups are registered as open, answering questions automatically and
 * removing other boxes without an effect.
 */
#include "client/subsys/copy/ui/popup/PopupManager.h"

#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "engine/base/Run.h"

namespace client::copy {

PopupManager& PopupManager::instance() {
    return engine::service<PopupManager>();
}

void PopupManager::closeAll() {
    // Takes the list out first, because closing a box may lead to removeBox(), which would
    // otherwise erase from the list during the loop.
    for (const Ref<engine::DisplayObject>& box : std::exchange(m_boxContainer, {})) {
        if (auto* question = dynamic_cast<MessageBox*>(box.get()))
            question->autoClick(); // This makes the other layers touchable again.
        else
            MessageBoxManager::instance().RemoveObject(*box, {.hasEffect = false});
    }
}

} // namespace client::copy
