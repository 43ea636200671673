#pragma once

#include "client/components/Dialog.h"
#include "client/subsys/summon/Clocks.h"
#include "client/subsys/summon/Prices.h"
#include "client/subsys/summon/SummonBaseView.h"

namespace client::summon {

// Asks how often to draw from a pool of equipment.
class EquipSummonPanel final : public Dialog {
public:
    EquipSummonPanel();

    void updateData(int pool, const Prices& prices, double secondsToFreeDraw);
    SummonBaseView::OnDraw onCallback;

private:
    void choose(int count);

    int m_pool = 0;
    Ref<PriceLabel> m_onePrice;
    Ref<PriceLabel> m_tenPrice;
    Ref<TimeCountDown> m_clock;
};

} // namespace client::summon
