#pragma once

#include "client/subsys/trade/controls/RankBadge.h"
#include "client/subsys/trade/members/BaseItem.h"

namespace client::trade {

// A member behind the place of this week.
class WeekRankItem final : public BaseItem {
public:
    WeekRankItem() : BaseItem(kHeadLeft), m_rank(add<RankBadge>({kHeadLeft / 2 + 2, kHeight / 2})) {}

    void updateData(const Value& entry) override {
        BaseItem::updateData(entry);
        m_rank->setRank(getData().rank);
    }

private:
    static constexpr double kHeadLeft = 80;

    Ref<RankBadge> m_rank;
};

} // namespace client::trade
