/*
 * Plays the daily activities against a clock that the tests move by hand: the boss hunt, the
 * arena, the bouts, the training and the guessing game. Much of it depends on the order of steps,
 * since a command can be refused for its hour, for something still open, or because its reward has
 * been taken. Notices are read with pushed() after the request that should bring them. Other
 * people act in between without being asked, so ranks and the boss's health also change while the
 * player does nothing.
 */
#include <cmath>

#include "server/Days.h"
#include "server/People.h"
#include "server/Words.h"
#include "tests/support/ServerTest.h"

namespace server {
namespace {

using ServerActivities = ServerTest;

// The second place is empty on purpose: a team may have gaps.
constexpr std::string_view kStrong =
    "{'level': 70, 'team': ['13000001', '', '13000002', '13000008', '13000037', '13000042']}";

TEST_F(ServerActivities, TheBossKeepsItsHoursAndTheCrowdWearsItDown) {
    play();
    EXPECT_EQ(ask("ACT_BOSS")["r"], "7005");
    become(kStrong);
    const double morning = ask("ACT_BOSS")["curFbInfo"]["bossAmary"].toReal();
    now += 12 * kHour;
    const Value evening = ask("ACT_DISPLAYLIST", Value::list({"1"}));
    // The player has not fought yet, so the lost half of the boss's health is the crowd's work.
    // The figure is a share of full health.
    EXPECT_LT(evening["bossAmary"].toReal(), morning - 0.5);
    EXPECT_EQ(evening["rank"].size(), 10u);
    EXPECT_GT(ask("ACT_BOSSFIGHT")["curHurt"].toInt(), 0);

    now += 7 * kHour;
    const Value late = ask("ACT_SELECT", Value::list({3}));
    // The hunt is closed 19 hours after the start, but the refusal still carries what the fight
    // earned. That settles it, and the next ACT_SELECT finds nothing to pay.
    EXPECT_EQ(late["r"], "9301");
    EXPECT_TRUE(late["reward"].isObject());
    EXPECT_EQ(ask("ACT_SELECT", Value::list({1}))["r"], "9303");
    EXPECT_EQ(ask("ACT_ACTINFO")["ActInfo"]["4"]["isReadyOpen"], 1);
    EXPECT_TRUE(ask("ACT_DISPLAYLIST", Value::list({"1"}))["isNextDay"].isTrue());
}

// It heals itself in the fight, and so may bear more than it has health.
TEST_F(ServerActivities, TheBossCountsWhatItWasDealtAndLivesOnWithWhatItHasLeft) {
    // Small enough for this weak team to deal more than the boss has, yet not enough to kill it.
    constexpr int kHealth = 3000;
    play();
    become("{'level': 40, 'user': {'gamepoint': 90000}, 'team': ['13000001', '13000002']}");
    // The copied Value shares its contents with the rules, so the new health reaches the world
    // itself.
    Value(world().sharedRules("activities")["boss"]).set("health", kHealth);
    now += 2 * kHour;
    // The server tells a share of full health. Rounding brings back whole points, which can be
    // compared with the sums below.
    const auto healthLeft = [&] {
        return std::lround(ask("ACT_DISPLAYLIST", Value::list({"1"}))["bossAmary"].toReal() * kHealth);
    };
    std::int64_t total = 0;
    bool hasOutlivedItsHealth = false;
    for (int fight = 0; fight < 2; ++fight) {
        const std::int64_t had = healthLeft();
        const Value reply = ask("ACT_BOSSFIGHT");
        ASSERT_EQ(reply["isWin"], 0);
        // The record comes as text inside the reply and has to be parsed a second time.
        const Value record = json(ask("BA_GET", Value::list({reply["recid"]}))["d"].toText());
        std::int64_t dealt = 0;
        std::int64_t left = had;
        for (const Value& step : record["r"].items()) {
            for (const Value& change : step["d"].items()) {
                // The three parts add up to one change of health; a negative sum is healing.
                const int hurt = change[0].toInt() + change[1].toInt() + change[2].toInt();
                // A change concerns the boss if both conditions hold or neither does: a step of
                // side "d" that has "b", or one of the other side without it.
                const bool isForBoss = (step["w"] == "d") == step.has("b");
                // Healing counts for what is left, but not against the damage. With 3000 health
                // and changes of 2000, -500 and 1200, the boss was dealt 3200 and has 300 left.
                dealt += isForBoss ? std::max(hurt, 0) : 0;
                left -= isForBoss ? hurt : 0;
            }
        }
        total += dealt;
        hasOutlivedItsHealth |= dealt > had;
        EXPECT_EQ(reply["curHurt"].toInt64(), dealt);
        EXPECT_EQ(reply["totalhurts"].toInt64(), total);
        // Healing cannot carry the boss above the health it began this fight with.
        EXPECT_EQ(healthLeft(), std::min(left, had));
        // Ends this hunt, so that the next round can begin a fight of its own.
        ask("ACT_SELECT", Value::list({3}));
    }
    // Without a fight that dealt more than the boss had, the sums above would not have tried the
    // case this test is for.
    EXPECT_TRUE(hasOutlivedItsHealth);
}

// The goods of a hunt that was broken off must not wait for a visit to the hall.
TEST_F(ServerActivities, ALeftHuntIsSettledByMailAtTheNextLogin) {
    play();
    become(kStrong);
    now += 12 * kHour;
    ASSERT_EQ(ask("ACT_BOSSFIGHT")["r"], "0");
    // Logs in again with no ACT_SELECT before it, so the hunt is still unsettled.
    play();
    const Value mails = ask("MAIL_RECV", Value::list({1, 20}));
    EXPECT_EQ(pushed("NO_MAIL")["mailFile"], 1);
    ASSERT_EQ(mails["mailNum"], 1);
    const Value goods = ask("MAIL_ATTENT", Value::list({mails["list"][0]["mailId"], "all"}))["attach"];
    EXPECT_GT(goods["other"]["silver"].toInt(), 0);
    EXPECT_EQ(ask("ACT_SELECT", Value::list({1}))["r"], "9303") << "it is paid twice";
}

// The arena's notice comes with the new day, the boss's only six hours later. The first round of
// the loop plays on, so it hears of the boss alone; the second logs in a day later and is told
// both.
TEST_F(ServerActivities, WhatADayBringsIsToldAtLoginAndToWhoeverPlaysOn) {
    play();
    become(kStrong);
    ask("P_ENTER", Value::list({"default"}));
    now += kDay - 6 * kHour; // Past midnight: the beast is not up yet.
    ask("KEEP");
    EXPECT_EQ(pushed("NO_PVP")["reward"], 1);
    EXPECT_TRUE(pushed("NO_ACTIVE").isNull());
    for (bool isLogin : {false, true}) {
        now += 6 * kHour;
        // The cast makes both branches void, as the conditional operator needs.
        isLogin ? play() : static_cast<void>(ask("KEEP"));
        EXPECT_EQ(pushed("NO_ACTIVE")["boss"], 1);
        EXPECT_EQ(pushed("NO_PVP")["reward"], isLogin ? Value(1) : Value());
        ask("KEEP");
        EXPECT_TRUE(pushed("NO_ACTIVE").isNull() && pushed("NO_PVP").isNull()) << "twice";
    }
}

TEST_F(ServerActivities, TheBossIsAnnouncedToWhoeverReachesItsLevel) {
    play();
    become(kStrong);
    now += 12 * kHour;
    // One point short of the next level, so the first reward that is paid lifts the player over
    // it.
    player().set("exp", world().tables["ue"][17]["needexp"].toInt64() - 1);
    // Fights until a reward is paid, which ends the loop. As long as none is, the level is too low
    // and no notice may come.
    while (ask("ACT_FIGHT", Value::list({"10001"}))["r"] == "0" && ask("ACT_REWARD")["r"] != "0")
        EXPECT_TRUE(pushed("NO_ACTIVE").isNull());
    ask("KEEP");
    EXPECT_EQ(pushed("NO_ACTIVE")["boss"], 1);
}

// The revival takes all of both moneys, 4 and 6. The refund has to keep that split and not pay ten
// of one kind.
TEST_F(ServerActivities, ARevivalThatIsNeverUsedComesBackInTheMoneyThatPaidForIt) {
    play();
    become(kStrong);
    become("{'user': {'point': 4, 'goldpoint': 6}}");
    now += 12 * kHour;
    ASSERT_EQ(ask("ACT_BOSSFIGHT")["r"], "0");
    ASSERT_EQ(ask("ACT_SELECT", Value::list({2}))["r"], "0");
    const Value refund = ask("ACT_SELECT", Value::list({1}))["reward"]["user"];
    EXPECT_EQ(refund["point"], 4);
    EXPECT_EQ(refund["goldpoint"], 6);
}

TEST_F(ServerActivities, TheArenaIsVisitedByTheCrowdAndPaysOnceADay) {
    const Value kind = Value::list({"default"});
    play();
    become(kStrong);
    // The first of the ranking is not among the opponents offered to this player, so the challenge
    // is refused.
    EXPECT_EQ(
        ask("P_FIGHT",
            Value::list({"default", ask("P_RANK", Value::list({"default", 0, 1}))["f"][0]["uid"]}))["r"],
        "9401");
    const Value rival = ask("P_ENTER", kind)["f"][3];
    ASSERT_EQ(ask("P_FIGHT", Value::list({"default", rival["uid"]}))["f"]["result"], "win");
    // The winner takes the loser's rank. The list offered before is then out of date, and the same
    // rival is refused.
    EXPECT_EQ(ask("P_ENTER", kind)["i"]["rank"], rival["rank"]);
    EXPECT_EQ(ask("P_FIGHT", Value::list({"default", rival["uid"]}))["r"], "9401");
    EXPECT_EQ(ask("P_REWARD", kind)["r"], "9406");

    // A weak team left for a day lets the visitors win, and a greater number is a worse rank.
    become("{'team': ['13000009'], 'cards': {'13000009': {'level': 1}}}");
    now += kDay;
    ask("KEEP"); // Brings the notice of the day's reward.
    const Value entry = ask("P_ENTER", kind);
    EXPECT_GT(entry["i"]["rank"].toInt(), rival["rank"].toInt());
    EXPECT_TRUE(pushed("NO_PVP")["pvpInfo"].isText());
    EXPECT_EQ(entry["i"]["reward"], 0);
    const Value records = ask("P_PLAYBACK", Value::list({0, 20}))["ret"];
    EXPECT_EQ(records.size(), 4u);
    const Value& visit = records[0];
    // Befriends the visitor to learn when he was last seen, as the friends' list has that time.
    ask("FS_FBI", Value::list({findPersonNamed(world(), kServer, visit["other"].toText())->id}));
    EXPECT_GE(ask("FS_GETGZ", Value::list({1, 20}))["list"][0]["time"].toText(),
              dateAndTime(visit["time"].toInt64()))
        << "a friend was last seen before the challenge";
    EXPECT_EQ(ask("P_REWARD", kind)["r"], "0");
    EXPECT_EQ(ask("P_REWARD", kind)["r"], "9405");
}

TEST_F(ServerActivities, ABoutIsFoughtOnceAndOnlyTheFirstTenfoldSpeedUpIsFree) {
    play();
    become(kStrong);
    const Value bout = ask("ACT_FIGHT", Value::list({"10001"}));
    // Asking again for the open bout returns the same record instead of a new fight, so a bad
    // result cannot be rolled again. Another bout is refused meanwhile.
    EXPECT_EQ(ask("ACT_FIGHT", Value::list({"10001"}))["recid"], bout["recid"]);
    EXPECT_EQ(ask("ACT_FIGHT", Value::list({"10002"}))["r"], "7022");

    for (const char* code : {"0", "7004"}) {
        ASSERT_EQ(ask("ACT_SELECTCARD", Value::list({"13000001"}))["r"], "0");
        EXPECT_EQ(ask("ACT_SHORTTIME", Value::list({"13000001", 10}))["r"], code);
        // The training pays once in both rounds, also in the second, where the speed-up was
        // refused.
        EXPECT_EQ(ask("ACT_RAVIKREWARD")["r"], "0");
        EXPECT_EQ(ask("ACT_RAVIKREWARD")["r"], "9303");
    }
}

TEST_F(ServerActivities, ARewardWaitsForTheEnergyThatPaysForIt) {
    play();
    become(kStrong);
    struct Case {
        std::string_view start;
        std::string_view level;
        std::string_view claim;
        Value answers;
        int energy;
    };
    for (const Case& c : {Case{"ACT_STARTGUESS", "3", "ACT_GUESSREWARD", Value::list({"0"}), 15},
                          Case{"ACT_FIGHT", "10001", "ACT_REWARD", Value::list(), 10}}) {
        std::string code;
        // A guess or a bout may fail, so it is started again until the claim gets past that and
        // fails for energy alone.
        do {
            become("{'user': {'energy': 50}}");
            ASSERT_EQ(ask(c.start, Value::list({c.level}))["r"], "0");
            become("{'user': {'energy': 4}}");
            code = ask(c.claim, c.answers)["r"].toText();
        } while (code == Codes::ERR_TASK_NOT_FINISH);
        EXPECT_EQ(code, "9100") << c.claim;
        become("{'user': {'energy': 20}}");
        // Nothing is started anew: the refused claim must have kept the reward. From 20 energy the
        // guess leaves 5 and the bout 10.
        EXPECT_EQ(ask(c.claim, c.answers)["r"], "0") << c.claim;
        EXPECT_EQ(player().amount("energy"), 20 - c.energy);
    }
}

} // namespace
} // namespace server
