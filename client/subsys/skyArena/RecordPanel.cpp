/*
 * Keeps the records and fills the rows that PagedList asks for, each with the outcome, the text
 * and a replay button.
 */
#include "client/subsys/skyArena/RecordPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/utils/Hooks.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"

namespace client::skyArena {

namespace {

constexpr engine::Rectangle kRow{0, 0, 552, 96};
constexpr engine::Point kOutcomePos{8, 18};
constexpr engine::Rectangle kText{74, 8, 384, 80};
constexpr engine::Point kReplayPos{462, 22};

} // namespace

RecordPanel::RecordPanel(const engine::Rectangle& area) : PagedList({.area = area}) {}

void RecordPanel::updateData(std::vector<RecordData> records) {
    // Stored before showRecords(), since fillItem() reads m_records by index.
    m_records = std::move(records);
    showRecords(static_cast<int>(m_records.size()));
}

void RecordPanel::fillItem(engine::DisplayObject& item, int record) {
    auto& row = static_cast<engine::Container&>(item);
    const RecordData& data = m_records[record];
    // An item may be filled again for another record, so its old contents go first; otherwise they
    // would pile up.
    row.disposeChildren();
    addGround(row, kRow, Ground::Row);
    row.add<engine::Image>(kOutcomePos, kPictures[data.isWin ? "record/1" : "record/0"]);
    addLabel(row, kText, data.dec + "  " + data.time, centred(19))
        ->setFormat(engine::TextField::Format::Markup);
    auto replay = row.add<GameButton>(kReplayPos, kPictures["record/logo"]);
    replay->setName("replay" + std::to_string(record));
    // Captures a copy of the record, so a click still plays the right fight after updateData() has
    // replaced the vector.
    replay->onClick(whileAlive([this, data] { tell(onPlayRecord, data); }));
}

} // namespace client::skyArena
