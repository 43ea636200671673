#pragma once

#include <string_view>

#include "client/configs/datas/BattleConfigInfo.h"

namespace client {

// How far the player has come on the dark map.
class DarkProgressManager final {
public:
    static DarkProgressManager& instance();

    bool isKnown() const { return !m_copyProgress.isNull() && !isInDoubt; }
    // Keeps the object, and writes the `copyStatus` of every dark battle.
    void updateProgress(const Value& progress);
    // By battle id: the fewest members lost in a win, or "" for a battle that is only open. Null until the
    // server has been asked; wins are written into it in place.
    Value& copyProgress() { return m_copyProgress; }
    int getCopyStar(std::string_view id) const; // 0 to 3.
    // Keeps the better count, and opens what follows the battle.
    void recordWin(std::string_view id, int deaths);

    bool isInDoubt = false;     // A lost reply may have told of a win: whoever needs the progress asks again.
    int vipTicket = 0;          // Free sweeps left today.
    bool isOutFromDark = false; // Of the two maps, the dark one was left last.

private:
    void markStatus(DarkBattleConfigInfo& battle, const DarkBattleConfigInfo& first) const;

    Value m_copyProgress;
};

} // namespace client
