#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/configs/datas/BattleConfigInfo.h"

namespace client {

// What the server last said of the player's way through the campaign. The maps go by copy id and are live:
// callers change them in place between replies. A map that is not known is null, and reads as empty.
class CopyProgressManager final {
public:
    static constexpr std::string_view kDone = "done";

    static CopyProgressManager& instance();

    // [progress, open runs, sweeps]. Writes the `copyStatus` of every battle of the campaign.
    void updateProgress(const Value& info);
    // Forgets the copy progress, so that whoever needs it next asks the server.
    void HasWin(std::string_view chapterId = {});

    Value& copyProgress() { return m_copyProgress; } // "done", or another text for a copy that was entered.
    Value& copyPprogress() { return m_copyProgress; }
    Value& fileRecord() { return m_fileRecord; } // How far the open run has come, in percent.
    Value& wipeRecord() { return m_wipeRecord; } // Seconds of sweep left at the moment in `wiping`.
    Value& wiping() { return m_wiping; }         // In `Time::milliseconds`.
    bool isDone(std::string_view id) const { return m_copyProgress[id].text() == kDone; }

    const std::vector<Ref<BattleConfigInfo>>& koBattles() const { return m_koBattles; }
    const std::vector<Ref<BattleConfigInfo>>& newOpenBattles() const { return m_newOpenBattles; }

    // These look at the normal and the elite copy of a place together.
    bool isBattleFighting(std::string_view id) const;
    std::string getWipingBattleID(std::string_view id) const; // Empty when neither is being swept.
    int getLaveFightTimes(std::string_view copyId) const;
    void reduceLaveFightTimes(std::string_view copyId, int reduceNum = 1);
    int getCopyBoughtTimes(std::string_view copyId);
    bool isEliteOpen(std::string_view copyId) const;

    void addCopyBoughtTimes(std::string_view copyId);
    int getFileCount() const; // Open runs and sweeps.

    Value foughtTimes; // Added to a copy's fights of the day: negative once some are used.
    Value boughtInfos; // How often the fights were bought anew today.

private:
    void markStatus(const Ref<BattleConfigInfo>& battle);

    Value m_copyProgress;
    Value m_fileRecord;
    Value m_wipeRecord;
    Value m_wiping = Value::object();
    Ref<BattleConfigInfo> m_firstBattle;
    std::vector<Ref<BattleConfigInfo>> m_newOpenBattles;
    std::vector<Ref<BattleConfigInfo>> m_koBattles;
};

} // namespace client
