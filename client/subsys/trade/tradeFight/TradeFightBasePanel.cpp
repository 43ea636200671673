/*
 * Fills a paged list with one of three challenge logs, using records shared with the other logs. A
 * page's reply first updates the records already known by id; fillRow then gives a row its record,
 * which recordOf makes if there is none yet. m_isLoaded tells whether the log can be redrawn from
 * what it has or must ask again: page 0 sets it and clear drops it.
 */
#include "client/subsys/trade/tradeFight/TradeFightBasePanel.h"

#include <array>
#include <utility>

#include "client/components/PagedList.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/tradeFight/ListItem.h"

namespace client::trade::tradeFight {

namespace {

constexpr engine::Rectangle kArea{24, 338, PagedList::kRowWidth, 496};
// Indexed by Log, so the order must match its enumerators: Defense, Attack, MyState.
constexpr std::array kRequests = {&TradeModule::GetTradeFightDefense, &TradeModule::GetTradeFightAttack,
                                  &TradeModule::GetTradeFightMyState};

} // namespace

TradeFightBasePanel::TradeFightBasePanel(Log log, ITradeFightPanel handlers, Records& records)
    : PanelType(Shape{.area = kArea, .whenEmpty = "TRADE_FIGHT_NO_LOG"}),
      m_log(log),
      m_handlers(std::move(handlers)),
      m_records(records) {}

void TradeFightBasePanel::updateData(const Value&) {
    if (m_isLoaded)
        updateItems(); // Another log may have heard more of a challenge.
    else
        askAnew();
}

// What a cleared log still shows is too old to make records of.
void TradeFightBasePanel::refresh() {
    if (m_isLoaded)
        updateItems();
}

void TradeFightBasePanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    (TradeModule::instance().*kRequests[static_cast<int>(m_log)])(page, pageSize, std::move(onReply));
}

ServerList::Entries TradeFightBasePanel::readPage(const Value& reply, int page) {
    for (const Value& entry : reply["list"].items()) {
        // Only known records are brought up to date here; the others are made from their entry
        // when a row is filled.
        if (const auto known = m_records.find(entry["id"].toText()); known != m_records.end())
            known->second->take(entry);
    }
    m_isLoaded = m_isLoaded || page == 0;
    return PanelType::readPage(reply, page);
}

Ref<engine::DisplayObject> TradeFightBasePanel::createItem(int) {
    auto row = make<ListItem>();
    row->onAccept = m_handlers.onAccept;
    row->onRecord = m_handlers.onRecord;
    return row;
}

void TradeFightBasePanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    auto& row = static_cast<ListItem&>(item);
    // A row that is older than the last refresh shows this entry already, and has heard more of it since.
    row.updateData(recordOf(areRowsOld() ? row.getData().toEntry() : entry));
}

const Ref<ListItemData>& TradeFightBasePanel::recordOf(const Value& entry) {
    // The lookup inserts an empty Ref for a new id, which is filled below. Handlers are set only
    // then, by the log that meets the id first; this serves the other logs too, as the screen
    // gives them all the same behaviour.
    Ref<ListItemData>& record = m_records[entry["id"].toText()];
    if (!record) {
        record = make<ListItemData>(entry);
        record->onDataUpdated = m_handlers.onDataUpdated;
        record->onTradeDonatesGetted = m_handlers.onTradeDonatesGetted;
        record->onPlayerDonatesGetted = m_handlers.onPlayerDonatesGetted;
    }
    return record;
}

} // namespace client::trade::tradeFight
