/*
 * Keeps one challenge's row from the server together with a clock for the time left to accept it.
 * When the clock runs out, updateData asks for the item again, and take merges the answer into the
 * row, sets the clock anew and reports what changed. A failed request leaves the row as it was.
 */
#include "client/subsys/trade/tradeFight/ListItemData.h"

#include "client/components/Say.h"
#include "client/module/TradeModule.h"
#include "client/utils/Hooks.h"

namespace client::trade::tradeFight {

namespace {

constexpr std::string_view kClockPrefix = "com.subsys.trade.tradeFight.ListItem-";

} // namespace

// The clock's key is built from id(), which reads m_row, so m_row must be declared before m_clock.
ListItemData::ListItemData(const Value& row)
    : m_row(row.copy()), m_clock(make<KeyedClock>(std::string(kClockPrefix) + id())) {
    m_clock->onTimeOver = whileAlive([this] { updateData(); });
    arm();
}

void ListItemData::updateData() {
    TradeModule::instance().GetTradeFightItem(id(), whileAlive([this](const Value& reply) {
                                                  if (succeeded(reply, {}, Tell::Tip))
                                                      take(reply["item"]);
                                              }));
}

Value ListItemData::toEntry() const {
    Value entry = m_row.copy();
    entry.set("attackLeaveTime", attackLeaveTime());
    return entry;
}

// An id is made of a serial number, the challenged guild and the challenging one, with "_" between them.
std::string ListItemData::attackerTradeId() const {
    // "17_204_93" gives "93"; an id with fewer than two "_" gives an empty string.
    const std::string parts = id();
    const std::size_t first = parts.find('_');
    const std::size_t second = first == std::string::npos ? first : parts.find('_', first + 1);
    return second == std::string::npos ? "" : parts.substr(second + 1);
}

void ListItemData::take(const Value& item) {
    const bool hadGuildGain = donatesToTrade() != 0;
    const bool hadOwnGain = donatesToPlayer() != 0;
    // The row gets the seconds left first, or an item without that field would start the clock
    // from its old value: 300 again after 100 seconds, not 200.
    m_row = toEntry();
    for (const auto& [key, value] : item.entries())
        m_row.set(key, value);
    arm();
    tell(onDataUpdated);
    // A gain is reported only when it turns from 0 to something else, so taking the same item
    // twice reports it once.
    if (!hadGuildGain && donatesToTrade() != 0 && onTradeDonatesGetted)
        onTradeDonatesGetted(*this);
    if (!hadOwnGain && donatesToPlayer() != 0 && onPlayerDonatesGetted)
        onPlayerDonatesGetted(*this);
}

void ListItemData::arm() {
    if (const double seconds = m_row["attackLeaveTime"].toReal(); seconds > 0)
        m_clock->start(seconds);
    else
        m_clock->cancel();
}

} // namespace client::trade::tradeFight
