/*
 * Sells for real money through `channel`, and answers the list and `vipExp` queries on the spot in
 * the form of a server reply. A purchase runs from PayGoods to SS_CORDERID, whose reply is what
 * reaches the caller.
 */
#include "client/module/ShopModule.h"

#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/utils/LanguageHelper.h"

namespace client {

void ShopModule::GetRechangedGoldPoint(const OnReply& done) {
    done(Value::object({{"r", Codes::DONE}, {"v", UserInfoManager::s_user()->vipExp}}));
}

void ShopModule::GetGoodsList(int, int, const OnReply& done) {
    Value list = Value::list();
    Value offers = channel ? channel->GetNormalGoodsInfoList() : Value();
    for (const Value& offer : offers.items()) {
        // "sort" is read before the append, so the offers get 0, 1, 2 in the channel's order.
        list.append(Value::object({{"id", offer["id"]},
                                   {"isRecommend", true},
                                   {"goldPoint", offer["goldPoint"]},
                                   {"price", offer["num"]},
                                   {"givePercent", offer["givePercent"]},
                                   {"sort", static_cast<int>(list.size())}}));
    }
    // One page, whatever was asked for.
    done(Value::object({{"r", Codes::DONE}, {"list", list}, {"itemcount", 1}}));
}

// `done` runs only after a paid order; without a channel, or with an empty order id, it is not
// called.
void ShopModule::BuyGoods(std::string_view goodsId, double price, OnReply done) {
    if (!channel) {
        MessageService::instance().TipMessage(LanguageHelper::T("BASE_PLA_MONTHCARD"));
        return;
    }
    channel->PayGoods(std::string(goodsId), price, [done = std::move(done)](const std::string& orderId) {
        if (!orderId.empty())
            sendCommand("SS_CORDERID", {orderId}, done);
    });
}

void ShopModule::BuyMonthCard(OnReply done) {
    // Without a channel the card is a default Value, but BuyGoods then shows its tip and returns
    // before using id or price.
    Value card = channel ? channel->GetMonthCardInfo() : Value();
    BuyGoods(card["id"].toText(), card["num"].toReal(), std::move(done));
}

void ShopModule::BuyGoldPointMonthCard(OnReply done) {
    Value card = channel ? channel->GetGoldPointMonthCardInfo() : Value();
    BuyGoods(card["id"].toText(), card["num"].toReal(), std::move(done));
}

} // namespace client
