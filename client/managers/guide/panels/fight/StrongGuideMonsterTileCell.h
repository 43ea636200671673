#pragma once

#include "client/subsys/copy/fightPanelClass/cells/MonsterTileCell.h"
#include "client/subsys/fight/BattleRoad.h"

#include <string_view>

namespace client::guide {

// A monster of the prologue. The server decides the fight; the player sees a scripted battle, or none.
class StrongGuideMonsterTileCell final : public copy::MonsterTileCell {
public:
    static constexpr std::string_view kHelpHasCome = "FIGHT.afterSecendBoss";

    using MonsterTileCell::MonsterTileCell;

protected:
    void onDialogBeforComplete(bool isSendTo, const Value& actions) override;
    void playEnterMovie() override;
    void getPlayerRechord(fight::Battle battle) override;

private:
    Value m_result;
};

} // namespace client::guide
