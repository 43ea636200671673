/*
 * Plays dungeon runs in the client against a practice server, and checks what the board shows,
 * what the client sends and what the server's run then holds. A test places the player on a tile
 * through Adventurer, with set die faces and run state, then taps buttons by name and waits for a
 * goal. Entries in player.replies stand in for the server's answer to one command, and
 * player.serverSeconds sets how long answers take. Both can also touch the entry, because the
 * stand on the entry tile is answered too, so it matters whether they are set before or after
 * standAt.
 */
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/MapMoveControl.h"
#include "client/subsys/copy/fightPanelClass/cells/DialogReward.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/goodsPanels/type/GoodsItem.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "tests/client/subsys/copy/Adventurer.h"
#include "tests/support/Books.h"

namespace client::copy {

namespace {

using Place = Adventurer::Place;

class Dungeon : public testing::Test {
protected:
    void SetUp() override { ASSERT_TRUE(player.startAtHome(kVeteran)); }
    // An error that is still in the list fails the test, so a test that causes errors on purpose
    // has to empty the list itself.
    void TearDown() override { EXPECT_EQ(player.errors, std::vector<std::string>()); }

    PlayDriver::Result reads(std::string_view key) { return player.sees(LanguageHelper::T(key)); }
    PlayDriver::Result answers(std::string_view key) { return player.tap(LanguageHelper::T(key)); }
    // Standing on the tile is not enough: its event may still be open, so the goal also asks that
    // the player can roll again. If he already stands there, this only waits until talks and boxes
    // are gone.
    PlayDriver::Result comesTo(GridPoint tile) {
        const auto result =
            adventurer.playByHand([&] { return Adventurer::tile() == tile && Adventurer::isFree(); });
        player.pass(0.5);
        return result;
    }
    // Searches from the back, so the newest command of that name counts. A command that was not
    // sent gives words instead of a crash, and the failed comparison then shows them.
    std::string lastParams(std::string_view command) const {
        const auto found =
            std::find_if(player.commands.rbegin(), player.commands.rend(),
                         [&](const PlayDriver::Command& sent) { return sent.name == command; });
        return found == player.commands.rend() ? "never sent" : engine::writeJson(found->params);
    }
    static BattleMap& board() { return Adventurer::board(); }
    static TeamBar& teamBar() { return *Adventurer::screen().uiLayer().teamBar; }

    PlayDriver player;
    // Keeps a reference to the player, which therefore has to be declared first.
    Adventurer adventurer{player};
};

// The four suites share the fixture unchanged and only group the tests by name.
class DungeonRolls : public Dungeon {};
class DungeonCells : public Dungeon {};
class DungeonFaults : public Dungeon {};
class DungeonLeaving : public Dungeon {};

// Names each of the five cards in kVeteran's team, so nobody is left who could fight.
const std::string kFallen = "{'13000001': 0, '13000002': 0, '13000043': 0, '13000004': 0, '13000005': 0}";
const Place kBeforeMonster{"60001", {5, 10}, kLeft, "3"};
const Place kBeforeDuel{"60005", {7, 5}, kRight};
const Place kBeforeDraw{"60003", {25, 10}, kRight, "1", "{'used': {'25_10': [25, 10]}}"};

// If the server refused a stand, a box would stay on the screen, and the test would fail.
TEST_F(DungeonRolls, WalkAsTheServerDoes) {
    // A row's distance follows from its face and buffs. Face 2 covers four tiles with Wind, from x
    // 3 to 7, but one tile with Marsh, from 3 to 4. Under Desert the chosen die5 still covers
    // five: four to the right and one up.
    const struct {
        Place from;
        const char* die; // Null for a plain roll.
        GridPoint to;
    } cases[] = {
        {{"60001", {3, 14}, kRight, "2", "{'buffs': {'Wind': 1}}"}, nullptr, {7, 14}},
        {{"60001", {3, 14}, kRight, "2", "{'buffs': {'Marsh': 1}}"}, nullptr, {4, 14}},
        {{"60001", {3, 14}, kRight, "3", "{'buffs': {'Wind': 1, 'Desert': 1}}"}, nullptr, {7, 14}},
        {{"60001", {3, 14}, kRight, "1", "{'buffs': {'Desert': 1}}"}, "die5", {7, 13}},
        // A skirmish that was fought before does not stop the walk.
        {{"60001", {7, 10}, kLeft, "1", "{'used': {'6_10': [6, 10]}}"}, nullptr, {6, 10}},
        // A walk ends at a dead end, whatever is left of the roll; the next roll leads back.
        {{"60002", {16, 27}, kLeft, "6", "{'used': {'15_27': [15, 27]}}"}, nullptr, {15, 27}},
        {{"60002", {15, 27}, kLeft, "1", "{'used': {'15_27': [15, 27]}}"}, nullptr, {16, 27}},
        {{"60004", {10, 12}, kUp, "4"}, nullptr, {3, 9}}, // Through a gate.
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.from.more);
        ASSERT_TRUE(adventurer.standAt(c.from));
        // A chosen die goes through two taps, first the button and then the die, and its number
        // replaces the face that was set for the run.
        ASSERT_TRUE(player.tap(c.die ? "dice" : "roll"));
        if (c.die)
            ASSERT_TRUE(player.tap(c.die));
        ASSERT_TRUE(adventurer.waitUntilFree());
        EXPECT_TRUE(Adventurer::isFree());
        EXPECT_EQ(Adventurer::tile().joined(','), c.to.joined(','));
        // The buffs were given with a count of 1, so a single roll has to use them up.
        EXPECT_EQ(board().buffControl().GetAllBuffCount(), 0);
    }
    // One row of the table spends a chosen die, which leaves one of two. The board's number and
    // the bag are kept apart and have to agree.
    EXPECT_EQ(Adventurer::screen().propData().dice, 1);
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("dice"), 1);
}

