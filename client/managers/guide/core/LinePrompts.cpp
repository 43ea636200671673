/*
 * Queues questions and keeps their boxes in step with the moment: look() opens a box for each
 * waiting prompt when the moment is good and removes the open ones when it is not. A prompt stays
 * queued until it is answered, so look() can be called at any time and as often as needed.
 */
#include "client/managers/guide/core/LinePrompts.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/utils/LanguageHelper.h"

namespace client::guide {

namespace {

// A "yes" leaves the screen.
bool isGoodMoment() {
    return Game::instance().getCurrentPanelType() != MenuBtnEnum::FIGHT && !fight::isBattleUnderWay() &&
           !steps().isStrongLineOpen();
}

} // namespace

void LinePrompts::add(std::string_view words, std::string_view screen) {
    m_queue.push_back({words, screen});
}

void LinePrompts::look() {
    const bool isGood = isGoodMoment();
    for (Prompt& prompt : m_queue) {
        // A box that was put away stays in the prompt but no longer counts as shown, so the next
        // good moment makes a new one.
        const bool isShown = prompt.box && MessageBoxManager::instance().isShowing(*prompt.box);
        if (isGood && !isShown)
            show(prompt);
        else if (!isGood && isShown)
            hide(prompt);
    }
}

void LinePrompts::hide(const Prompt& prompt) {
    MessageBoxManager::instance().RemoveObject(*prompt.box, {.hasEffect = false, .disposes = true});
    LayerManager::instance().EnableAll();
}

void LinePrompts::show(Prompt& prompt) {
    // The texts are captured by value because the answer erases the prompt they came from.
    auto answer = whileAlive([this, words = prompt.words, screen = prompt.screen](int button) {
        // Both answers end the prompt. It goes before the menu changes, since a look() on the new
        // screen would otherwise ask again.
        std::erase_if(m_queue, [words](const Prompt& queued) { return queued.words == words; });
        if (button == 0)
            Game::instance().ChangeMenu(screen);
    });
    prompt.box = MessageService::instance().Confirm(LanguageHelper::T("TIPS"),
                                                    LanguageHelper::T(prompt.words), answer);
}

} // namespace client::guide
