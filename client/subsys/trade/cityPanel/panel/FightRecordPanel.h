#pragma once

#include "client/net/RequestInfo.h"
#include "client/subsys/trade/cityPanel/items/IItem.h"
#include "client/subsys/trade/cityPanel/panel/InfoPanelBase.h"

namespace client::trade::cityPanel {

// The battles that were fought for a city, each with its replay.
class FightRecordPanel final : public InfoPanelBase {
public:
    FightRecordPanel()
        : InfoPanelBase("TRADE_CITY_RECORDS",
                        {"TRADE_CITY_MATCH", "TRADE_CITY_SIDES", "TRADE_FIGHT_REPLAY"}) {}

private:
    void getPageData(const Value& subject, RequestInfo::Callback onReply) override;
    Ref<IItem> createItem() override;
    void onItemBtnTouch(const Value& entry) override;
};

} // namespace client::trade::cityPanel
