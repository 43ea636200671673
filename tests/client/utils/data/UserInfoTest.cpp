/*
 * Checks the player's record: what is read from the server's object, what later updates may
 * change, and what is computed from both with the role and title tables. Level, limits and the
 * deserved title are found by comparing experience or exploit with thresholds. The payment test
 * covers the order in which the two currencies are used up.
 */
#include "client/utils/data/UserInfo.h"

#include <gtest/gtest.h>

#include "client/configs/RoleConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

class PlayerRecord : public testing::Test {
protected:
    PlayerRecord() {
        RoleConfigManager::instance().initConfig(
            json("{'0': {'ctl': 10, 'engry': 50, 'needexp': 0},"
                 " '1': {'ctl': 20, 'engry': 60, 'needexp': 100},"
                 " '2': {'ctl': 30, 'engry': 70, 'needexp': 300}}"));
        TitleConfigManager::instance().initConfig(
            json("{'1': {'ctlvalue': 5, 'needvalue': 0}, '2': {'needvalue': 50}, '3': {'needvalue': 90}}"));
    }

    engine::Run run;
};

TEST_F(PlayerRecord, FindsLevelAndLimitsByExperience) {
    struct Case {
        int exp;
        int level;
        int leader;
        int energy;
    };
    // The level is the number of rows whose needexp is reached: 99 reaches one and 100 reaches
    // two. Leadership adds the 5 of title 1 to the row's ctl, so level 2 has 20 + 5 = 25. Below
    // the first row the level is 0, but the limits of that row still apply.
    for (const Case& c : {Case{-1, 0, 15, 50}, Case{0, 1, 15, 50}, Case{99, 1, 15, 50}, Case{100, 2, 25, 60},
                          Case{300, 3, 35, 70}, Case{9999, 3, 35, 70}}) {
        SCOPED_TRACE(c.exp);
        Ref<UserInfo> user = make<UserInfo>(Value::object({{"exp", c.exp}, {"titlelv", 1}}));
        EXPECT_EQ(user->level(), c.level);
        EXPECT_EQ(user->leader(), c.leader);
        EXPECT_EQ(user->maxEnergy(), c.energy);
    }
}

TEST_F(PlayerRecord, SpendsVouchersBeforeDiamonds) {
    struct Case {
        int amount;
        double point;
        double goldPoint;
    };
    // A price of 15 takes all 10 from point and the remaining 5 from goldPoint, which leaves 0 and
    // 15.
    for (const Case& c : {Case{5, 5, 20}, Case{10, 0, 20}, Case{15, 0, 15}, Case{30, 0, 0}}) {
        SCOPED_TRACE(c.amount);
        Ref<UserInfo> user = make<UserInfo>(json("{'point': 10, 'goldpoint': 20}"));
        user->needPayGold(c.amount);
        EXPECT_EQ(user->point, c.point);
        EXPECT_EQ(user->goldPoint, c.goldPoint);
    }
    Ref<UserInfo> user = make<UserInfo>(json("{'point': 10, 'goldpoint': 20}"));
    // The price is checked against the sum of both before anything is taken, so the failed payment
    // leaves all 30.
    EXPECT_THROW(user->needPayGold(31), std::invalid_argument);
    EXPECT_EQ(user->paygold(), 30);
}

TEST_F(PlayerRecord, TakesOverOnlyTheKeysOfAChange) {
    Ref<UserInfo> user = make<UserInfo>(
        json("{'uid': '7', 'nick': 'tom', 'exp': 100, 'gamepoint': 5, 'unionsId': 12, 'month': '3.9'}"));
    EXPECT_EQ(user->tradeId, "12");
    // The text "3.9" is cut to whole days, not rounded.
    EXPECT_EQ(user->remainDay, 3);
    // An update skips the identity, so uid and nick have no effect here. Keys that it does not
    // carry, such as gamepoint, keep their old value.
    user->Update(json("{'uid': '8', 'nick': 'ann', 'energy': 9, 'unionsId': ''}"));
    EXPECT_EQ(user->id, "7");
    EXPECT_EQ(user->name, "tom");
    EXPECT_EQ(user->energy, 9);
    EXPECT_EQ(user->gamePoint, 5);
    EXPECT_EQ(user->tradeId, "");
    // A key that is present but null sets the figure to 0, unlike a key that is missing.
    user->Update(json("{'exp': null, 'energy': null, 'gamepoint': null, 'month': null}"));
    for (const char* figure : {"exp", "energy", "gamePoint", "remainDay"})
        EXPECT_EQ(user->find(figure)->toText(), "0") << figure;
}

TEST_F(PlayerRecord, AnswersForTextsThatNameAFigure) {
    Ref<UserInfo> user = make<UserInfo>(json("{'nick': 'tom', 'exp': 100, 'gamepoint': 5}"));
    EXPECT_EQ(user->find("name")->toText(), "tom");
    // find goes by the names of the record, not by the server's keys: gamePoint was sent as
    // gamepoint, and name as nick.
    EXPECT_EQ(user->find("gamePoint")->toText(), "5");
    // The level is not stored but worked out from 100 experience.
    EXPECT_EQ(user->find("level")->toText(), "2");
    EXPECT_FALSE(user->find("password"));
}

TEST_F(PlayerRecord, KnowsTheTitleThatItsExploitReaches) {
    // An exploit of 60 passes the 50 of title 2 but not the 90 of title 3.
    EXPECT_EQ(make<UserInfo>(json("{'titlelv': 1, 'exploit': 60}"))->rightTitle(), 2);
    EXPECT_EQ(make<UserInfo>(json("{'titlelv': 1, 'exploit': 999}"))->rightTitle(), 3);
    // A player without a title stays at 0, however great the exploit.
    EXPECT_EQ(make<UserInfo>(json("{'titlelv': 0, 'exploit': 999}"))->rightTitle(), 0);
}

} // namespace

} // namespace client