TEST_F(DungeonRolls, WaitAtAJunctionAndInMidTeleport) {
    ASSERT_TRUE(adventurer.rollFrom({"60002", {19, 28}, kUp, "2"}));
    ASSERT_TRUE(player.sees("main"));
    // The walk has stopped at the junction with the choice still open, so another roll is answered
    // with a hint and must not add a step to the batch checked below.
    ASSERT_TRUE(player.tap("roll"));
    EXPECT_TRUE(reads("FIGHT_CHOOSE_DIRECTION"));
    ASSERT_TRUE(player.tap("other"));
    ASSERT_TRUE(adventurer.waitUntilFree());
    // The junction splits the face 2: one step up from 19,28 to 19,27, then the chosen direction
    // [-1,0] and one step left to 18,27. Roll, direction and stand travel in one batch.
    EXPECT_EQ(lastParams("BA_VAIL"),
              R"(["60002",[{"t":1,"a":2},{"t":2,"a":[-1,0]},{"t":3,"a":false,"p":[18,27]}]])");

    // A story that sends the captain away.
    ASSERT_TRUE(adventurer.rollFrom({"60008", {3, 13}, kUp, "1"}));
    // Stops in the middle of the teleport, while the flag is set, because the die below must be
    // tapped before the captain has arrived.
    ASSERT_TRUE(adventurer.playByHand([] { return board().mapMoveControl().cancelUserScreen; }));
    ASSERT_TRUE(player.tap("dice"));
    ASSERT_TRUE(player.tap("die2"));
    EXPECT_TRUE(reads("FIGHT_TOO_FAST"));
    ASSERT_TRUE(adventurer.waitUntilFree());
    EXPECT_TRUE(Adventurer::isFree());
    // The die that came too early was refused and not spent, so both are still there.
    EXPECT_EQ(Adventurer::screen().propData().dice, 2);
}

TEST_F(DungeonRolls, NeedEnergyAndSomebodyAlive) {
    ASSERT_TRUE(adventurer.standAt({"60001", {3, 14}, kRight, "14"}));
    // Changes the client's user object only. The server still has energy for him, so the refusal
    // comes from the client's own check.
    UserInfoManager::s_user()->energy = 0;
    ASSERT_TRUE(adventurer.switchAutoOn());
    ASSERT_TRUE(reads("FIGHT_NOT_ENERGY"));
    player.pass(0.5);
    ASSERT_TRUE(answers("LABEL_NO"));
    UserInfoManager::s_user()->energy = 1;
    ASSERT_TRUE(player.tap("roll")); // Automatic play has ended, and the refused roll did not use up a face.
    ASSERT_TRUE(adventurer.waitUntilFree());
    // One tile, from x 3 to 4, is the face 1. Had the refused roll used it up, the 4 would have
    // come next.
    EXPECT_EQ(Adventurer::tile(), (GridPoint{4, 14}));

    ASSERT_TRUE(adventurer.rollFrom({"60001", {3, 14}, kRight, "1", "{'wounded': " + kFallen + "}"}));
    EXPECT_TRUE(reads("FIGHT_ALLDEAD_USEHEAL"));
    ASSERT_TRUE(player.tap("medicine"));
    EXPECT_TRUE(player.sees(LanguageHelper::T2("FIGHT_RECOVER_INFO", 1)));
    // The warning has to go as soon as the team is healed, without another roll.
    EXPECT_FALSE(player.find("hpWarn"));
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("healing"), 1);
    // Everybody is well by now, so this medicine is refused and the count stays at one.
    ASSERT_TRUE(player.tap("medicine"));
    EXPECT_TRUE(reads("ERROR_CODE_AMRY_FULL"));
    EXPECT_EQ(Adventurer::screen().propData().heal, 1);
}

