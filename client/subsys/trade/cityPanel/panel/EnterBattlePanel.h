#pragma once

#include <functional>
#include <string>

#include "client/net/RequestInfo.h"
#include "client/subsys/trade/cityPanel/items/IItem.h"
#include "client/subsys/trade/cityPanel/panel/InfoPanelBase.h"

namespace client::trade::cityPanel {

// Who meets whom in a city's coming battles; the pairing of the player's guild can be entered.
class EnterBattlePanel final : public InfoPanelBase {
public:
    EnterBattlePanel()
        : InfoPanelBase("TRADE_CITY_PAIRINGS",
                        {"TRADE_CITY_MATCH", "TRADE_CITY_SIDES", "TRADE_CITY_ACTION"}) {}

    std::function<void(const std::string& cityId)> onEnter;

private:
    void getPageData(const Value& subject, RequestInfo::Callback onReply) override { onReply(subject); }
    Ref<IItem> createItem() override;
    void onItemBtnTouch(const Value& entry) override { onEnter(entry["id"].toText()); }
};

} // namespace client::trade::cityPanel
