#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"

namespace client {

// How the player pays with real money; the platform adapter is one.
class PaymentChannel {
public:
    // With an empty order id nothing was paid.
    using OnPaid = std::function<void(const std::string& orderId)>;

    virtual ~PaymentChannel() = default;
    virtual void PayGoods(const std::string& goodsId, double price, OnPaid done) = 0;
    // {"id", "goldPoint", "num" (its price), "givePercent"}, in the order of the shop.
    virtual Value GetNormalGoodsInfoList() = 0;
    // {"id", "num"}
    virtual Value GetMonthCardInfo() = 0;
    virtual Value GetGoldPointMonthCardInfo() = 0;
};

} // namespace client
