/*
 * Maps each `View` to a function that makes its panel, so that the guild screen can build views
 * without knowing their classes. It also names the atlases that the screen needs loaded.
 */
#include "client/subsys/trade/Views.h"

#include <algorithm>

#include "client/components/Pictures.h"
#include "client/subsys/trade/JoinApplyPanel.h"
#include "client/subsys/trade/JoinTradePanel.h"
#include "client/subsys/trade/MemberPanel.h"
#include "client/subsys/trade/MyTradePanel.h"
#include "client/subsys/trade/TradeRankPanel.h"
#include "client/subsys/trade/WeekRankPanel.h"
#include "client/subsys/trade/cityPanel/CityPanel.h"
#include "client/subsys/trade/cityPanel/WaitingPanel.h"
#include "client/subsys/trade/rewardTask/RewardTaskPanel.h"
#include "client/subsys/trade/technology/TechnologyPanel.h"
#include "client/subsys/trade/technology/TradeBankPanel.h"
#include "client/subsys/trade/tradeChallengePanel/TradeChallengePanel.h"
#include "client/subsys/trade/tradeFight/TradeFightPanel.h"

namespace client::trade {

namespace {

// The constraint makes a panel that is no `IPanel` fail to compile, rather than fail in the cast
// in TradePanel.cpp.
template <std::derived_from<IPanel> Panel>
Ref<engine::Container> create() {
    return make<Panel>();
}

struct Row {
    View view;
    Ref<engine::Container> (*create)();
};
// The order is free, as `makeView` searches by `view`.
constexpr Row kViews[] = {
    {View::Hall, create<MyTradePanel>},
    {View::Finder, create<JoinTradePanel>},
    {View::Fight, create<tradeFight::TradeFightPanel>},
    {View::Challenge, create<TradeChallengePanel>},
    {View::RewardTask, create<RewardTaskPanel>},
    {View::City, create<cityPanel::CityPanel>},
    {View::Waiting, create<cityPanel::WaitingPanel>},
    {View::Applications, create<JoinApplyPanel>},
    {View::Members, create<MemberPanel>},
    {View::WeekRanking, create<WeekRankPanel>},
    {View::Technology, create<TechnologyPanel>},
    {View::Bank, create<TradeBankPanel>},
    {View::Ranking, create<TradeRankPanel>},
};
// `Waiting` is 12, so 13 rows are required. This holds only while `Waiting` is the last
// enumerator; a new one belongs before it, with a row above.
static_assert(std::size(kViews) == static_cast<std::size_t>(View::Waiting) + 1);

} // namespace

Ref<engine::Container> makeView(View view) {
    // The result of the search is used unchecked, so each view needs its row.
    return std::ranges::find(kViews, view, &Row::view)->create();
}

Assets assetsOfViews() {
    return atlasFiles({"texture/trade/trade", "texture/trade/war"});
}

} // namespace client::trade
