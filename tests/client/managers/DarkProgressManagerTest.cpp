/*
 * Checks how dark battles get their status and stars from one progress object, which maps a
 * battle's id to the members lost in it. An empty text means that the battle is not yet won.
 */
#include "client/managers/DarkProgressManager.h"

#include "client/configs/DarkCopyConfigManager.h"
#include "client/managers/DarkMapInfo.h"
#include "tests/support/TableTest.h"

namespace client {

namespace {

using DarkProgress = TableTest;

TEST_F(DarkProgress, OpensWhatFollowsAWonBattle) {
    DarkCopyConfigManager::instance().initConfig(json(R"({"BATTLEFIELD_INFO": {
        "1": {"id": "1", "pid": -1}, "2": {"id": "2", "pid": "1"}, "3": {"id": "3", "pid": "2"}}})"));
    using namespace CopyStatusEnum;
    struct Case {
        std::string_view progress;
        std::string_view status[3];
    };
    // A number counts as a win whatever its size, so "5" still opens the next battle. In the third
    // case the entry "2" with an empty text opens battle 2, although battle 1 has not been won.
    for (const Case& c :
         {Case{R"({"1": "0", "2": "5"})", {KO, KO, NEW_OPEN}},
          Case{R"({"1": "2", "2": ""})", {KO, NEW_OPEN, LOCK}},
          Case{R"({"2": ""})", {NEW_OPEN, NEW_OPEN, LOCK}}, Case{"{}", {NEW_OPEN, LOCK, LOCK}}}) {
        DarkProgressManager::instance().updateProgress(json(c.progress));
        for (int i = 0; i < 3; ++i) {
            const auto battle = DarkMapInfo::instance().getOneBattles(std::to_string(i + 1));
            EXPECT_EQ(battle->copyStatus, c.status[i]) << c.progress << " " << battle->id;
        }
    }
}

TEST_F(DarkProgress, TakesAStarForEachMemberLost) {
    DarkProgressManager& store = DarkProgressManager::instance();
    EXPECT_EQ(store.getCopyStar("a"), 0);
    store.updateProgress(json(R"({"a": "0", "b": 0, "c": "2", "d": "5", "e": "", "f": "x"})"));
    // Stars are 3 minus the losses and never below 0: "2" leaves 1 and "5" leaves 0. Text that is
    // no number, an empty text and an unknown id give 0 as well, not the 3 of a battle without
    // losses.
    for (const auto& [id, stars] :
         {std::pair{"a", 3}, {"b", 3}, {"c", 1}, {"d", 0}, {"e", 0}, {"f", 0}, {"g", 0}})
        EXPECT_EQ(store.getCopyStar(id), stars) << id;
}

} // namespace

} // namespace client