TEST_F(DungeonRolls, AutomaticPlayTellsOnceWhatOnlyThePlayerCanDo) {
    const struct {
        Place from;
        std::string_view words;
    } cases[] = {{{"60002", {19, 28}, kUp, "2"}, "FIGHT_CHOOSE_DIRECTION"},
                 {{"60001", {3, 14}, kRight, "1", "{'wounded': " + kFallen + "}"}, "FIGHT_ALLDEAD_USEHEAL"}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.words);
        ASSERT_TRUE(adventurer.standAt(c.from));
        // Leaves out autoMedicine, unlike switchAutoOn. Otherwise the fallen team could be healed
        // and the message of the second row would not be due.
        for (std::string_view button : {"selfMotion", "LABEL_YES"})
            ASSERT_TRUE(player.tap(button));
        ASSERT_TRUE(reads(c.words));
        // The message has to vanish first. Only then can the five seconds below show that
        // automatic play does not bring it up again.
        ASSERT_TRUE(player.waitFor([&] { return !player.find(LanguageHelper::T(c.words)); }));
        EXPECT_FALSE(player.sees(LanguageHelper::T(c.words), 5));
    }
}

TEST_F(DungeonRolls, AutomaticPlayEndsWhenMedicineIsRefused) {
    for (const char* reply : {"{'r': '7003'}", "{'r': '7022'}"}) {
        SCOPED_TRACE(reply);
        // One member at a tenth of his health is enough to make automatic play ask for medicine.
        ASSERT_TRUE(adventurer.standAt({"60001", {3, 14}, kRight, "1", "{'wounded': {'13000001': 0.1}}"}));
        player.replies["BA_HEALING"] = json(reply);
        // The count runs through the whole test, so the second round compares with what the first
        // one left.
        const int asked = player.timesSent("BA_HEALING");
        ASSERT_TRUE(adventurer.switchAutoOn());
        player.pass(7);
        // Within seven seconds it asks once and no more: a refusal must end automatic play instead
        // of being repeated in a loop.
        EXPECT_EQ(player.timesSent("BA_HEALING"), asked + 1);
        EXPECT_TRUE(player.tap("roll"));
    }
}

TEST_F(DungeonRolls, WarnOfMembersWhoAreLowOrDown) {
    ASSERT_TRUE(adventurer.begin("60001"));
    const std::vector<teamBarItem::HpItem*> bars = teamBar().hpItems();
    // The first two shares differ only in the fourth decimal, 0.2506 and 0.2504, and the fourth
    // member is given more health than his maximum.
    const std::pair<double, double> health[] = {{2506, 10000}, {2504, 10000}, {1, 2}, {500, 100}, {1.5, 2}};
    for (std::size_t i = 0; i < std::size(health); ++i)
        bars.at(i)->setHp(health[i].first, health[i].second);
    EXPECT_EQ(teamBar().checkIsHaveWarn().items, (std::vector{1, 2}));
    for (int trap = 0; trap < 3; ++trap)
        teamBar().setTeamHp(-0.2);
    // The 500 was cut to the maximum of 100, and each trap takes a fifth of what is left: 100, 80,
    // 64, 51.2. A fifth of the maximum each time would have left 40.
    EXPECT_DOUBLE_EQ(bars[3]->currentHp(), 51.2);
    EXPECT_EQ(teamBar().checkIsHaveWarn().type, 4);
}

TEST_F(DungeonCells, AnswersMatterAndTipsOnlyTalk) {
    ASSERT_TRUE(adventurer.standAt({"60003", {20, 14}, kLeft, "1", "{'items': {'40000004': 1}}"}));
    const Ref<engine::DisplayObject> tip = board().mapdata().GetTile({19, 13})->cellicon;
    // Gives a point where the icon can really be tapped, or nothing if it is out of reach.
    const std::optional<engine::Point> place = player.reach(*tip);
    ASSERT_TRUE(place);
    player.tapAt(*place);
    ASSERT_TRUE(player.sees("dialog"));
    // He has not moved, so this only waits for the talk to end. The item counted in the next line
    // shows that the tip took nothing.
    ASSERT_TRUE(comesTo({20, 14}));
    EXPECT_EQ(board().buffControl().GetAllBuffCount(), 1);

    ASSERT_TRUE(player.tap("roll"));
    // On the way comesTo taps option0, and it is this first answer that gives the item away.
    ASSERT_TRUE(comesTo({19, 14}));
    EXPECT_TRUE(board().role().standTile().isPicked());
    EXPECT_TRUE(board().buffControl().GetBuffDatas(BuffKind::Item).empty()) << "the fish was given away";
    EXPECT_EQ(adventurer.runOnServer("60003")["collected"].size(), 1u);
}

