/*
 * Registers FingerGuessPanel with the panel registry under the FINGER_GUESS menu entry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/fingerGuess/FingerGuessPanel.h"

namespace client::fingerGuess {

void registerScreens(PanelRegistry& screens) {
    screens.panel<FingerGuessPanel>(MenuBtnEnum::FINGER_GUESS);
}

} // namespace client::fingerGuess
