/*
 * Opens a message box with three buttons after a defeat, and switches the menu according to the
 * button chosen.
 */
#include "client/subsys/fight/LossAdvice.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/managers/MessageService.h"
#include "client/utils/LanguageHelper.h"

namespace client::fight {

void adviseAfterLoss() {
    auto answer = [](int button) {
        // Buttons count from 0 in the order of the labels below: 0 upgrades, 1 opens the
        // formation, and 2 changes nothing.
        if (button < 2)
            Game::instance().ChangeMenu(button == 0 ? MenuBtnEnum::UPGRADE : MenuBtnEnum::FORMATION);
    };
    MessageService::instance().Confirm(LanguageHelper::T("TIPS"),
                                       LanguageHelper::T("FIGHT_NOT_COOL_FORAMATE"), answer,
                                       {LanguageHelper::T("LABEL_UPGRADE"),
                                        LanguageHelper::T("LABEL_FORMATE"), LanguageHelper::T("LABEL_NO")});
}

} // namespace client::fight