TEST_F(DungeonCells, ListAnEventItemWithItsPictureFromTheBoard) {
    ASSERT_TRUE(adventurer.begin("60001"));
    // The key is made of the two arguments passed below, "hut" and "1". The entry is set through a
    // temporary Value, so the test relies on a Value sharing its contents with the one it was made
    // from.
    Value(board().rewardobj()).set("hut_1", json("{'map.item': {'40000003': 1}}"));
    dialogRewardOf(board(), GoOn::AtOnce)("hut", "1", [] {});
    player.pass(1);
    const auto row = player.find<goodsPanels::type::GoodsItem>();
    ASSERT_TRUE(row);
    EXPECT_TRUE(std::ranges::any_of(row->children(), [](const Ref<engine::DisplayObject>& part) {
        // A row has other parts besides pictures. The cast gives null for those, and they are
        // passed over.
        const auto* image = dynamic_cast<engine::Image*>(part.get());
        return image && image->texture() == kFightAtlas["event_tile/40000003"];
    }));
}

TEST_F(DungeonCells, AHealerMakesTheWholeTeamWellAndASoulGoesIntoTheBag) {
    ASSERT_TRUE(adventurer.rollFrom(
        {"60001", {4, 9}, kUp, "1", "{'wounded': {'13000001': 0.3, '13000002': 0, '13000005': 0.9}}"}));
    ASSERT_TRUE(comesTo({4, 8}));
    for (const teamBarItem::HpItem* member : teamBar().hpItems())
        EXPECT_EQ(member->currentHp(), member->maxHp());
    // The server has to forget the wounds as well, or the next entry into this run would bring
    // them back.
    EXPECT_TRUE(adventurer.runOnServer("60001")["wounded"].isEmpty());

    ASSERT_TRUE(adventurer.rollFrom({"60004", {10, 16}, kUp, "1"}));
    ASSERT_TRUE(comesTo({10, 15}));
    // Rewards are kept under the tile's x and y joined by an underscore, here the tile one step up
    // from 10,16.
    const Value found = adventurer.runOnServer("60004")["rewards"]["10_15"]["item"];
    ASSERT_EQ(found.size(), 1u); // The comparison at the end tells whether it is in the bag.
}

TEST_F(DungeonCells, MagicGamblesOnThreeStands) {
    // The faces are used in order: 1 leads to 11,13, the next 1 to 11,12, and the 2 belongs to the
    // third roll.
    ASSERT_TRUE(adventurer.rollFrom({"60006", {11, 14}, kUp, "112", "{'used': {'11_14': [11, 14]}}"}));
    ASSERT_TRUE(comesTo({11, 13}));
    ASSERT_TRUE(player.tap("roll"));
    ASSERT_TRUE(reads("FIGHT_MAGIC_CELL"));
    ASSERT_TRUE(comesTo({11, 12}));
    ASSERT_TRUE(player.tap("roll"));
    ASSERT_TRUE(reads("FIGHT_MAGIC_CELL_1"));
    EXPECT_EQ(board().buffControl().GetBuffDatas(BuffKind::Fight).size(), 1u);
    // Compared as a share, so the check does not depend on the card's maximum: a fifth of the
    // health is gone.
    EXPECT_DOUBLE_EQ(teamBar().hpItems()[0]->currentHp() / teamBar().hpItems()[0]->maxHp(), 0.8);
    EXPECT_EQ(board().getRollExecute("Magic")->rollCounter, 2);
}

