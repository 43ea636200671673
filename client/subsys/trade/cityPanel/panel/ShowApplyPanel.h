/*
 * Sets the title and the three column heads by language key and fills in two hooks of the base,
 * which does the loading, the scrolling and the reuse of rows.
 */
#pragma once

#include "client/net/RequestInfo.h"
#include "client/subsys/trade/cityPanel/items/IItem.h"
#include "client/subsys/trade/cityPanel/panel/InfoPanelBase.h"

namespace client::trade::cityPanel {

// The guilds that have signed up for a city.
class ShowApplyPanel final : public InfoPanelBase {
public:
    ShowApplyPanel()
        : InfoPanelBase("TRADE_CITY_SIGN_LIST",
                        {"TRADE_CITY_NUMBER", "TRADE_CITY_GUILD", "TRADE_CITY_LEVEL"}) {}

private:
    void getPageData(const Value& subject, RequestInfo::Callback onReply) override;
    Ref<IItem> createItem() override;
};

} // namespace client::trade::cityPanel
