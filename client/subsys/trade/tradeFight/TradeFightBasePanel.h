#pragma once

#include <map>
#include <string>

#include "client/net/RequestInfo.h"
#include "client/subsys/trade/panels/PanelType.h"
#include "client/subsys/trade/tradeFight/ListItemData.h"

namespace client::trade::tradeFight {

// What a log tells the challenge screen.
struct ITradeFightPanel {
    std::function<void()> onDataUpdated;
    ListItemData::Report onAccept;
    ListItemData::Report onRecord;
    ListItemData::Report onTradeDonatesGetted;
    ListItemData::Report onPlayerDonatesGetted;
};

// The challenges of all logs by id: one may stand in several, and has one clock and one gain.
using Records = std::map<std::string, Ref<ListItemData>>;

// A log of challenges. It keeps its pages until it is cleared.
class TradeFightBasePanel final : public PanelType {
public:
    enum class Log { Defense, Attack, MyState };

    TradeFightBasePanel(Log log, ITradeFightPanel handlers, Records& records);

    void updateData(const Value& data) override;
    void clear() { m_isLoaded = false; }
    void refresh(); // A challenge has changed.

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Entries readPage(const Value& reply, int page) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    const Ref<ListItemData>& recordOf(const Value& entry);

    Log m_log;
    ITradeFightPanel m_handlers;
    Records& m_records; // The screen's.
    bool m_isLoaded = false;
};

} // namespace client::trade::tradeFight