TEST_F(DungeonCells, AMonsterThatWinsStaysInTheWay) {
    // One member with almost no health left and four fallen ones may still start the fight, but
    // are sure to lose it.
    ASSERT_TRUE(adventurer.standAt({"80001",
                                    {8, 15},
                                    kRight,
                                    "3",
                                    "{'wounded': {'13000001': 0.005, '13000002': 0, '13000043': 0,"
                                    " '13000004': 0, '13000005': 0}}"}));
    ASSERT_TRUE(player.tap("roll"));
    // Stops at the box because playByHand taps none of its answers and would otherwise run until
    // its time is up.
    ASSERT_TRUE(adventurer.playByHand([] { return MessageBoxManager::instance().topBox() != nullptr; }));
    ASSERT_TRUE(reads("FIGHT_NOT_COOL_FORAMATE"));
    ASSERT_TRUE(answers("LABEL_NO"));
    // The loser is put back on the tile he came from, and the monster's tile stays unpicked.
    ASSERT_TRUE(comesTo({8, 15}));
    EXPECT_FALSE(board().mapdata().GetTile({9, 15})->isPicked());
    EXPECT_TRUE(teamBar().checkIsHaveWarn().isAllDown());

    // A gate may lead onto its tile.
    player.replies["BA_CHECKACTIVE"] = json("{'r': '0', 'a': [false, '']}");
    // A fixed loss, whatever the server would work out. It is set before standAt because here the
    // fight starts with the entry itself.
    player.replies["BA_FIGHTNPC"] = json("{'r': '0', 'win': 0, 'reward': {}, 'recordid': '1'}");
    player.replies["BA_VAIL"] = json("{'r': '0', 'd': {}}");
    ASSERT_TRUE(adventurer.standAt({"80001", {9, 15}, kRight}));
    ASSERT_TRUE(adventurer.playByHand([] { return MessageBoxManager::instance().topBox() != nullptr; }));
    ASSERT_TRUE(answers("LABEL_NO"));
    // This time there is no tile to go back to. He stays on the monster's tile, which keeps its
    // icon and stays unpicked, and he still has to be able to roll.
    EXPECT_FALSE(board().role().standTile().isPicked());
    EXPECT_TRUE(board().role().standTile().cellicon);
    EXPECT_TRUE(board().canRoll());
    player.replies.clear();
}

TEST_F(DungeonCells, WhoLosesAndThenGetsPastByAWordIsNotToldThatTheEnemyWasTooStrong) {
    ASSERT_TRUE(adventurer.rollFrom({"60008",
                                     {3, 13},
                                     kUp,
                                     "1",
                                     "{'wounded': {'13000001': 0.005, '13000002': 0, '13000043': 0,"
                                     " '13000004': 0, '13000005': 0}}"}));
    // Each round of taps looks for option0 before it taps the dialog, and the goal is checked
    // after the round. So play stops while the question is still open, and the test can give the
    // other answer.
    ASSERT_TRUE(adventurer.playByHand([this] { return player.find("option1") != nullptr; }));
    ASSERT_TRUE(player.tap("option1"));
    ASSERT_TRUE(adventurer.playByHand([] { return MessageBoxManager::instance().topBox() != nullptr; }));
    ASSERT_TRUE(answers("LABEL_NO"));
    ASSERT_TRUE(comesTo({3, 13}));
    ASSERT_TRUE(player.tap("medicine"));
    player.pass(0.5);
    ASSERT_TRUE(player.tap("roll"));
    // Now comesTo gives option0, which leads past the enemy. A box about the earlier defeat would
    // keep isFree from holding, so arriving also shows that none came up.
    ASSERT_TRUE(comesTo({5, 12}));
}

TEST_F(DungeonCells, TheDrawGivesTheServersListWhicheverCardIsTapped) {
    ASSERT_TRUE(adventurer.rollFrom(kBeforeDraw));
    ASSERT_TRUE(player.tap("card0")); // Too early, as the prizes are still being shown.
    EXPECT_TRUE(board().lockRoll());
    player.pass(5);
    EXPECT_EQ(player.timesSent("BA_BOX_REWARD"), 0);
    // Eight is the number of cards, so the server takes the draw for finished. The count goes back
    // to zero below, before the draw that is meant to work.
    adventurer.runOnServer("60003").set("drawn", 8); // Now the server refuses to draw.
    ASSERT_TRUE(player.tap("card5"));
    ASSERT_TRUE(answers("LABEL_YES"));
    adventurer.runOnServer("60003").set("drawn", 0);
    player.failAfterwards("BA_BOX_REWARD"); // Drawn all the same, and shown as that.
    ASSERT_TRUE(player.tap("card5"));
    // The box comes only after the client has given up on the lost reply, hence the long wait.
    ASSERT_TRUE(player.tap("确定", 60));
    player.pass(1.5);
    player.tapAt({320, 900});
    for (int card : {2, 7, 0, 1, 3, 6, 4}) {
        ASSERT_TRUE(player.tap("card" + std::to_string(card)));
        player.pass(1.5);
        player.tapAt({320, 900}); // Ends the celebration.
    }
    ASSERT_TRUE(adventurer.waitUntilFree());
    // The card5 and the seven in the loop make eight. The draw whose reply was lost must be
    // counted once, and the refused one not at all.
    EXPECT_EQ(adventurer.runOnServer("60003")["drawn"], 8);
    const Value props = player.onServer().store("other");
    EXPECT_EQ(Adventurer::screen().propData().dice, props["dice"].toInt());
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("healing"), props["healing"].toInt());
}

