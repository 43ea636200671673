/*
 * Adds the shop's purchase to the shared count dialog. `updateData` supplies the name and the
 * price of one, `confirm` sends the ware's id with the chosen count, and `onReply` tells the owner
 * through a hook how it went.
 */
#include "client/subsys/shop/ConfirmBuyPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/module/ShopModule.h"
#include "client/net/Codes.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::shop {

namespace {

constexpr std::string_view kPriceChanged = "9030";

} // namespace

ConfirmBuyPanel::ConfirmBuyPanel()
    : CountDialog("LABEL_BUY", kCommon["diamond_icon"], CountChooser::Buttons::TensMustFit) {
    catchUp::news().on(catchUp::kOutdated, whileAlive([this] { close(); })); // A sale may have ended.
}

void ConfirmBuyPanel::updateData(ConfirmBuyData data) {
    m_data = std::move(data);
    offer(LanguageHelper::T2("SHOP_BUY", m_data.name), m_data.goldPoint);
}

void ConfirmBuyPanel::confirm(int count) {
    ShopModule::instance().BuyStore(
        m_data.id, count, crediting("shop", whileAlive([this](const Value& reply) { onReply(reply); })));
}

void ConfirmBuyPanel::onReply(const Value& reply) {
    // The dialog is cancelled whatever the reply says, and before either hook runs.
    cancel();
    if (succeeded(reply, {{Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Tip}})) {
        say::tip("SHOP_BUY_SUCESS");
        // At most one hook follows a reply; a failure other than the changed price calls neither.
        tell(onBought);
    } else if (reply["r"] == kPriceChanged) {
        tell(onPriceChanged);
    }
}

} // namespace client::shop
