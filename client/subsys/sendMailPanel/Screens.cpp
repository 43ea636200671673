/*
 * Ties the mail panel's class to the menu id by which `writeTo` fetches it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/sendMailPanel/SendMailPanel.h"

namespace client::sendMailPanel {

void registerScreens(PanelRegistry& screens) {
    screens.panel<SendMailPanel>(MenuBtnEnum::SEND_MAIL_PANEL);
}

} // namespace client::sendMailPanel
