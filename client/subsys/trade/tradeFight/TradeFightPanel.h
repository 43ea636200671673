/*
 * Holds the state of the challenge screen: the header figures, the two bars of which one shows,
 * the tabs with their three logs, and the records those logs share. The header and the records are
 * lent out by reference, so they have to live as long as the open bar and the logs.
 */
#pragma once

#include <array>

#include "client/components/TabRow.h"
#include "client/subsys/trade/controls/KeyedClock.h"
#include "client/subsys/trade/panels/PanelBase.h"
#include "client/subsys/trade/tradeFight/ListItemData.h"
#include "client/subsys/trade/tradeFight/TopCloseBar.h"
#include "client/subsys/trade/tradeFight/TopOpenBar.h"
#include "client/subsys/trade/tradeFight/TradeFightBasePanel.h"
#include "client/subsys/trade/tradeFight/TradeFightData.h"

namespace client::trade::tradeFight {

// Where a guild challenges others, and answers their challenges.
class TradeFightPanel final : public PanelBase {
public:
    TradeFightPanel();

    void hide() override;
    void updateData(const Value& data) override;

private:
    void onDispose() override { hide(); }
    void buildHeader();
    void buildFooter();
    void showSummary(const Value& summary);
    void forgetRecords();
    void showTab();
    void challenge();
    void accept(const Ref<ListItemData>& record);
    void defend(const Ref<ListItemData>& record);
    void addGuildGain(const ListItemData& record);

    TradeFightData m_header;
    Ref<TopOpenBar> m_openBar;
    Ref<TopCloseBar> m_closeBar;
    Ref<TabRow> m_tabs;
    Records m_records;
    // One slot for each tab, empty until that tab is first shown and again after hide().
    std::array<Ref<TradeFightBasePanel>, 3> m_logs;
    Ref<KeyedClock> m_refresh;
    bool m_isRefreshing = false;
};

} // namespace client::trade::tradeFight
