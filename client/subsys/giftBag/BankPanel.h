#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/subsys/giftBag/IPanel.h"

namespace client::giftBag {

// The bank: one exchange, as often a day as the VIP level allows.
class BankPanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "100005";

    BankPanel();

    void initData() override;

private:
    void show(const Value& offer);
    void exchange();

    Value m_offer; // Null until the server has named it.
    Ref<CardHeadPortrait> m_price;
    Ref<CardHeadPortrait> m_reward;
    Ref<engine::TextField> m_count;
    Ref<engine::TextField> m_diamonds;
};

} // namespace client::giftBag
