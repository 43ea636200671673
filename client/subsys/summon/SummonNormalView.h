#pragma once

#include <array>

#include "client/subsys/summon/EquipSummonPanel.h"

namespace client::summon {

// The page of the two pools of equipment, each with a free draw now and then.
class SummonNormalView final : public SummonBaseView {
public:
    explicit SummonNormalView(OnDraw onDraw);

    void setPrice(const Value& table);
    const Prices& prices(int pool) const { return m_pools.at(pool - 1).prices; }
    void updateTime(double secondsToFirstPool, double secondsToSecondPool);

protected:
    void onDispose() override;

private:
    struct Pool {
        Prices prices;
        Ref<TimeCountDown> clock;
    };

    void open(int pool);

    std::array<Pool, 2> m_pools;
    Ref<EquipSummonPanel> m_popUp;
    int m_loading = 0;
    bool m_hasTimes = false;
};

} // namespace client::summon