TEST_F(DungeonCells, OtherPlayersAreFoughtFollowedAndCalled) {
    ASSERT_TRUE(adventurer.rollFrom(kBeforeDuel));
    player.replies["FS_FBI"] = json("{'r': '0', 'ret': '2001'}");
    bool isHeldBack = false; // Whether changes that arrive before the reply are held back.
    player.onCommand = [&](const PlayDriver::Command& command) {
        // The callback sees every command, so a true value once found has to survive the later
        // ones.
        isHeldBack |= command.name == "BA_PVP" && UserInfoManager::instance().p_caching();
    };
    for (std::string_view button : {"LABEL_FIGHT", "skip", "closeResult", "LABEL_FRIEND"})
        ASSERT_TRUE(player.tap(button));
    // The callback holds a reference to a local variable and must not outlive its use here.
    player.onCommand = {};
    EXPECT_TRUE(isHeldBack);
    EXPECT_TRUE(reads("FRIEND_INFO_3"));
    EXPECT_TRUE(adventurer.waitUntilFree());

    ASSERT_TRUE(adventurer.rollFrom({"60005", {10, 13}, kLeft}));
    ASSERT_TRUE(player.fill(" ")); // The free call comes only once: the suggested one is sent.
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    EXPECT_TRUE(reads("FIGHT_SENDED"));
    EXPECT_TRUE(adventurer.waitUntilFree());

    ASSERT_TRUE(adventurer.rollFrom({"60005", {10, 13}, kLeft}));
    ASSERT_TRUE(player.sees("LABEL_SEND"));
    ASSERT_TRUE(player.fill("ahoy"));
    ASSERT_TRUE(player.tap("LABEL_SEND"));
    EXPECT_TRUE(reads("FIGHT_SENDED"));
    // One step left from 10,13 leads to 9,13, and the call has to name that tile, not the one
    // where the roll began.
    EXPECT_EQ(lastParams("BA_BEETLE"), R"(["60005",[9,13],"ahoy"])");
    EXPECT_TRUE(adventurer.waitUntilFree());
    EXPECT_TRUE(player.sees("ahoy", 30)) << "on the banner";
}

TEST_F(DungeonFaults, NoRefusalFreezesTheRun) {
    const Place beforeEvent{"60003", {20, 14}, kLeft};
    const Place beforeSkirmish{"60001", {7, 10}, kLeft};
    // The rows refer to places instead of copying them, so the places are declared before the
    // table and live as long as it does.
    const struct {
        const Place& from;
        const char* command;
        const char* reply; // Null: the server itself refuses, since the whole team has fallen.
    } cases[] = {
        {kBeforeMonster, "BA_CHECKACTIVE", "{'r': '7022'}"},
        {kBeforeMonster, "BA_FIGHTNPC", nullptr},
        {kBeforeMonster, "BA_GET", "{'r': '7022'}"},
        {kBeforeMonster, "BA_GET", "{'r': '0', 'd': ''}"},
        {beforeEvent, "BA_CHECKACTIVE", "{'r': '-1'}"},
        {kBeforeDuel, "BA_PVP", "{'r': '9401'}"},
        {kBeforeDraw, "BA_BOX_INIT", "{'r': '0', 'f': [1]}"},
        {beforeSkirmish, "BA_VAIL", "{'r': '0', 'd': {}}"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.command);
        ASSERT_TRUE(adventurer.standAt(c.from));
        // Where the server is to refuse by itself, the wounds are set on its side only and after
        // the entry. The client still believes in a healthy team and asks for the fight.
        if (c.reply)
            player.replies[c.command] = json(c.reply);
        else
            adventurer.runOnServer(c.from.copy).set("wounded", json(kFallen));
        // Counted after the entry, which may already have sent the same command.
        const int asked = player.timesSent(c.command);
        ASSERT_TRUE(player.tap("roll"));
        // Up to sixty looks of half a second. A button that is not on the screen is skipped
        // without waiting, since each row shows different ones.
        for (int look = 0; look < 60 && !Adventurer::isFree(); ++look) {
            player.pass(0.5);
            for (std::string_view button : {"确定", "dialog", "LABEL_FIGHT", "closeResult", "closeDraw"})
                player.tap(button, 0);
        }
        player.pass(0.5);
        EXPECT_TRUE(Adventurer::isFree());
        // A refused command must not be sent again, and the changes held back for its reply must
        // be let through.
        EXPECT_EQ(player.timesSent(c.command), asked + 1);
        EXPECT_FALSE(UserInfoManager::instance().p_caching());
        player.replies.clear();
    }
    player.errors.clear(); // Caused by the record that can't be played.
}

