/*
 * Checks how the levels of a player's guild skills turn into bonuses, and which server messages
 * change them. The fixture loads a small table and logs a player in; each test then pushes
 * messages and reads either the bonus or the stored levels.
 */
#include "client/managers/TradeInfoManager.h"

#include <gtest/gtest.h>

#include "client/configs/TradeConfigManager.h"
#include "client/managers/UserInfoManager.h"
#include "engine/base/Json.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

class GuildSkills : public testing::Test {
protected:
    GuildSkills() {
        TradeConfigManager::instance().initConfig(
            json("{'KILL_CFG': {'KILL': {'str': {'0': {'ret': {'str': 0.01}}, '1': {'ret': {'str': 0.1}},"
                 " '2': {'ret': {'str': 0.2}}}}}}"));
        UserInfoManager::instance().init();
        TradeInfoManager::instance().init();
        // The skill str starts at level 1, for which the table above gives 0.1.
        game.push("U_SetUser", json("[{'uid': '7', 'kills': [null, {'kill': 'str', 'lv': 1}]}]"));
    }
    static double bonus() { return TradeInfoManager::instance().getSkillAddition("str"); }
    static std::string skills() { return engine::writeJson(UserInfoManager::s_user()->personSkills); }

    ScriptedGame game;
};

TEST_F(GuildSkills, AddWhatTheirLevelGives) {
    EXPECT_DOUBLE_EQ(bonus(), 0.1);
    EXPECT_DOUBLE_EQ(TradeInfoManager::instance().getSkillAddition("com"), 0) << "no such skill";
    game.push("NO_UNIONS", json("{'params': {'str': 2, 'com': 5}}"));
    EXPECT_DOUBLE_EQ(bonus(), 0.2);
    // An empty list takes the levels away. The skill then counts as level 0, which has its own
    // entry of 0.01, so the bonus does not fall to zero.
    game.push("NO_UNIONS", json("{'params': []}"));
    EXPECT_DOUBLE_EQ(bonus(), 0.01);
}

TEST_F(GuildSkills, EndWithTheGuild) {
    game.push("U_CH", json("{'energy': 5}"));
    EXPECT_DOUBLE_EQ(bonus(), 0.1);
    // Changes are held from here on, yet leaving the guild must clear the skills without waiting
    // for a flush.
    UserInfoManager::instance().CacheUserChange();
    game.push("U_CH", json("{'unionsId': ''}"));
    EXPECT_EQ(skills(), "[]") << "also during a battle";
}

TEST_F(GuildSkills, ChangeOnlyOnceTheServersCommandIsDone) {
    game.answer("UNIONS_X", json("{'r': '10002'}"));
    // The message names a command that the client sends itself. A refusal shows its code in a box
    // and leaves the level alone; only the reply '0' further down clears the skills.
    game.push("NO_UNIONS", json("{'func': 'UNIONS_X'}"));
    game.exchange();
    EXPECT_DOUBLE_EQ(bonus(), 0.1);
    ASSERT_EQ(game.messages.boxes.size(), 1u);
    EXPECT_EQ(game.messages.boxes[0].content, "10002");
    game.answer("UNIONS_X", json("{'r': '0'}"));
    game.push("NO_UNIONS", json("{'func': 'UNIONS_X'}"));
    game.exchange();
    EXPECT_EQ(game.lastParams("UNIONS_X"), "null");
    EXPECT_EQ(skills(), "[]");
}

} // namespace

} // namespace client
