/*
 * Fetches the latest fights into a list and replays the one that the player picks. A replay closes
 * the pop-up, hands the record's id to the battle and opens the pop-up again at the end.
 */
#include "client/subsys/skyArena/SkyArenaRecordPanel.h"

#include <vector>

#include "client/components/Say.h"
#include "client/module/SkyArenaModule.h"
#include "client/subsys/fight/BattleRoad.h"

namespace client::skyArena {

namespace {

constexpr engine::Size kSize{605, 690};
constexpr engine::Rectangle kList{26, 96, 552, 512};
constexpr int kRecords = 20;

} // namespace

SkyArenaRecordPanel::SkyArenaRecordPanel()
    : Dialog(kSize, "SKY_RECORDS"), m_list(add<RecordPanel>({}, kList)) {
    m_list->onPlayRecord = whileAlive([this](const RecordData& record) { replay(record); });
}

// A failed answer leaves the list with what it showed before.
void SkyArenaRecordPanel::updateData() {
    SkyArenaModule::instance().GetRecordData(
        0, kRecords, whileAlive([this](const Value& reply) {
            if (!succeeded(reply))
                return;
            // Kept in a variable so that both iterators below come from the same sequence.
            const auto entries = reply["ret"].items();
            m_list->updateData(std::vector<RecordData>(entries.begin(), entries.end()));
        }));
}

// The reopening does not ask the server again: the player finds the list that was there before the
// replay.
void SkyArenaRecordPanel::replay(const RecordData& record) {
    close();
    fight::playBattle({.recordId = record.recid,
                       .entrance = fight::Entrance{.animation = fight::kStartPvp},
                       .options = {.canSkip = true, .resultMode = "pvp"},
                       .ending = {.onDone = whileAlive([this] { open(); })}});
}

} // namespace client::skyArena
