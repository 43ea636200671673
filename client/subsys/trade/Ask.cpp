/*
 * Opens a confirm box and runs onYes when button 0 is pressed.
 */
#include "client/subsys/trade/Ask.h"

#include "client/Game.h"
#include "client/managers/MessageBox.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

void ask(std::string_view words, std::function<void()> onYes, std::string_view title) {
    MessageBox* box = MessageService::instance().Confirm(LanguageHelper::T(title), LanguageHelper::T(words),
                                                         [onYes = std::move(onYes)](int button) {
                                                             if (button == 0)
                                                                 onYes();
                                                         });
    // Does nothing without a box. Otherwise the next change of panel calls autoClick, once, unless
    // the box is gone by then, which is what whileAlive on the box guards against.
    if (box)
        Game::instance().once(Game::kPanelChangedBegin, box->whileAlive([box] { box->autoClick(); }));
}

} // namespace client::trade
