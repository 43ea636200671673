#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/copy/BattleMap.h"

#include <functional>
#include <string_view>

namespace client::guide {

// The board for newcomers: explains each kind of tile once, and points at each tool when its time has come.
class GuideBattleMap final : public copy::BattleMap {
public:
    GuideBattleMap();

    void checkRollBefore3Done(double delay); // The hint at the roll button.
    // Each gives its hint when it is due, and returns whether the player knows the control by then.
    bool check3AutoRoll();          // Automatic rolling. False also when the hint comes just now.
    bool check2Boss2Die();          // The message bar.
    bool check2Boss1Die();          // The chosen die.
    bool checkHealRed();            // The medicine. True also in journeys that don't teach it.
    bool check3Boss1NotDie() const; // The lesson of the lost fight is still to come here.

protected:
    void onNeedFight(const copy::FightEventData& fight) override;
    void onStandTile() override;
    void needChooseDirction() override;

private:
    bool explains(int cellType, std::function<void()> then);
    bool standsAt(std::string_view copy, copy::GridPoint point) const;
    void teachChosenDie();
    void pointAtRoll(double delay);
    void weakGuidePointer(const engine::Rectangle& place);
    void storngGuidePointer(const engine::Rectangle& place);

    Ref<GuideScript> m_script = make<GuideScript>();
    bool m_isExplaining = false;
};

inline constexpr std::string_view kAutoRollKey = "FIGHT.autoRoll";

} // namespace client::guide
