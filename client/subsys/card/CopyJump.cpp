/*
 * Decides where a tap on a copy leads. jumpToCopy goes through the checks in turn, from an unknown
 * id and a lock to the level and what hindrance finds, and the first obstacle ends the jump. After
 * that, a copy with an entry in fileRecord opens the fight, and another one opens the world map
 * scrolled to it.
 */
#include "client/subsys/card/CopyJump.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/worldMap/Sweeps.h"

namespace client::card {

namespace {

// The language key of what keeps the player out of an open copy; empty when nothing does.
std::string_view hindrance(const BattleConfigInfo& copy) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    if (!copy.isNormal() && !progress.isEliteOpen(copy.id))
        return "该精英副本未开启！";
    const std::string twin = CopyConfigManager::instance().getOtherBattleid(copy.id);
    // Just the twin's record is a hindrance. The copy's own record is left to jumpToCopy, which
    // then goes on to the fight.
    if (progress.fileRecord()[twin].isTrue())
        return copy.isNormal() ? "CARD_JYCOPY_FIGHTING" : "CARD_COPY_FIGHTING";
    // A sweep of either twin keeps the player out of both.
    if (progress.wipeRecord()[copy.id].isTrue() || progress.wipeRecord()[twin].isTrue())
        return "CARD_COPY_WIPING";
    return {};
}

} // namespace

void jumpToCopy(const std::string& copyId) {
    const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(copyId);
    if (!copy)
        return;
    if (copy->copyStatus == CopyStatusEnum::LOCK)
        return say::tip("CARD_PANEL_COPY_LOCK");
    if (!chart::checkLevel(*copy, ""))
        return;
    // Comes before hindrance, which reads wipeRecord, so that sweeps already over don't block the
    // way.
    worldMap::sweeps::forgetEnded();
    if (const std::string_view words = hindrance(*copy); !words.empty()) {
        say::tip(words);
    } else if (CopyProgressManager::instance().fileRecord()[copyId].isTrue()) {
        Game::instance().ChangeMenu(MenuBtnEnum::FIGHT, Value::list({copyId}));
    } else {
        Game::instance().ChangeMenu(MenuBtnEnum::WORLD_MAP, Value::object({{"scrollToId", copyId}}));
    }
}

} // namespace client::card
