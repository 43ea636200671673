#include "client/managers/guide/core/LinePrompts.h"

#include "client/Game.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/utils/LanguageHelper.h"

namespace client::guide {

void LinePrompts::add(std::string_view words, std::string_view screen, When when) {
    m_queue.push_back({words, screen});
    if (when == When::Now)
        show(m_queue.back());
    else
        hide();
}

void LinePrompts::hide() {
    MessageBoxManager& messages = MessageBoxManager::instance();
    for (Prompt& prompt : m_queue) {
        if (prompt.box && messages.isShowing(*prompt.box)) {
            messages.RemoveObject(*prompt.box, {.hasEffect = false, .disposes = true});
            LayerManager::instance().EnableAll();
        }
    }
}

void LinePrompts::showAll() {
    for (Prompt& prompt : m_queue) {
        if (!prompt.box || !MessageBoxManager::instance().isShowing(*prompt.box))
            show(prompt);
    }
}

void LinePrompts::show(Prompt& prompt) {
    auto answer = whileAlive([this, screen = prompt.screen](int button) {
        std::erase_if(m_queue, [screen](const Prompt& queued) { return queued.screen == screen; });
        if (button == 0)
            Game::instance().ChangeMenu(screen);
    });
    prompt.box = MessageService::instance().Confirm(LanguageHelper::T("TIPS"),
                                                    LanguageHelper::T(prompt.words), answer);
}

} // namespace client::guide
