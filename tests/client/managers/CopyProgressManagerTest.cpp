/*
 * Checks how the server's progress data decides which copies are cleared, open, running or being
 * swept, and how often they can still be fought. The small table pairs each normal copy with a
 * "pro" twin, 61 with 81 and 62 with 82, and much of the code under test treats such a pair as
 * one.
 */
#include "client/managers/CopyProgressManager.h"

#include "client/configs/CopyConfigManager.h"
#include "engine/base/Time.h"
#include "tests/support/TableTest.h"

namespace client {

namespace {

std::string idsOf(const std::vector<Ref<BattleConfigInfo>>& battles) {
    std::string ids;
    for (const Ref<BattleConfigInfo>& battle : battles)
        ids += (ids.empty() ? "" : " ") + battle->id;
    return ids;
}

class CopyProgress : public TableTest {
protected:
    CopyProgress() {
        // "pid" names the copy that has to be cleared first: 61 leads to 62 and 81, and 62 leads
        // to 63 and 82.
        CopyConfigManager::instance().initConfig(json(R"({"FIRST": "61", "PROFIRST": "81", "B": {
            "61": {"id": "61", "pid": "", "type": "normal", "fights": 5},
            "62": {"id": "62", "pid": "61", "type": "normal", "fights": 5},
            "63": {"id": "63", "pid": "62", "type": "normal", "fights": 5},
            "81": {"id": "81", "pid": "61", "type": "pro", "fights": 3},
            "82": {"id": "82", "pid": "62", "type": "pro", "fights": 3}}})"));
    }
    static std::string statusOf(std::string_view id) {
        return CopyConfigManager::instance().getBattleInfoByID(id)->copyStatus;
    }

    CopyProgressManager& store = CopyProgressManager::instance();
};

TEST_F(CopyProgress, OpensWhatFollowsAClearedCopy) {
    struct Case {
        std::string_view info, cleared, open;
    };
    // In the second case, clearing 61 opens both 62 and 81. In the third, 63 is open because it is
    // being played, although 62 before it was never cleared. Empty or null progress leaves the
    // first copy open.
    for (const Case& c :
         {Case{R"([{"61": "done", "81": "done"}])", "61 81", "62"},
          Case{R"([{"61": "done"}])", "61", "62 81"}, Case{R"([{"63": "doing"}])", "", "61 63"},
          Case{"[[], [], []]", "", "61"}, Case{"null", "", "61"}}) {
        store.updateProgress(json(c.info));
        EXPECT_EQ(idsOf(store.koBattles()), c.cleared) << c.info;
        EXPECT_EQ(idsOf(store.newOpenBattles()), c.open) << c.info;
    }
    // The last case was null, so 81 is locked again: an update replaces the earlier progress and
    // does not add to it.
    EXPECT_EQ(statusOf("61"), CopyStatusEnum::NEW_OPEN);
    EXPECT_EQ(statusOf("81"), CopyStatusEnum::LOCK);
}

TEST_F(CopyProgress, KeepsRunsAndSweepsOfBothTwinsAfterAWin) {
    // The 2 put on the clock here comes back below as 2000 for the sweep of 82, in place of the
    // 120 that was sent.
    engine::Time::instance().advance(2);
    store.updateProgress(json(R"([{"61": "done"}, {"81": 40, "62": 0}, {"82": 120, "63": 0}])"));
    store.HasWin("");

    // A win discards the progress data, yet the status, runs and sweeps taken from it must stay.
    EXPECT_TRUE(store.copyProgress().isNull());
    EXPECT_EQ(statusOf("61"), CopyStatusEnum::KO);
    // The run was sent for 81 and counts for its twin 61. The 0 sent for 62 means no run.
    EXPECT_TRUE(store.isBattleFighting("61"));
    EXPECT_FALSE(store.isBattleFighting("62"));
    EXPECT_EQ(store.getWipingBattleID("62"), "82");
    EXPECT_EQ(store.getWipingBattleID("63"), "");
    EXPECT_EQ(store.wiping()["82"].toInt(), 2000);
    EXPECT_EQ(store.getFileCount(), 4);
}

TEST_F(CopyProgress, CountsTheFightsAndPurchasesOfTwinsTogether) {
    store.reduceLaveFightTimes("81", 2);
    // Fights of either twin are booked under the normal copy as a negative number. Each twin keeps
    // its own limit: 5 - 2 = 3 for 61 and 3 - 2 = 1 for 81.
    EXPECT_EQ(store.foughtTimes["61"].toInt(), -2);
    EXPECT_EQ(store.getLaveFightTimes("61"), 3);
    EXPECT_EQ(store.getLaveFightTimes("81"), 1);
    // Entries under both ids are added, whether number or text: 5 - 3 - 3 = -1, which is raised to
    // 0.
    store.foughtTimes = json(R"({"61": -3, "81": "-3"})");
    EXPECT_EQ(store.getLaveFightTimes("61"), 0);

    store.addCopyBoughtTimes("61");
    store.addCopyBoughtTimes("81");
    store.addCopyBoughtTimes("unknown");
    EXPECT_EQ(store.getCopyBoughtTimes("81"), 2);
    EXPECT_EQ(store.getCopyBoughtTimes("unknown"), 0);
    EXPECT_EQ(store.getLaveFightTimes("unknown"), 0);
}

} // namespace

} // namespace client
