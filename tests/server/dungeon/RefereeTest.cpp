/*
 * Plays journeys through the server's commands and pins down which logged actions the run accepts,
 * and what it then costs, pays and remembers. A test puts the walker on a tile of its choice,
 * fixes the faces to be dealt, and sends either hand-written action lists through log() or a turn
 * played by a Wanderer. The reply code tells accepted from refused, while the stored run and the
 * player's purse show what really changed. Entering the same journey again serves as the look a
 * returning client gets. Tile numbers belong to the journey named in enterAt(), so neither can be
 * changed alone.
 */
#include "engine/base/Json.h"
#include "server/dungeon/Campaign.h"
#include "tests/server/dungeon/RunTest.h"

namespace server::dungeon {

namespace {

using engine::writeJson;

// Directions are steps in tile coordinates, and y grows downwards: going up from 19,29 leads to
// 19,28.
constexpr Point kRight{1, 0};
constexpr Point kLeft{-1, 0};
constexpr Point kUp{0, -1};
constexpr Point kDown{0, 1};

class ServerRun : public RunTest {
protected:
    ServerRun() { becomeVeteran(); }

    // The walker and the faces are overwritten after entry, because entering creates the run that
    // they are stored in. The faces are one digit a roll, used from left to right and then from
    // the start again, so "5" deals a five each time. The ASSERT leaves this helper alone, not the
    // test that called it.
    void enterAt(const std::string& id, Point tile, Point direction, std::string_view faces = "1") {
        ASSERT_EQ(enter(id)["r"], "0");
        placeAt(tile, direction);
        run().set("faces", faces);
    }
    // Health is a share from 0 to 1. A card without an entry under "wounded" is unhurt, so null
    // reads as 1.
    double health() {
        return run()["wounded"]["13000001"].isNull() ? 1 : run()["wounded"]["13000001"].toReal();
    }
};

// From 19,29 a three reaches the junction at 19,27 after two steps and has one left, so a list is
// complete only with a turn and a stand one tile further on. In the actions 't' 1 is a dealt roll,
// 2 a turn at a junction, 3 a stand and 6 a roll of a chosen die.
TEST_F(ServerRun, RefusesWhatCannotHaveHappened) {
    enterAt("60002", {19, 29}, kUp, "3"); // The junction is 19,27.
    const std::string before = writeJson(run());
    for (const char* actions :
         {"[{'t': 1, 'a': 6}]",                                      // Not the face dealt.
          "[{'t': 6, 'a': 7}]",                                      // No face at all.
          "[{'t': 3, 'p': [19, 29], 'a': true}]",                    // A stand without a roll.
          "[{'t': 1, 'a': 3}, {'t': 1, 'a': 3}]",                    // A roll in mid-walk.
          "[{'t': 1, 'a': 3}, {'t': 3, 'p': [19, 26], 'a': false}]", // No choice.
          "[{'t': 1, 'a': 3}, {'t': 2, 'a': [0, 1]}]",               // The way back.
          "[{'t': 1, 'a': 3}, {'t': 2, 'a': [1, 0]}]",               // No road.
          "[{'t': 1, 'a': 3}, {'t': 2, 'a': [0, -1]}, {'t': 3, 'p': [19, 25], 'a': true}]", // Too far.
          "[{'t': 1, 'a': 3}, {'t': 2, 'a': [0, -1]}, {'t': 3, 'p': [19, 26], 'a': true}]", // Nothing is
                                                                                            // there.
          "[{'t': 4, 'a': {'p': [17, 18], 'd': {}}}]", "[{'t': 9}]"}) {
        // Several lists begin with a valid roll and fail later. The run must still be the same
        // text as before, so a list is taken whole or not at all, and the next case starts from
        // the same tile with the same face.
        EXPECT_EQ(log(actions)["r"], "7022") << actions;
        EXPECT_EQ(writeJson(run()), before) << actions;
    }
    // Neither the entry nor the refused lists cost energy. The accepted roll below costs one.
    EXPECT_EQ(player().amount("energy"), 9000);
    EXPECT_EQ(log("[{'t': 1, 'a': 3}, {'t': 2, 'a': [-1, 0]}, {'t': 3, 'p': [18, 27], 'a': false}]")["r"],
              "0");
    EXPECT_EQ(player().amount("energy"), 8999);
}

// A six from 17,27 would lead to 11,27, but the road ends at 15,27 and the rest of the roll is
// dropped. The five then goes back: four steps to the junction at 19,27 and the fifth up to 19,26.
TEST_F(ServerRun, StopsAtADeadEndAndTurnsBackThere) {
    enterAt("60002", {17, 27}, kLeft, "65");
    EXPECT_EQ(log("[{'t': 1, 'a': 6}, {'t': 3, 'p': [15, 27], 'a': true}]")["r"], "0");
    EXPECT_EQ(log("[{'t': 1, 'a': 5}, {'t': 2, 'a': [0, -1]}, {'t': 3, 'p': [19, 26], 'a': false}]")["r"],
              "0");
}

// A dealt five walks three tiles with Desert, two with Marsh, and six with Wind and Desert
// together, which is Desert's three doubled. The last case picks a four itself and walks all four
// tiles in spite of Desert.
TEST_F(ServerRun, ModifiersChangeOneDealtRollAndNoChosenDie) {
    enterAt("60001", {3, 14}, kRight, "5");
    struct Case {
        const char* buffs;
        const char* actions;
    };
    for (const Case& c :
         {Case{"{'Desert': 1}", "[{'t': 1, 'a': 5}, {'t': 3, 'p': [6, 14], 'a': false}]"},
          Case{"{'Marsh': 1}", "[{'t': 1, 'a': 5}, {'t': 3, 'p': [5, 14], 'a': false}]"},
          Case{"{'Wind': 1}", "[{'t': 1, 'a': 5}, {'t': 3, 'p': [5, 10], 'a': false}]"},
          Case{"{'Wind': 1, 'Desert': 1}", "[{'t': 1, 'a': 5}, {'t': 3, 'p': [7, 12], 'a': false}]"},
          Case{"{'Desert': 1}", "[{'t': 6, 'a': 4}, {'t': 3, 'p': [7, 14], 'a': false}]"}}) {
        // The walker has moved in the case before, so it goes back to the tile that the expected
        // ends are measured from.
        placeAt({3, 14}, kRight);
        run().set("buffs", json(c.buffs));
        EXPECT_EQ(log(c.actions)["r"], "0") << c.buffs;
        // The modifier is gone after one roll, even after the chosen die that it did not change.
        EXPECT_TRUE(run()["buffs"].isEmpty()) << c.buffs;
    }
}

// The stand that brings Magic leaves it at 3, and so does the entry logged by enter(). The stand
// at 11,11 then hurts the captain by a fifth and brings it to 2, and the one at 11,10 to 1.
TEST_F(ServerRun, MagicActsOnTheNextThreeStandsButNotOnEntry) {
    enterAt("60006", {11, 14}, kUp, "12");
    log("[{'t': 1, 'a': 1}, {'t': 3, 'p': [11, 13], 'a': true}]");
    EXPECT_EQ(enter(copy)["d"]["buff"]["Magic"], 3);
    log("[{'t': 1, 'a': 2}, {'t': 3, 'p': [11, 11], 'a': true}]");
    EXPECT_NEAR(health(), 0.8, 0.01);
    log("[{'t': 1, 'a': 1}, {'t': 3, 'p': [11, 10], 'a': false}]");
    EXPECT_EQ(writeJson(run()["buffs"]), R"({"Magic":1,"13":1})");
}

TEST_F(ServerRun, PaysOnceWhateverIsSentAgainAndGoesOnAfterARestart) {
    enterAt("60001", {3, 14}, kRight, "2");
    // The sum is made before the roll: what the player has, plus what lies on 5,14. Paying twice
    // would overshoot it.
    const std::int64_t coins =
        player().amount("gamepoint") + run()["rewards"]["5_14"]["user"]["gamepoint"].toInt();
    const char* actions = "[{'t': 1, 'a': 2}, {'t': 3, 'p': [5, 14], 'a': true}]";
    log(actions);
    // Kept as text from before the restart, to show that the rewards are not drawn anew.
    const std::string rewards = writeJson(run()["rewards"]);
    start();
    // The target repeated after the restart is answered with success again, while the same actions
    // in a new request are refused, as that roll has been made.
    EXPECT_EQ(json(*server->reply(target))[0]["p"]["r"], "0");
    EXPECT_EQ(log(actions)["r"], "7022");

    play();
    const Value entry = enter(copy);
    EXPECT_EQ(writeJson(entry["d"]["rolepoint"]), "[5,14]");
    EXPECT_EQ(writeJson(entry["d"]["pickuped"]), "[[5,14]]");
    EXPECT_EQ(entry["d"]["rollindex"], 1);
    EXPECT_EQ(writeJson(entry["d"]["rewardobj"]), rewards);
    EXPECT_GT(entry["p"][1][copy].toInt(), 1);
    EXPECT_EQ(player().amount("gamepoint"), coins);
    EXPECT_EQ(ask("BA_PRO")["fights"][copy], -1);
}

// No stand is logged on 11,8 after the win. The fight alone must mark the cell as done and hand
// over the item, or a player who leaves at that point would lose both.
TEST_F(ServerRun, KeepsAWinAndItsKeyForWhoeverLeavesBeforeTheStand) {
    enterAt("60005", {11, 6}, kDown);
    EXPECT_EQ(askAt("BA_FIGHTNPC", {7, 13})["r"], "7022"); // This monster stands behind the first.
    const Value fight = askAt("BA_FIGHTNPC", {11, 8});
    EXPECT_EQ(fight["reward"]["iswin"], 1);
    EXPECT_EQ(fight["reward"]["chapterID"], "60005_1");
    EXPECT_EQ(ask("BA_GET", Value::list({fight["recordid"]}))["r"], "0");
    EXPECT_EQ(askAt("BA_FIGHTNPC", {11, 8})["r"], "7022");

    const Value state = enter(copy)["d"];
    EXPECT_EQ(writeJson(state["pickuped"]), "[[11,8]]");
    EXPECT_EQ(state["item"]["40000003"], 1);
    EXPECT_EQ(askAt("BA_FIGHTNPC", {11, 8})["r"], "7022");
}

// A single card of level 1 makes the defeat certain enough to build on. The six is cut short by
// the fight at 7,17, and the walker is left one tile before it, at 8,17.
TEST_F(ServerRun, ALostFightLeavesTheCaptainBeforeTheMonster) {
    become("{'team': ['13000025'], 'cards': {'13000025': {'level': 1}}}");
    enterAt("80005", {9, 17}, kLeft, "6");
    EXPECT_EQ(takeTurn()["reward"]["iswin"], 0); // The fallen team stands on a fight cell, and loses.
    EXPECT_EQ(fightsLost, 1);
    EXPECT_EQ(Walker::read(run()["walker"]).tile, (Point{8, 17}));
    EXPECT_EQ(askAt("BA_FIGHTNPC", {7, 17})["r"], "7022"); // No card of the team is left standing.
}

TEST_F(ServerRun, AStoryTakesItsItemAndRewardsOnlyTheRightAnswerOnce) {
    enterAt("60003", {20, 14}, kLeft);
    const Point hut{19, 14};
    EXPECT_EQ(writeJson(askAt("BA_CHECKACTIVE", hut)["a"]), R"([false,""])");
    EXPECT_EQ(askAt("BA_CHECKTIPSACTIVE", hut)["a"][1], "active1");
    // Rolls onto the hut and answers in the same list. A refused answer takes the roll back as
    // well, which is why this can be called several times from 20,14. The dialog's key is looked
    // up in the tables, since the answers are filed under it.
    const auto answer = [&](const std::string& answers) {
        const std::string dialog = eventDialog(*Board(world().tables, copy).findCell(hut), "active1");
        return log("[{'t': 1, 'a': 1}, {'t': 5, 'a': {'p': [19, 14], 'i': 'active1', 'd': {'" + dialog +
                   "': " + answers + "}}}]");
    };
    EXPECT_EQ(answer("['0', '0', '0']")["r"], "7022"); // The player lacks the fish that the story needs.

    run().set("items", json("{'40000004': 1}"));
    const std::int64_t coins = player().amount("gamepoint");
    // A wrong answer must leave the fish where it is, or the right one below would fail for want
    // of it.
    EXPECT_EQ(answer("['2', '0', '0']")["r"], "7022");
    EXPECT_EQ(writeJson(answer("['0', '0', '0']")["d"]), R"({"item":{"40000004":0}})");
    EXPECT_EQ(player().amount("gamepoint"), coins + 2000);
    EXPECT_EQ(writeJson(enter(copy)["d"]["pickuped"]), "[[19,14]]"); // Though its stand never came.
}

// With one die and one healing in store, the first use of either takes the prop and the second is
// bought.
TEST_F(ServerRun, UsesPropsBeforeItSellsThem) {
    enterAt("60003", {27, 20}, kUp);
    player().store("other").set("dice", 1);
    player().store("other").set("healing", 1);
    // Nobody is wounded yet. The refusal keeps the prop, as the healing further down is still not
    // a purchase.
    EXPECT_EQ(ask("BA_HEALING", Value::list({copy}))["r"], "9013");
    EXPECT_EQ(log("[{'t': 6, 'a': 2}, {'t': 3, 'p': [27, 18], 'a': true}]")["d"]["isBuyDice"], 0);
    EXPECT_NEAR(health(), 0.8, 0.01);
    EXPECT_EQ(ask("BA_HEALING", Value::list({copy}))["isBuy"], 0);
    EXPECT_EQ(health(), 1);

    EXPECT_EQ(log("[{'t': 6, 'a': 1}, {'t': 3, 'p': [27, 17], 'a': false}]")["d"]["isBuyDice"], 1);
    EXPECT_EQ(player().amount("goldpoint"), 8990);
    run().set("wounded", json("{'13000001': 0}"));
    // 600 pays for one healing and leaves too little for a second, so the price lies above 300 and
    // is at most 600.
    player().set("gamepoint", 600);
    EXPECT_EQ(ask("BA_HEALING", Value::list({copy}))["isBuy"], 1);
    run().set("wounded", json("{'13000001': 0}"));
    EXPECT_EQ(ask("BA_HEALING", Value::list({copy}))["r"], "7003");
}

// Takes the walker to three special cells of one journey, and tries each offer before, during or
// after the time it stands open.
TEST_F(ServerRun, OffersOneDuelOneCallAndEightDraws) {
    enterAt("60005", {7, 5}, kRight);
    const Value rival = takeTurn()["pvp"];
    EXPECT_TRUE(world().tables["ci"].has(rival["othermaster"].text()));
    // A wrong name is refused without using up the duel, which the next line still gets.
    EXPECT_EQ(askAt("BA_PVP", {8, 5}, "nobody")["r"], "9401");
    EXPECT_TRUE(askAt("BA_PVP", {8, 5}, rival["uid"])["recordid"].isTrue());
    EXPECT_EQ(askAt("BA_PVP", {8, 5}, rival["uid"])["r"], "9401");

    placeAt({10, 13}, kLeft);
    EXPECT_TRUE(takeTurn().has("bettle"));
    EXPECT_EQ(askAt("BA_BEETLE", {9, 13}, "ahoy")["r"], "0");
    EXPECT_EQ(askAt("BA_BEETLE", {9, 13}, "ahoy")["r"], "-1");
    EXPECT_EQ(pushed("NO_SUPER_BEETLE")["msg"], "ahoy");

    const Value draw = Value::list({copy});
    // Refused because the walker has not yet come to the cell that opens the draw.
    EXPECT_EQ(ask("BA_BOX_REWARD", draw)["r"], "7022");
    placeAt({8, 17}, kRight);
    takeTurn();
    enter(copy); // He left before the first card, so the draw opens again.
    const Value prizes = ask("BA_BOX_INIT", draw)["f"];
    ASSERT_EQ(prizes.size(), 8u);
    std::int64_t diamonds = player().amount("goldpoint");
    for (const Value& prize : prizes.items()) {
        EXPECT_EQ(ask("BA_BOX_REWARD", draw)["r"], "0");
        // The balance runs along: each draw costs the next price in the order that BA_BOX_INIT
        // gave, so a swapped order shows at once if the prices differ.
        EXPECT_EQ(player().amount("goldpoint"), diamonds -= prize["price"].toInt());
    }
    // Entering again opened an untouched draw above, but must not open one that is used up.
    enter(copy);
    EXPECT_EQ(ask("BA_BOX_REWARD", draw)["r"], "7022");
}

// The steps build on one another: the fights, the open run and the sweep set up early decide the
// codes that come later.
TEST_F(ServerRun, HoldsTheLimitsOfEntry) {
    EXPECT_EQ(enter("70000")["r"], "9503");
    player().set("energy", 9);
    EXPECT_EQ(enter("80001")["r"], "9100");
    player().set("energy", 99);
    for (int fight = 0; fight < 3; ++fight) {
        EXPECT_EQ(enter("60001")["r"], "0");
        // Giving up closes the run but does not give the fight back, so three rounds use up the
        // day.
        EXPECT_EQ(ask("BA_GIVEUP", Value::list({copy}))["r"], "0");
    }
    EXPECT_EQ(enter("80001")["r"], "9402"); // The elite journey's three fights were used up by its twin.
    now += kDay;
    EXPECT_EQ(enter("80001")["r"], "0");

    Player me = player();
    // A sweep of 60002 blocks its twin 80002 and a new start of 60003, each with a code of its
    // own. BA_PRO tells the seconds left, not the end time.
    Campaign(world(), me).sweeps().set("60002", Value::object({{"end", now + 90}}));
    EXPECT_EQ(ask("BA_PRO")["d"][2]["60002"], 90);
    EXPECT_EQ(enter("80002")["r"], "9512");
    EXPECT_EQ(enter("60003")["r"], "5011");
    player().set("energy", 0);
    EXPECT_EQ(enter("80001")["r"], "0"); // An open run can always be continued.
    // Now equals the sweep's end exactly, and that already counts as over.
    now += 90;
    player().set("energy", 99);
    EXPECT_EQ(enter("60003")["r"], "0");
}

} // namespace

} // namespace server::dungeon
