#pragma once

#include "client/managers/guide/panels/GuideModules.h"
#include "client/managers/guide/panels/fight/GuideBattleMap.h"
#include "client/subsys/copy/FightPanel.h"

namespace client::guide {

// What both of the tutorial's dungeon screens do around their board.
class HintingFightPanel : public copy::FightPanel {
protected:
    HintingFightPanel();

    GuideBattleMap& board() const { return static_cast<GuideBattleMap&>(mapPanel()); }
    static void setUsable(engine::DisplayObject& control, bool isUsable);

    // Points at the roll button after a step: at once, a little after a fight, or when the pop-up that the
    // step has opened is closed.
    void hintAtRoll(const Value& outcome, double secondsAfterBuff);
    void lockUnknownTools();
    void lockAutoRoll();
};

// A dungeon outside the lessons: hints, and tools that are locked until they have been shown.
class WeakGuideFightPanel final : public HintingFightPanel {
public:
    void checkAutoBtnOpen();

protected:
    void onActionSubmitHandle(const Value& reply) override;
    void otherGuide(const Value& reply);
};

} // namespace client::guide
