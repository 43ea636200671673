/*
 * Builds one page of the chart: a listed id becomes a button if `MapInfo` knows it, and the copy's
 * status and recorded run decide how that button looks and behaves. Runs are read once, while
 * building; the sweep marks can be renewed later through `updateSweepMarks`. Taps go to the
 * owner's callback with the copy's id.
 */
#include "client/subsys/worldMap/WorldMap.h"

#include "client/configs/CopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/subsys/chart/Beckoning.h"
#include "client/subsys/worldMap/Atlases.h"
#include "client/subsys/worldMap/MapInfo.h"

namespace client::worldMap {

namespace {

constexpr engine::Point kTitlePos{117, 6};

// How far the copy's run has come, or else that of its elite twin; negative without a run.
double percentOfRun(const std::string& id) {
    const Value& runs = CopyProgressManager::instance().fileRecord();
    // The copy's own run comes first: with 40 on record for it and 70 for its twin, the result is
    // 40.
    for (const std::string& side : {id, CopyConfigManager::instance().getOtherBattleid(id)}) {
        if (runs[side].isTrue())
            return realOrZero(runs[side]);
    }
    return -1;
}

} // namespace

WorldMap::WorldMap(const chart::OnPlaceTapped& onTapped, int index) : ChartPage("world_map", index) {
    for (const std::string& id : chart::idsOfPage(MapInfo::instance().bigMapList, index)) {
        if (const Ref<BattleConfigInfo> copy = MapInfo::instance().getOneBattles(id)) {
            p_battles.push_back(copy);
            addButton(*copy, onTapped);
        }
    }
    updateSweepMarks();
}

void WorldMap::updateSweepMarks() {
    // The answer may be the id of the elite twin, so the mark only asks whether there is one.
    for (const Ref<WorldMapBtn>& button : btnList)
        button->isOnWipe(!CopyProgressManager::instance().getWipingBattleID(button->p_index).empty());
}

void WorldMap::addButton(const BattleConfigInfo& copy, const chart::OnPlaceTapped& onTapped) {
    auto button = add<WorldMapBtn>(chart::positionOf(copy), kMap[chart::pictureOf(copy)]);
    // Needed before `updateSweepMarks` runs, which looks up the sweep by this id.
    button->p_index = copy.id;
    button->main().setName("copy:" + copy.id);
    button->main().onClick([onTapped, id = copy.id] { onTapped(id); });
    button->setProgress(percentOfRun(copy.id));
    if (copy.copyStatus == CopyStatusEnum::LOCK) {
        button->main().setTouchable(false);
    } else if (copy.copyStatus == CopyStatusEnum::KO) {
        button->setText(numberOfCopy(copy.id));
    } else {
        // Copies neither locked nor beaten shake to draw attention; the stage test skips buttons
        // that are not on display.
        chart::Beckoning::instance().start(button->whileAlive([button = button.get()] {
            if (button->stage())
                button->shake();
        }));
    }
    btnList.push_back(button);
}

void WorldMap::onCreated() {
    add<engine::Image>(kTitlePos, kMap["world_title" + std::to_string(index)])->setTouchable(false);
}

} // namespace client::worldMap