TEST_F(DungeonFaults, AnEntryThatFailsLeadsHome) {
    // The inside of a sound entry reply, without its braces, so that a row can add one flaw: a
    // member with a card that does not exist, or a request for a copy the reply does not belong
    // to.
    const std::string sound = "'r': '0', 'copyid': '60001', 'd': {'roll': '1', 'rolepoint': [3, 14]}";
    const struct {
        const char* copy;
        std::string reply;
        const char* words;
    } cases[] = {
        {"60001", "{'r': '9100'}", "ERROR_CODE_NOT_ENERGY"},
        {"60001", "{'r': '5011'}", "ERROR_CODE_BEYOND_MAX_ARCHIVE"},
        {"60001", "{'r': '0', 'copyid': '60001', 'd': {'roll': '', 'rolepoint': [3, 14]}}", "FIGHT_BAD_MAP"},
        {"60001", "{'r': '0', 'copyid': '60001', 'd': {'roll': '1', 'rolepoint': [99, 0]}}", "FIGHT_BAD_MAP"},
        {"60001", "{" + sound + ", 't': {'members': [['1', 'no card', 0, 0, -1, -1, -1, 5, 5]]}}",
         "FIGHT_BAD_MAP"},
        {"12345", "{" + sound + "}", "FIGHT_BAD_MAP"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.reply);
        player.replies["BA_ENTERB"] = json(c.reply);
        // Adventurer::resume would wait for a running board, which these entries do not reach.
        Game::instance().ChangeMenu(MenuBtnEnum::FIGHT, Value::list({c.copy}));
        ASSERT_TRUE(reads(c.words));
        ASSERT_TRUE(answers("LABEL_YES"));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::MAIN));
        player.pass(0.5); // Until the box has closed.
    }
    // The four rows with FIGHT_BAD_MAP each leave one error, the two plain refusals none. The
    // exchange also empties the list for TearDown.
    EXPECT_EQ(std::exchange(player.errors, {}).size(), 4u);

    // When the bag is full, the player may stay; but then only the way out works.
    player.replies["BA_ENTERB"] = json("{'r': '9009'}");
    Game::instance().ChangeMenu(MenuBtnEnum::FIGHT, Value::list({"60001"}));
    ASSERT_TRUE(answers("LABEL_NO"));
    for (std::string_view button : {"roll", "state", "dice", "medicine", "selfMotion", "exit"})
        ASSERT_TRUE(player.tap(button));
    EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
    // No entry in this test has succeeded, so even the taps on the dead board must not have sent a
    // stand or a medicine.
    EXPECT_EQ(player.timesSent("BA_VAIL") + player.timesSent("BA_HEALING"), 0);
}

TEST_F(DungeonLeaving, IsNoLongerPossibleOnceTheLastStepIsMade) {
    // With the short delay the end is known almost at once; with the long one it is still on its
    // way when the player answers.
    for (const double seconds : {0.05, 3.0}) { // Until the server has told of the end.
        ASSERT_TRUE(adventurer.standAt({"60001", {10, 4}, kRight}));
        player.serverSeconds = seconds;
        // The question is opened before the last step is made and answered only after it, when
        // leaving must no longer count as giving up.
        for (std::string_view button : {"roll", "exit", "LABEL_OUT"})
            ASSERT_TRUE(player.tap(button));
        ASSERT_TRUE(player.waitFor([] { return board().isEnd(); }));
        player.pass(0.5);
        ASSERT_TRUE(answers("LABEL_OUT"));
        player.pass(1);
        EXPECT_EQ(Game::instance().getCurrentPanelType(), MenuBtnEnum::FIGHT) << "its end plays";
        EXPECT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
        EXPECT_EQ(player.timesSent("BA_GIVEUP"), 0);
        player.serverSeconds = PlayDriver::kServerSeconds;
    }
}

