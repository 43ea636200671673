/*
 * Walks whole boards through the server's commands and checks that each can be finished, whichever
 * way is taken. walkToTheEnd enters a board and takes turns until an answer holds an end,
 * following the main road unless it is given whims to choose by. Other tests read Board and Loot
 * straight from the tables, to compare cells, dialogs and rewards without walking. A veteran is
 * made first where the team mustn't be the limit.
 */
#include "engine/base/Json.h"
#include "server/dungeon/Loot.h"
#include "tests/server/dungeon/RunTest.h"

namespace server::dungeon {

namespace {

constexpr int kMostTurns = 300;

class ServerBoards : public RunTest {
protected:
    // Walks a whole board, and uses medicine before the team has fallen. Returns the number of rolls.
    int walkToTheEnd(const std::string& id, engine::Random* whims = nullptr) {
        EXPECT_EQ(enter(id)["r"], "0") << id;
        // A failure stays for the rest of the test, so after a refused entry or a failed check
        // this board and later ones end at once instead of repeating the error for 300 turns.
        for (int turn = 1; turn <= kMostTurns && !HasFailure(); ++turn) {
            if (takeTurn(whims).has("end"))
                return turn;
            // Works on a copy, as healing may change the run. At most one request is made a turn,
            // for the first card found below a quarter of its health.
            const Value wounded = run()["wounded"].copy();
            for (const auto& [card, share] : wounded.entries()) {
                if (share.toReal() < 0.25) {
                    ask("BA_HEALING", Value::list({id}));
                    break;
                }
            }
        }
        ADD_FAILURE() << id << " never ends";
        return kMostTurns;
    }
};

TEST_F(ServerBoards, EveryMainRoadLeadsPastAllMonstersToTheEnd) {
    becomeVeteran();
    for (const auto& [id, chapter] : world().tables["ba"]["M"].entries()) {
        const std::int64_t exp = player().amount("exp");
        EXPECT_LT(walkToTheEnd(id), 35) << id;
        EXPECT_GT(player().amount("exp"), exp) << id;
        EXPECT_TRUE(ask("BA_PRO")["d"][1].isEmpty());
    }
}

TEST_F(ServerBoards, NoSideRoadOrAnswerStrandsAWanderer) {
    becomeVeteran();
    engine::Random whims(7);
    for (const auto& [id, chapter] : world().tables["ba"]["M"].entries()) {
        walkToTheEnd(id, &whims);
        const Board board(world().tables, id);
        // A walk can't try every turning, so each tile within reach of the start is asked whether
        // the end can still be reached from it.
        for (const auto& [tile, steps] : board.stepsFrom(board.start()))
            EXPECT_TRUE(board.stepsFrom(tile).contains(board.end())) << id << " " << tile.key();
    }
}

TEST_F(ServerBoards, ANewPlayerWinsTheFirstJourneysWithTheStartingTeam) {
    // 60002 is refused before 10000 has been walked, so the order of the list below matters.
    EXPECT_EQ(enter("60002")["r"], "9503");
    for (const char* id : {"10000", "60002", "60003"})
        walkToTheEnd(id);
    EXPECT_EQ(fightsLost, 0);
    EXPECT_EQ(player().store("item")["21000005"], 1);
    EXPECT_GE(world().levelOf(player()), 6);
    EXPECT_EQ(engine::writeJson(ask("BA_PRO")["d"][0]),
              R"({"10000":"done","60001":"done","60002":"done","60003":"done"})");
}

TEST_F(ServerBoards, HoldEveryKindOfCellAndWhatTheTutorialPointsAt) {
    std::set<CellType> kinds;
    for (const auto& [id, chapter] : world().tables["ba"]["M"].entries()) {
        const Board board(world().tables, id);
        const Value rewards = Loot(world(), id).ofBoard(board);
        for (const auto& [tile, cell] : board.cells()) {
            kinds.insert(cell.type);
            for (const Line& line : linesOf(world().tables["mc"]["dialog"], cell)) {
                // A line that promises a gift needs a reward under its key.
                EXPECT_TRUE(line.gift().empty() || rewards.has(line.rewardKey())) << line.dialog;
                EXPECT_TRUE(line.entry["img"] == "player" ||
                            world().tables["ci"].has(line.entry["img"].text()))
                    << line.dialog;
            }
        }
    }
    EXPECT_EQ(kinds.size(), 24u); // The last kind, the tip, lies beside the road.

    struct Case {
        const char* copy;
        Point tile;
        CellType type;
    };
    for (const Case& c :
         {Case{"10000", {9, 6}, CellType::Monster}, Case{"10000", {12, 10}, CellType::Monster},
          Case{"10000", {18, 11}, CellType::Monster}, Case{"60002", {16, 30}, CellType::Monster},
          Case{"60002", {17, 18}, CellType::Monster}, Case{"60003", {25, 20}, CellType::Monster},
          Case{"80001", {12, 10}, CellType::Event}, Case{"80002", {6, 19}, CellType::Event}})
        EXPECT_TRUE(Board(world().tables, c.copy).findCell(c.tile, c.type)) << c.copy << " " << c.tile.key();
    const Board third(world().tables, "60003");
    // This tile must be road with nothing on it.
    EXPECT_TRUE(third.isRoad({24, 20}) && !third.findCell({24, 20}));
}

TEST_F(ServerBoards, ASweepGivesAboutWhatARunDoes) {
    becomeVeteran();
    // Read after becomeVeteran, which may change the experience too.
    const std::int64_t before = player().amount("exp");
    walkToTheEnd("60005");
    const double walked = player().amount("exp") - before;
    const Value swept = Loot(world(), "60005").ofWholeRun();
    // A walk that earned 1000 allows a sweep from 700 to 1300.
    EXPECT_NEAR(swept["user"]["exp"].toReal(), walked, walked * 0.3);
    EXPECT_GT(swept["frag"].size() + swept["item"].size() + swept["suit"].size(), 0u);
}

} // namespace

} // namespace server::dungeon
