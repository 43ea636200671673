#pragma once

#include "client/subsys/summon/Prices.h"
#include "client/subsys/summon/SummonBaseView.h"

namespace client::summon {

// The page on which cards are drawn for diamonds, one or ten.
class SummonPlatinumView final : public SummonBaseView {
public:
    explicit SummonPlatinumView(OnDraw onDraw);

    void setPrice(const Value& table);
    const Prices& prices() const { return m_prices; }

private:
    Prices m_prices;
    Ref<engine::Container> m_buttons;
    Ref<PriceLabel> m_onePrice;
    Ref<PriceLabel> m_tenPrice;
};

} // namespace client::summon
