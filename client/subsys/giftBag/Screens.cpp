/*
 * Registers the gift bag's panel under the menu entry that opens it.
 */
#include "client/MenuBtnEnum.h"
#include "client/PanelRegistry.h"
#include "client/subsys/giftBag/GiftBagPanel.h"

namespace client::giftBag {

void registerScreens(PanelRegistry& screens) {
    screens.panel<GiftBagPanel>(MenuBtnEnum::GIFT_BAG);
}

} // namespace client::giftBag
