#pragma once

#include "client/components/CountDialog.h"

namespace client::shop {

struct ConfirmBuyData {
    std::string id;
    std::string name;
    int goldPoint = 0; // The price of one.
};

// Asks how many of a ware the player wants, and buys them. `onCancel` also follows every purchase, done or
// not.
class ConfirmBuyPanel final : public CountDialog {
public:
    ConfirmBuyPanel();

    void updateData(ConfirmBuyData data);

    std::function<void()> onBought;       // The goods are in the stores.
    std::function<void()> onPriceChanged; // Nothing was bought: what the store shows is out of date.

private:
    void confirm(int count) override;
    void onReply(const Value& reply);

    ConfirmBuyData m_data;
};

} // namespace client::shop
