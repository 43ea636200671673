/*
 * Checks how battle data is turned into the client's objects, without playing a battle: changes to
 * an army, the cards of a side, the winner and the rewards. The first test reads plain values,
 * while the second starts the game, whose tables and user it needs.
 */
#include "client/subsys/fight/BattleRecord.h"

#include "client/managers/CardInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/fight/PKResultInfo.h"
#include "tests/client/subsys/fight/Records.h"
#include "tests/support/PlayDriver.h"

namespace client::fight {

namespace {

using namespace sample;

TEST(BattleRecords, TellDamageByItsParts) {
    struct Case {
        const char* entry;
        double damage;
        std::string_view glyphs;
        std::string_view label;
    };
    // The damage is the sum of the first three parts: 8132 + 0 - 8232 = -100, and 500 + 250 - 1 =
    // 749. A negative third part gives "miss", even where the 250 alone would give "double".
    for (const Case& c :
         {Case{"[8132, 0, -8232, 3]", -100, "d_", "miss"}, Case{"[-698, 0, 0, 4]", -698, "r_", ""},
          Case{"[500, 250, 0, 1]", 750, "d_", "double"}, Case{"[500, 250, -1, 1]", 749, "d_", "miss"},
          Case{"null", 0, "d_", ""}}) {
        const DamageInfo info(read(c.entry));
        EXPECT_EQ(std::tie(info.damage, info.damagestyle, info.attstyle),
                  std::tie(c.damage, c.glyphs, c.label))
            << c.entry;
    }
}

TEST(BattleRecords, AreReadWithTheGamesTables) {
    PlayDriver player;
    ASSERT_TRUE(player.startAtHome());

    const Team side(
        read("{'master': 'nobody', 'members': [null, ['a', '13000001', 0, 0, 0, -1, -1, 0, 500], '',"
             " ['b', '13000002', 0, 0, 0, -1, -1, '20', '800']]}"),
        CardCache::Bypass);
    // No member is called "nobody", so the first one present leads, here from slot 1.
    EXPECT_EQ(side.master()->id, "a");
    EXPECT_EQ(std::pair(side.cards[1]->fight_army, side.cards[1]->fight_max_army), std::pair(0.0, 500.0));
    EXPECT_EQ(std::pair(side.cards[3]->fight_army, side.cards[3]->fight_max_army), std::pair(20.0, 800.0));
    // Bypass must give the side a card of its own, not the shared one.
    EXPECT_NE(side.cards[1]->cardInfo, CardInfoManager::GetCardInfo("13000001"));

    UserInfo& user = *UserInfoManager::s_user();
    user.tradeId = "ours";
    struct Case {
        const char* mode;
        const char* key;
        std::string lower;
        bool hasWon; // Whether the player has; the upper side always has.
    };
    for (const Case& c :
         {Case{"", "uid", "other", false}, Case{"pvp", "uid", "other", true},
          Case{"pvp", "uid", user.id, false}, Case{"pvp", "uid", "", false},
          Case{"trade", "unionsId", "theirs", true}, Case{"trade", "unionsId", "ours", false}}) {
        Value data = record(kOneBlow);
        data.set("w", "u");
        // The temporary Value shares its contents with data, so this changes the record itself.
        Value(data["d"]).set(c.key, c.lower);
        EXPECT_EQ(BattleRecord(data, {}).hasPlayerWon(c.mode), c.hasWon) << c.mode << ' ' << c.lower;
    }

    Value reward = read(
        "{'iswin': 1, 'chapterID': '60002_3', 'user': {'exp': 7}, 'other': {'dice': 1, 'gold': 2},"
        " 'unions': {'gold': 5}, 'equip': {'x|60000001': 1, 'y|60000001': 2}}");
    const PKResultInfo info(reward);
    // Cleared to prove that info keeps its own copy: dice must still be 1.
    Value(reward["other"]).clear();
    EXPECT_EQ(info.chapterID, "60002");
    EXPECT_EQ(info.sourceInfo["other"]["dice"], 1);
    ASSERT_EQ(info.getRewardItems.size(), 2u);
    EXPECT_EQ(info.getRewardItems[0].id, "50000026");
    // The two equip keys differ only before the bar and are added up: 1 + 2 = 3.
    EXPECT_EQ(info.getRewardItems[1].num, 3);
}

} // namespace

} // namespace client::fight
