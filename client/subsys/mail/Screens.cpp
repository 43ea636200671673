/*
 * Ties the mail screen to its menu key in the panel registry.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/mail/MailPanel.h"

namespace client::mail {

void registerScreens(PanelRegistry& screens) {
    screens.panel<MailPanel>(MenuBtnEnum::MAIL);
}

} // namespace client::mail
