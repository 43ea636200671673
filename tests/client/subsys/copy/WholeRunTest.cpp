/*
 * Plays whole dungeons from the first roll to the world map with automatic play, and then compares
 * the goods, points and experience of the client with those on the server. One pair of tests does
 * this for the boards of each type in the server's own table. Another test cuts the line in
 * mid-run, starts client and server again, and demands that the resumed run looks as it did
 * before. It then plays that run to its end with the same checks.
 */
#include <ranges>

#include "client/configs/CopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/ItemStore.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "engine/base/Json.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/support/Books.h"

namespace client::copy {

namespace {

// Leaves out counts of zero, because one side may hold a used-up item as 0 while the other has no
// entry for it.
std::map<std::string, int> countsOf(const Value& store) {
    std::map<std::string, int> counts;
    for (const auto& [id, count] : store.entries()) {
        if (count.toInt() != 0)
            counts[id] = count.toInt();
    }
    return counts;
}

// Nothing that was earned is missing on either side, and nothing was counted twice.
void expectGoodsAsOnServer(PlayDriver& player) {
    // Goes by the client's own list of stores, so a section added there is compared without a
    // change here.
    for (const auto& [section, store] : storesBySection())
        EXPECT_EQ(countsOf(store->GetInfo()), countsOf(player.onServer().store(section))) << section;
    EXPECT_EQ(UserInfoManager::s_user()->gamePoint, player.onServer().amount("gamepoint"));
    EXPECT_EQ(UserInfoManager::s_user()->exp(), player.onServer().amount("exp"));
}

// Expects a run that is already open. Automatic play goes on until the fight panel gives way to
// another, and a failure names the tile where the captain got stuck.
void playToTheEnd(PlayDriver& player, const std::string& copy) {
    Adventurer adventurer(player);
    ASSERT_TRUE(adventurer.switchAutoOn());
    ASSERT_TRUE(adventurer.accompany([] {
        return Game::instance().getCurrentPanelType() != MenuBtnEnum::FIGHT;
    })) << "at "
        << Adventurer::tile().joined(',');
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
    EXPECT_TRUE(CopyProgressManager::instance().isDone(copy));
    // The server must have dropped the finished run, or it would be offered for resuming.
    EXPECT_TRUE(adventurer.runOnServer(copy).isNull());
    ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
    player.pass(1);
    // Nothing of the run may stay behind: no locked screen, no open message and no figures still
    // held back.
    EXPECT_TRUE(LayerManager::instance().gameParent->isTouchable());
    EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0);
    EXPECT_FALSE(UserInfoManager::instance().p_caching());
    expectGoodsAsOnServer(player);
    // Empties the list as it checks it, so that in walkEveryBoard() an error is charged to the
    // board on which it arose.
    EXPECT_EQ(std::exchange(player.errors, {}), std::vector<std::string>());
}

// Plays the boards one after the other with the same player, so goods pile up and a difference
// left by one board would also show on the next. The trace names the board that failed.
void walkEveryBoard(std::string_view type) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kVeteran));
    // The last journeys can't be won without equipment and final skills.
    std::string team;
    for (const char* id : {"13000001", "13000002", "13000043", "13000004", "13000005"})
        team += "'" + std::string(id) + "': {'stage': 7, 'level': 65, 'star': 3},";
    // Takes off the comma after the last card, which would not fit before the closing brace.
    team.pop_back();
    ASSERT_TRUE(player.become("{'cards': {" + team + "}}"));
    const Value copies = player.server().world().tables["ba"]["B"];
    for (const auto& [copy, row] : copies.entries()) {
        if (row["type"] != type)
            continue;
        SCOPED_TRACE(copy);
        ASSERT_TRUE(Adventurer(player).begin(copy));
        // A failed ASSERT leaves only the function it stands in. Without this check the loop would
        // go on to the next board with the player still stuck in the last one.
        ASSERT_NO_FATAL_FAILURE(playToTheEnd(player, copy));
    }
}

TEST(DungeonJourneys, AutomaticPlayWalksEveryBoard) {
    walkEveryBoard("normal");
}

TEST(DungeonEliteJourneys, AutomaticPlayWalksEveryBoard) {
    walkEveryBoard("pro");
}

// What a player sees of a run.
std::string shown() {
    // Gathers the tile, direction, used tiles, buffs, health and dice into one JSON text, so that
    // two moments can be compared at once and a difference is readable in the failure.
    Value seen = Value::object({{"tile", Adventurer::tile().tile()}, {"used", Value::list()}});
    seen.set("direction", Adventurer::board().role().direction().tile());
    for (const TileInfo& tile : std::views::join(Adventurer::board().mapdata().martixTile)) {
        if (tile.isPicked())
            Value(seen["used"]).append(tile.point.tile());
    }
    for (const BuffData& buff : Adventurer::board().buffControl().GetAllBuff())
        seen.set("buff " + buff.key, buff.count);
    // Health is rounded to tenths, so 0.84 of the maximum becomes 8. Small differences from
    // rounding on the way through the server don't count.
    for (int member = 0; const teamBarItem::HpItem* hp : Adventurer::screen().uiLayer().teamBar->hpItems())
        seen.set("health " + std::to_string(member++), std::round(10 * hp->currentHp() / hp->maxHp()));
    seen.set("dice", Adventurer::screen().propData().dice);
    return engine::writeJson(seen);
}

// The last roll leads from 16,30 to 18,30. The server hears of that stand but its reply is lost,
// so the client's view before the restart and the server's record after it have to tell the same
// story.
TEST(DungeonRestart, FindsTheRunAsItWasAfterTheLineWasCut) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome(kVeteran));
    Adventurer adventurer(player);
    // The captain passes a buff, a monster and a box. The reply to the stand on the box never comes.
    ASSERT_TRUE(adventurer.rollFrom({"60002", {14, 32}, kUp, "1621"}));
    ASSERT_TRUE(player.waitFor([] { return Adventurer::board().buffControl().GetAllBuffCount() > 0; }));
    ASSERT_TRUE(player.tap("roll"));
    ASSERT_TRUE(adventurer.playByHand([] {
        return Adventurer::tile() == GridPoint{16, 30} && Adventurer::isFree();
    }));
    // Lets the replies to the earlier steps arrive first, so that only the last one is lost.
    player.pass(0.5);
    player.losesReplies = true;
    ASSERT_TRUE(player.tap("roll"));
    // The question put to the player shows that the client has noticed the cut.
    ASSERT_TRUE(player.sees("LABEL_YES"));
    const std::string before = shown();

    player.losesReplies = false;
    ASSERT_TRUE(player.startAtHome()); // Client and server both start again from their files.
    ASSERT_TRUE(adventurer.resume("60002"));
    EXPECT_EQ(shown(), before);
    EXPECT_EQ(Adventurer::tile(), (GridPoint{18, 30}));
    // playToTheEnd() expects no errors, and those from the cut line belong to the part before.
    player.errors.clear();
    playToTheEnd(player, "60002");
}

} // namespace

} // namespace client::copy
