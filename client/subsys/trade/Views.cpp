#include "client/subsys/trade/Views.h"

#include "client/components/Pictures.h"
#include "client/subsys/trade/JoinApplyPanel.h"
#include "client/subsys/trade/JoinTradePanel.h"
#include "client/subsys/trade/MemberPanel.h"
#include "client/subsys/trade/MyTradePanel.h"
#include "client/subsys/trade/TradeRankPanel.h"
#include "client/subsys/trade/WeekRankPanel.h"
#include "client/subsys/trade/technology/TechnologyPanel.h"
#include "client/subsys/trade/technology/TradeBankPanel.h"

namespace client::trade {

namespace {

template <std::derived_from<IPanel> Panel>
Ref<engine::Container> create() {
    return make<Panel>();
}

struct Row {
    View view;
    Ref<engine::Container> (*create)();
};
constexpr Row kViews[] = {
    {View::Hall, create<MyTradePanel>},           {View::Finder, create<JoinTradePanel>},
    {View::Applications, create<JoinApplyPanel>}, {View::Members, create<MemberPanel>},
    {View::WeekRanking, create<WeekRankPanel>},   {View::Technology, create<TechnologyPanel>},
    {View::Bank, create<TradeBankPanel>},         {View::Ranking, create<TradeRankPanel>},
};

} // namespace

Ref<engine::Container> makeView(View view) {
    for (const Row& row : kViews) {
        if (row.view == view)
            return row.create();
    }
    return nullptr;
}

Assets assetsOfViews() {
    return atlasFiles({"texture/trade/trade"});
}

} // namespace client::trade
