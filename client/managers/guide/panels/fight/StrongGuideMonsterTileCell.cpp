/*
 * Shows a scripted battle, or none, for a prologue monster. playEnterMovie fetches the record into
 * m_result, and getPlayerRechord then either plays it through the base class or ends the battle at
 * once.
 */
#include "client/managers/guide/panels/fight/StrongGuideMonsterTileCell.h"

#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideFightRecord.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/anim/CopyAnimHelper.h"
#include "client/subsys/fight/PKResultPanel.h"

namespace client::guide {

void StrongGuideMonsterTileCell::onDialogBeforComplete(bool isSendTo, const Value& actions) {
    MonsterTileCell::onDialogBeforComplete(isSendTo, actions);
    // The cure effect plays on this tile as long as no state is stored for kHelpHasCome.
    if (steps().getStepStateByStepName(kHelpHasCome).empty())
        copy::CopyAnimHelper::playCure(p_map->animLayer(), *p_tile);
}

void StrongGuideMonsterTileCell::playEnterMovie() {
    m_result = GuideFightRecord::instance().getGuideRecord();
    if (!m_result.isNull())
        MonsterTileCell::playEnterMovie();
}

void StrongGuideMonsterTileCell::getPlayerRechord(fight::Battle battle) {
    // A null record bypasses the base class, so onDone has to be called here for the caller to go
    // on.
    if (m_result.isNull()) {
        fight::PKResultPanel::credit(*battle.ending.result); // There is no result screen that does it.
        return battle.ending.onDone();
    }
    battle.record = m_result;
    MonsterTileCell::getPlayerRechord(std::move(battle));
}

} // namespace client::guide