TEST_F(DungeonFaults, AStepThatTheServerDoesNotFollowHasAWayOut) {
    ASSERT_TRUE(adventurer.standAt({"60001", {10, 4}, kRight}));
    player.replies["BA_VAIL"] = json("{'r': '0', 'd': {}}"); // The last tile, but without an "end".
    ASSERT_TRUE(player.tap("roll"));
    // The board believes it has reached the end, but the server has not confirmed it. Here, unlike
    // in the test before, the way out has to work, and it removes the run on the server too.
    ASSERT_TRUE(player.waitFor([] { return board().isEnd(); }));
    for (std::string_view button : {"exit", "LABEL_OUT"})
        ASSERT_TRUE(player.tap(button));
    player.pass(0.5);
    ASSERT_TRUE(answers("LABEL_OUT"));
    ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
    EXPECT_TRUE(adventurer.runOnServer("60001").isNull());

    for (const auto& [reply, words] :
         {std::pair{json("{'r': '7022'}"), "ERROR_CODE_FAILED"}, {Value(), "ERR_-1"}}) {
        // Set before the run begins, since the stand on the entry tile is what gets this reply.
        // The empty Value stands for a reply without any content.
        player.replies["BA_VAIL"] = reply;
        ASSERT_TRUE(adventurer.begin("60001"));
        ASSERT_TRUE(reads(words));
        ASSERT_TRUE(answers("LABEL_YES"));
        ASSERT_TRUE(player.waitForScreen(MenuBtnEnum::WORLD_MAP));
    }
}

TEST_F(DungeonLeaving, AtAnyMomentLeavesNothingBehind) {
    const Place places[] = {kBeforeMonster,           kBeforeDraw,
                            {"60002", {14, 32}, kUp}, {"60002", {19, 30}, kRight},
                            {"60004", {10, 12}, kUp}, {"60001", {7, 13}, kUp}};
    for (const Place& place : places) {
        // Three moments for each place, so that leaving falls into different stages of a walk or
        // an event.
        for (double seconds : {1.2, 2.0, 3.1}) {
            SCOPED_TRACE(place.copy + " after " + std::to_string(seconds));
            ASSERT_TRUE(adventurer.rollFrom(place));
            player.pass(seconds);
            ASSERT_TRUE(player.open(MenuBtnEnum::MAIN));
            // Gives late replies and timers the time to come back and open something over the main
            // screen.
            player.pass(2.5);
            ASSERT_TRUE(player.closeNotices());
            EXPECT_EQ(LayerManager::instance().messageParent->childCount(), 0);
            EXPECT_EQ(Game::instance().fightPanel(), nullptr);
        }
    }
}

TEST_F(DungeonLeaving, KeepsWhatALateReplyBrings) {
    ASSERT_TRUE(adventurer.rollFrom(kBeforeMonster));
    // Slows the server down only from the fight on, so its reply is still under way when the
    // player leaves.
    player.onCommand = [this](const PlayDriver::Command& command) {
        if (command.name == "BA_FIGHTNPC")
            player.serverSeconds = 1;
    };
    ASSERT_TRUE(adventurer.playByHand([this] { return player.timesSent("BA_FIGHTNPC") == 1; }));
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    player.pass(3);
    EXPECT_TRUE(differencesFromServer(player).empty()) << "after a fight that nobody saw";
    player.serverSeconds = PlayDriver::kServerSeconds;

    ASSERT_TRUE(adventurer.standAt({"60001", {7, 10}, kLeft}));
    player.replies["BA_VAIL"] = json(
        "{'r': '0', 'd': {'fight': 1, 'isBuyDice': 0, 'reward': {'iswin': 1, 'other': {'healing': 3}}}}");
    player.serverSeconds = 1;
    const int batches = player.timesSent("BA_VAIL");
    ASSERT_TRUE(player.tap("roll"));
    // Leaves only once the batch is out; before that there would be no late reply to keep.
    ASSERT_TRUE(player.waitFor([&] { return player.timesSent("BA_VAIL") > batches; }));
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    player.pass(3);
    // Two at the start and three from the late reply make five.
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("healing"), 5);
    EXPECT_EQ(GoodsExpandInfoManager::instance().getItem("dice"), 1);
}

TEST_F(DungeonLeaving, SendsTheStepsThatStillWait) {
    ASSERT_TRUE(adventurer.standAt({"60001", {3, 14}, kRight}));
    const int batches = player.timesSent("BA_VAIL");
    // The first batch stays unanswered while both steps are made, so the second step has to wait
    // in the client.
    player.serverSeconds = 4;
    for (int x : {4, 5}) {
        ASSERT_TRUE(player.tap("roll"));
        ASSERT_TRUE(player.waitFor([x] { return Adventurer::tile().x == x; }));
    }
    EXPECT_EQ(player.timesSent("BA_VAIL"), batches + 1) << "one at a time";
    player.serverSeconds = PlayDriver::kServerSeconds;
    ASSERT_TRUE(adventurer.resume("60001"));
    // The entry starts from the server's place, so 5,14 shows that the waiting step was sent
    // before the run was opened again.
    EXPECT_EQ(Adventurer::tile(), (GridPoint{5, 14}));
    EXPECT_TRUE(board().role().standTile().isPicked());
}

} // namespace

} // namespace client::copy
