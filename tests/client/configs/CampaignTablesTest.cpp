/*
 * Feeds small tables to the managers for battles, chapters and maps and checks the records they
 * build. Battles, chapters and dialogues are linked into trees that the tests follow from the
 * first record down. The managers are singletons, so a test first loads its own table and then
 * asks. Identifiers come as numbers and as text, and both have to lead to the same record.
 */
#include "client/configs/CopyConfigManager.h"
#include "client/configs/DarkCopyConfigManager.h"
#include "client/configs/MapConfigManager.h"
#include "tests/support/TableTest.h"

namespace client {

namespace {

using CampaignTablesTest = TableTest;

// Puts a space behind each identifier, also the last, so the expected texts end in one.
template <class T>
std::string ids(const std::vector<Ref<T>>& records) {
    std::string all;
    for (const Ref<T>& record : records)
        all += record->id + " ";
    return all;
}

} // namespace

TEST_F(CampaignTablesTest, ChainsTheBattlesOfTheWorldMap) {
    CopyConfigManager& copies = CopyConfigManager::instance();
    // The child 60002 stands before its parent 60001, so battles can be linked only once all of
    // them are read. 10000 names the same parent and yet is not among the children expected below.
    copies.initConfig(json(R"({"FIRST":60001,"PROFIRST":"80001","STORY":{"a":1},"W":{"1":{"id":"1"}},
        "B":{"60002":{"id":"60002","pid":"60001","type":"normal"},
            "60001":{"id":"60001","pid":"","type":"normal","cardlist":"30000001,90001","fights":3},
            "10000":{"id":"10000","pid":"60001","type":"normal"},
            "80001":{"id":"80001","pid":"60001","type":"pro","cardlist":"90001"},
            "60009":{"id":"60009","pid":"nobody"}},
        "M":{"m1":{"id":"m1","pid":"","round":["m1_1","m1_2"],"roundmaster":["10000001","10000002"]},
            "m2":{"id":"m2","pid":"m1"}}})"));
    Ref<BattleConfigInfo> first = copies.GetFirstBattle();
    EXPECT_EQ(first->id, "60001");
    EXPECT_EQ(ids(first->childBattles), "60002 80001 ");
    EXPECT_EQ(first->dropCards, (std::vector<std::string>{"30000001", "90001"}));
    EXPECT_EQ(first->copyStatus, CopyStatusEnum::LOCK);
    EXPECT_EQ(copies.GetFirstProBattle()->dropCards.size(), 1u);
    EXPECT_EQ(copies.GetFirstProBattle()->normalid(), "60001");
    // Its parent is not in the table. The battle can be found all the same and keeps the parent's
    // identifier as it was given.
    EXPECT_EQ(copies.getBattleInfoByID("60009")->normalid(), "nobody");
    // A normal battle and its pro battle lead to each other. 60002 has no such partner and "1" is
    // no battle, and both give an empty text.
    EXPECT_EQ(copies.getOtherBattleid("60001"), "80001");
    EXPECT_EQ(copies.getOtherBattleid("80001"), "60001");
    EXPECT_EQ(copies.getOtherBattleid("60002"), "");
    EXPECT_EQ(copies.getOtherBattleid("1"), "");

    Ref<ChapterConfigInfo> chapter = copies.getChapterInfoByID("m1");
    EXPECT_EQ(ids(chapter->childChapters), "m2 ");
    EXPECT_EQ(chapter->masters[1], "10000002");
    EXPECT_EQ(chapter->copyStatus, CopyStatusEnum::NONE);
    EXPECT_EQ(copies.getWorldConfigLength(), 1);
}

TEST_F(CampaignTablesTest, FindsTheFirstBattleOfTheDarkLand) {
    // The first battle is the one whose parent is -1, as a number or as text. The second round
    // loads into the same manager, so the single child also shows that the old table was replaced
    // and not added to.
    for (std::string_view root : {"-1", "\"-1\""}) {
        DarkCopyConfigManager::instance().initConfig(json(R"({"BATTLEFIELD_INFO":{
            "20002":{"id":"20002","pid":20001,"enegy":6,"battlefieldType":1},
            "20001":{"id":"20001","pid":)" + std::string(root) +
                                                          "}}}"));
        Ref<DarkBattleConfigInfo> first = DarkCopyConfigManager::instance().GetFirstBattle();
        ASSERT_TRUE(first);
        EXPECT_EQ(first->id, "20001");
        EXPECT_EQ(ids(first->childBattles), "20002 ");
        EXPECT_EQ(first->childBattles[0]->enegy, 6);
    }
}

TEST_F(CampaignTablesTest, GivesADungeonItsMapEventsAndDialogues) {
    MapConfigManager& maps = MapConfigManager::instance();
    // The map is stored as "cave.json" but a battle names it "cave". Its layer is the innermost of
    // the nested children, the one with col 9.
    maps.InitConfig(json(R"({"map":{"cave.json":{"cwidth":80,"children":[{"children":[{"col":9}]}]}},
        "buff":{"Desert":{"icon":"sun"}},"item":{"3":{"icon":"box"}},
        "event_coordinate":{"60001":[{"coordinate":"3,4","colorid":5},{"coordinate":"3,4","colorid":6}]},
        "event_desc":{"60001":[{"title":"t"}]},
        "dialog":{"d1":{"id":"d1","rewardid":"gold-5","sendto":{"x":0,"y":3,"d":1},"type":2,"child":[
            {"id":"d2","rewardid":"all","sendto":{"x":0,"y":0,"d":1},"child":[{"id":"d3"}]},{"id":"d4","child":[]}]}}})"));
    BattleConfigInfo battle(json(R"({"map":"cave","type":"pro"})"));
    // The battle lives on the stack, so it holds a reference of its own; its count then cannot
    // fall to zero when others let go of it.
    battle.retain();
    MapSource source = maps.GetMapData(battle);
    EXPECT_EQ(source.layer["col"], 9);
    EXPECT_EQ(source.map["cwidth"], 80);
    EXPECT_EQ(source.type, "pro");
    EXPECT_EQ(maps.GetBuffData("Desert")["icon"], "sun");
    EXPECT_TRUE(maps.GetBoxData("4").isNull());
    // Two events share this coordinate and the first one wins. A coordinate or a battle without an
    // event gives "1".
    EXPECT_EQ(maps.GetEventType("60001", "3,4"), "5");
    EXPECT_EQ(maps.GetEventType("60001", "4,3"), "1");
    EXPECT_EQ(maps.GetEventType("none", "3,4"), "1");

    // Only the part before the first dash names the dialogue, so "d1-7-8" finds d1. The reward is
    // cut in the same way, "gold-5" to "gold".
    for (std::string_view id : {"d1", "d1-7-8"}) {
        Ref<DialogConfigInfo> dialog = maps.GetDialogData(id);
        EXPECT_EQ(dialog->rewardid, "gold");
        EXPECT_EQ(engine::writeJson(dialog->sendto), "[0,3,1]");
        EXPECT_EQ(ids(dialog->child), "d2 d4 ");
        EXPECT_EQ(dialog->child[0]->rewardid, "all");
        // A target with x and y both 0 counts as none, whereas x 0 and y 3 above is a real one.
        EXPECT_TRUE(dialog->child[0]->sendto.isNull());
        EXPECT_EQ(ids(dialog->child[0]->child), "d3 ");
    }
    // An unknown dialogue gives an empty record and not a null reference, so its fields can be
    // read.
    EXPECT_EQ(maps.GetDialogData("none")->msg, "");
}

} // namespace client
