#include "client/subsys/trade/tradeFight/TradeFightBasePanel.h"

#include <array>
#include <utility>

#include "client/components/PagedList.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/tradeFight/ListItem.h"

namespace client::trade::tradeFight {

namespace {

constexpr engine::Rectangle kArea{24, 338, PagedList::kRowWidth, 496};
constexpr std::array kRequests = {&TradeModule::GetTradeFightDefense, &TradeModule::GetTradeFightAttack,
                                  &TradeModule::GetTradeFightMyState};

} // namespace

TradeFightBasePanel::TradeFightBasePanel(Log log, ITradeFightPanel handlers)
    : PanelType(Shape{.area = kArea, .whenEmpty = "TRADE_FIGHT_NO_LOG"}),
      m_log(log),
      m_handlers(std::move(handlers)) {}

void TradeFightBasePanel::updateData(const Value& data) {
    if (!m_isLoaded)
        PanelType::updateData(data);
}

void TradeFightBasePanel::clear() {
    m_isLoaded = false;
    for (const auto& [id, record] : std::exchange(m_records, {}))
        record->dispose();
}

void TradeFightBasePanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    (TradeModule::instance().*kRequests[static_cast<int>(m_log)])(page, pageSize, std::move(onReply));
}

ServerList::Entries TradeFightBasePanel::readPage(const Value& reply, int page) {
    if (page == 0)
        clear();
    m_isLoaded = true;
    for (const Value& entry : reply["list"].items())
        recordOf(entry);
    return PanelType::readPage(reply, page);
}

Ref<engine::DisplayObject> TradeFightBasePanel::createItem(int) {
    auto row = make<ListItem>();
    row->onAccept = m_handlers.onAccept;
    row->onRecord = m_handlers.onRecord;
    return row;
}

void TradeFightBasePanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    static_cast<ListItem&>(item).updateData(recordOf(entry));
}

void TradeFightBasePanel::onDispose() {
    clear();
    PanelType::onDispose();
}

const Ref<ListItemData>& TradeFightBasePanel::recordOf(const Value& entry) {
    Ref<ListItemData>& record = m_records[entry["id"].toText()];
    if (!record) {
        record = make<ListItemData>(entry);
        record->onTradeDonatesGetted = m_handlers.onTradeDonatesGetted;
        record->onPlayerDonatesGetted = m_handlers.onPlayerDonatesGetted;
    }
    return record;
}

} // namespace client::trade::tradeFight
