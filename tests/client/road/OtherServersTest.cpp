/*
 * Feeds the client with answers and tables that differ in form from those of the practice server,
 * and checks that it still copes. A test puts a fixed answer into player.replies under the name of
 * a command, changes a copy of a table, or hands a message straight to the broadcaster. Then it
 * plays on through the screens and looks at what the player sees or what was sent. The change has
 * to be in place before the step that reads it.
 */
#include "client/Edition.h"
#include "client/configs/TitleConfigManager.h"
#include "client/configs/VipConfigManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/module/BagModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/net/MessageBroadcaster.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/copy/fightPanelClass/cells/RewardCells.h"
#include "client/subsys/copy/utils/TileInfo.h"
#include "engine/base/Json.h"
#include "server/Goods.h"
#include "tests/client/subsys/activity/Roads.h"
#include "tests/client/subsys/copy/Adventurer.h"

namespace client {

namespace {

// What the protocol allows, and the practice server never says.
struct OtherServers : testing::Test {
    PlayDriver player;
};

TEST_F(OtherServers, MayNameTheFirstPicturesInPlaceOfOurs) {
    player.offer("versions.json", engine::writeJson(Value::object({{"cv", kFirstTextures}})));
    ASSERT_TRUE(player.start());
    EXPECT_TRUE(player.arriveHome());
}

TEST_F(OtherServers, MayCallTheFirstStepOpen) {
    // Has to be set before the start, which decides on the lessons.
    player.hasTutorial = true;
    ASSERT_TRUE(player.startAtHome("{'steps': {'rollOperate': '1'}}"));
    EXPECT_EQ(guide::runningLesson(), "copyOperate");
}

TEST_F(OtherServers, MayCallAnEmptyListNull) {
    ASSERT_TRUE(player.startAtHome());
    player.replies["FS_GETFS"] = json("{'ret': '0', 'pages': 0, 'list': null}");
    ASSERT_TRUE(player.open(MenuBtnEnum::FRIEND));
    ASSERT_TRUE(player.tap("tab1"));
    player.pass(1);
    // Set only after the list has been opened with null, so the second request counted below is
    // the one that the notice causes.
    NotificationManager::instance().setNoticeObject(MessageBCEnum::CAN_ENERGY, json("{'nums': 1}"));
    player.pass(1);
    EXPECT_EQ(player.timesSent("FS_GETFS"), 2) << "his first fan sends him energy";
}

TEST_F(OtherServers, MayListAnOpenBattleWithNull) {
    ASSERT_TRUE(player.startAtHome("{'level': 60}"));
    // 20005 has null where 20001 has a text; it must be open to a tap all the same.
    player.replies["DARK_PRO"] = json("{'r': '0', 'd': {'20001': '0', '20005': null}, 'laveNums': 0}");
    ASSERT_TRUE(player.open(MenuBtnEnum::DARK_WORLD_MAP));
    player.pass(3);
    EXPECT_TRUE(player.find("battle:20005")->isTouchable());
}

TEST_F(OtherServers, MayGiveACardUnasked) {
    ASSERT_TRUE(player.startAtHome());
    server::Player kept = player.onServer();
    // Books the card on the server and returns the goods for the message, so both sides end with
    // the same single card.
    const Value goods = server::give(player.server().world(), kept, json("{'item': {'13000021': 1}}"));
    MessageBroadcaster::acceptNetMsg(Value::object({{"m", "NO_ALERT"}, {"p", Value::list({1, goods})}}));
    player.pass(5);
    // What announces the card has to be tapped away before the bag can be opened.
    player.tapAt({320, 480});
    player.pass(3);
    ASSERT_TRUE(player.open(MenuBtnEnum::BAG));
    player.pass(3);
    EXPECT_EQ(BagModule::instance().getItem("13000021"), 1);
}

TEST_F(OtherServers, MayGiveTheFirstPurchaseAway) {
    struct Case {
        std::string name;
        std::string_view screen;
        std::string_view button;
        std::string_view question;
    };
    // Each case has a player of its own, so nothing that the first one did can show up in the
    // second.
    for (const Case& c : {Case{"anna", MenuBtnEnum::SHOP, "buy:11111", "LABEL_BUY"},
                          Case{"bert", MenuBtnEnum::SKY_ARENA, "buy", "SKY_BUY_3"}}) {
        SCOPED_TRACE(c.screen);
        ASSERT_TRUE(player.startAtHome("{'level': 30}", c.name));
        // A Value refers to shared contents: set() on the temporary below changes the table
        // itself. Without the deep copy, the prices of the practice server would change too.
        const Value table = player.server().world().tables["uv"].deepCopy();
        for (const char* section : {"ENERGY_PRICE", "PVP_PRICE"})
            Value(table[section]["1"]).set("price", 0);
        VipConfigManager::instance().initConfig(table);
        ASSERT_TRUE(player.open(c.screen));
        player.pass(2);
        ASSERT_TRUE(player.tap(c.button));
        // The question has to appear with the price 0 filled in.
        EXPECT_TRUE(player.sees(LanguageHelper::T2(c.question, 0), 2));
    }
}

TEST_F(OtherServers, MayLeaveTheFirstVipLevelAndATitlesCostOutOfTheirTables) {
    ASSERT_TRUE(player.startAtHome("{'level': 60, 'user': {'titlelv': 23}}"));
    const server::Tables& tables = player.server().world().tables;
    const Value levels = tables["uv"].deepCopy();
    // Only the client gets this table. The server goes on with its own, which still has the level.
    Value(levels["VIP_MAIN"]).remove("0");
    VipConfigManager::instance().initConfig(levels);
    // Neither number may count as a full bag, not even a limit of 0.
    for (const int told : {100, 0}) {
        UserInfoManager::s_user()->maxNumCard = told;
        EXPECT_TRUE(chart::checkRoomInBag()) << told;
    }
    const Value titles = tables["ti"].deepCopy();
    // 23 is the title that the player was given above, so the screen looks up just the entry that
    // now has no cost. It must show 0.
    Value(titles["23"]).remove("decvalue");
    TitleConfigManager::instance().initConfig(titles);
    ASSERT_TRUE(player.open(MenuBtnEnum::TITLE));
    player.pass(1);
    EXPECT_TRUE(player.find(LanguageHelper::T("TITLE_DAY_COST") + " 0"));
}

TEST_F(OtherServers, MayCallAWinTrue) {
    ASSERT_TRUE(activity::visit(player, activity::kStrong, "bossFight"));
    // The win comes as a JSON true, unlike the texts for numbers such as 'r'. If it weren't
    // understood, he would be asked to revive and ACT_SELECT would never be sent.
    player.replies["ACT_BOSSFIGHT"] =
        json("{'r': '0', 'isFirst': true, 'recid': 'none', 'isWin': true, 'laveinFbNums': 3}");
    player.replies["ACT_SELECT"] = json("{'r': '0', 'reward': {'user': {'gamepoint': 5}}}");
    ASSERT_TRUE(player.tap("fight"));
    player.pass(8);
    EXPECT_EQ(player.timesSent("ACT_SELECT"), 1) << "he is asked to revive";
}

TEST_F(OtherServers, TellTheNewCountOfAnEventsItem) {
    using namespace copy;
    ASSERT_TRUE(player.startAtHome(kVeteran));
    Adventurer adventurer{player};
    // The fisherman says nothing after his gift.
    Value(MapConfigManager::instance().GetDialogData("60003fisher2")->row).set("child", Value::list());
    // The client and the server each have a copy of the dialog; both lose what follows, so that
    // they agree on where it ends.
    Value(player.server().world().tables["mc"]["dialog"]["60003fisher2"]).set("child", Value::list());
    ASSERT_TRUE(adventurer.standAt({"60003", {25, 17}, kLeft, "1", "{'items': {'40000004': 1}}"}));
    // He starts with one such item, and the reply says 2. That is the new total: adding it would
    // give 3, and the check at the end expects 2.
    player.replies["BA_VAIL"] = json("{'r': '0', 'd': {'item': {'40000004': 2}}}");
    ASSERT_TRUE(player.tap("roll"));
    // From {25, 17} he faces left, so one step brings him to {24, 17}; the event is over when he
    // is free again.
    ASSERT_TRUE(adventurer.playByHand([] {
        return Adventurer::tile() == GridPoint{24, 17} && Adventurer::isFree();
    }));
    player.pass(3);
    EXPECT_EQ(Adventurer::board().buffControl().GetAllBuffCount(), 2);
}

TEST_F(OtherServers, MayKeepNoRecordOfAFight) {
    using namespace copy;
    ASSERT_TRUE(player.startAtHome(kVeteran));
    Adventurer adventurer{player};
    ASSERT_TRUE(adventurer.standAt({"60001", {5, 10}, kLeft, "1"}));
    // An empty text stands where the record of the fight would be.
    player.replies["BA_GET"] = json("{'r': '0', 'd': ''}");
    ASSERT_TRUE(adventurer.switchAutoOn());
    ASSERT_TRUE(player.waitFor([this] { return player.timesSent("BA_GET") == 1; }));
    player.pass(30);
    EXPECT_FALSE(MessageBoxManager::instance().topBox()) << "automatic play waits for a tap";
    player.replies.clear();
}

TEST_F(OtherServers, MayKeepNoRecordOfAChallenge) {
    ASSERT_TRUE(activity::visit(player, activity::kStrong, "skyArena"));
    // As in the test before, but in the arena, where he starts the fight himself.
    player.replies["BA_GET"] = json("{'r': '0', 'd': ''}");
    ASSERT_TRUE(player.tap("challenge"));
    player.pass(6);
    EXPECT_EQ(player.timesSent("BA_GET"), 1);
    EXPECT_FALSE(MessageBoxManager::instance().topBox()) << "it lies over the banner of his victory";
}

// The program has stood at the entry screen overnight.
TEST_F(OtherServers, MayTellTheDaysPurchasesOnlyAtTheLogin) {
    ASSERT_TRUE(player.startAtHome("{'level': 30}"));
    // Goes only as far as the entry screen, so the day changes before he logs in.
    ASSERT_TRUE(player.start());
    player.jump(server::kDay);
    // Copied, because the 3 purchases are meant for the login's reply alone and must not get into
    // the server's own record.
    const Value record = player.onServer().user().deepCopy();
    Value(record).set("energyBuyNums", 3);
    player.replies["U_SetUser"] = Value::list({record, Value::object(), 1});
    // This reply says nothing of purchases, so the 3 from the login must survive it.
    player.replies["U_CH"] = json("{'gamepoint': 5}");
    ASSERT_TRUE(player.arriveHome());
    player.pass(5);
    EXPECT_EQ(UserInfoManager::s_user()->energyBuyCount, 3);
    // Now the day changes while he plays, and the client has to set the count back by itself.
    player.jump(server::kDay);
    player.pass(5);
    EXPECT_EQ(UserInfoManager::s_user()->energyBuyCount, 0) << "a new day";
}

TEST_F(OtherServers, MayDescribeTheCoinsOfAnExperienceCell) {
    using namespace copy;
    ASSERT_TRUE(player.startAtHome(kVeteran));
    ASSERT_TRUE(Adventurer{player}.begin("60001"));
    BattleMap& board = Adventurer::board();
    TileInfo& tile = board.role().standTile();
    // Rewards are kept under the place of their tile, its coordinates joined with '_', as in
    // "5_10". set() writes into the board's own rewards, where the cell finds them.
    Value(board.rewardobj())
        .set(tile.point.joined('_'), json("{'desc': {'user': {'gamepoint': '金币*5', 'exp': '经验*9'}}}"));
    // Runs the cell directly for the tile on which he stands, so no step or roll is needed. The
    // description has both coins and experience, and the text for the experience must appear.
    make<ExpTileCell>(json("{}"))->Execute({.role = board.role(), .map = board, .tile = tile});
    EXPECT_TRUE(player.sees("经验*9", 2));
}

} // namespace

} // namespace client
