/*
 * Shows the trade hall's note above a scrolling map of the cities. `updateData` ignores its
 * argument: the map refreshes itself and the note's text comes from `HallMemory`, so the memory
 * must be current before this runs.
 */
#include "client/subsys/trade/cityPanel/CityPanel.h"

#include "client/managers/NotificationManager.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/trade/HallMemory.h"
#include "client/subsys/trade/controls/Parts.h"
#include "client/subsys/trade/events/TradeEvent.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kNotePos{10, 176};
constexpr engine::Point kMapPos{24, 238};

} // namespace

CityPanel::CityPanel() {
    // Has to be set per panel, since it names the event this view depends on.
    p_updateDataEventHash = {TradeEvent::CHANGE_JOB};
    addBanner(*this, "TRADE_CITY_TITLE");
    m_note = add<NotePanel>(kNotePos);
    m_map = add<ScrollCity>(kMapPos);
}

void CityPanel::show(const Value& data) {
    PanelBase::show(data);
    NotificationManager::instance().setNoticeObject(MessageBCEnum::NO_UNIONS_CITY, {});
}

void CityPanel::updateData(const Value&) {
    m_map->updateData();
    m_note->AlterNote(HallMemory::instance().note);
}

} // namespace client::trade::cityPanel
