/*
 * Sets four heads in a row, each above the badge of its office, and fills them with a city's
 * income. The constructor fixes places and badges, while updateData changes only the heads and may
 * be called again for another city. The rank is the index into both the heads and
 * CityData::reward.
 */
#include "client/subsys/trade/cityPanel/control/IncomeBar.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Rectangle kGround{0, 0, 520, 186};
constexpr engine::Rectangle kCaption{0, 6, 520, 32};
constexpr engine::Point kFirstHead{74, 90};
constexpr engine::Point kBadgeFromHead{0, 70};
constexpr double kStep = 124;
constexpr double kHeadScale = 0.85;

} // namespace

IncomeBar::IncomeBar() {
    addGround(*this, kGround, Ground::Hollow);
    addLabel(*this, kCaption, LanguageHelper::T("TRADE_DESC6"), centred(22, ink::kName));
    engine::Point middle = kFirstHead;
    // The middles fall at x 74, 198, 322 and 446. Badge pictures count from 1, ranks from 0.
    for (std::size_t rank = 0; rank < m_heads.size(); ++rank, middle.x += kStep) {
        m_heads[rank] = addHead(*this, middle, kHeadScale);
        addCentred(*this, middle + kBadgeFromHead, kWar["city/offical/" + std::to_string(rank + 1)]);
    }
}

void IncomeBar::updateData(const CityData& city) {
    for (std::size_t rank = 0; rank < m_heads.size(); ++rank) {
        m_heads[rank]->setHead(city.rewardId);
        m_heads[rank]->setBgVisible(true);
        m_heads[rank]->setCount(city.reward[rank]);
    }
}

} // namespace client::trade::cityPanel
