/*
 * Checks the bag, a map from id to count, through adding, removing, selling and listing. Tests
 * fill it with replace, call one operation and compare the content as JSON text, in places also
 * the saved file, which shows when the bag is written.
 */
#include "client/module/BagModule.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/configs/CardConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "engine/base/Json.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

using testing::ElementsAre;

class Bag : public testing::Test {
protected:
    static BagModule& bag() { return BagModule::instance(); }
    static std::string content() { return engine::writeJson(bag().GetItems()); }

    ScriptedGame game;
};

TEST_F(Bag, HoldsACardOnceAndTheRestAsSouls) {
    struct Case {
        std::string_view before;
        std::string_view id;
        int count;
        std::string_view after;
    };
    // A card (1000001) is kept once, and further copies become its soul (2000001). Three copies
    // added to an empty bag give one card and two souls; souls themselves simply add up, 4 + 2 =
    // 6.
    for (const Case& c : {
             Case{"{}", "1000001", 3, R"({"1000001":1,"2000001":2})"},
             Case{R"({"1000001":1})", "1000001", 1, R"({"1000001":1,"2000001":1})"},
             Case{R"({"1000001":1,"2000001":4})", "2000001", 2, R"({"1000001":1,"2000001":6})"},
         }) {
        bag().replace(*engine::parseJson(c.before));
        bag().AddProps(c.id, c.count);
        EXPECT_EQ(content(), c.after);
        EXPECT_EQ(game.readFile("datas/baginfo.txt"), c.after);
    }
}

TEST_F(Bag, ForgetsTheRecordOfACardThatHasGone) {
    CardConfigManager::instance().initConfig(json("{'1000001': {}}"));
    CardInfoManager::CreateCardInfo(json("['a', '1000001', 0, 0, 0]"));
    bag().replace(json("{'1000001': 1, '2000001': 2}"));
    // The result tells whether any are left: one of two souls remains, but the only card does not.
    // With the last card its record goes as well.
    EXPECT_TRUE(bag().DelProps("2000001"));
    EXPECT_TRUE(CardInfoManager::GetCardInfo("1000001"));
    EXPECT_FALSE(bag().DelProps("1000001"));
    EXPECT_FALSE(CardInfoManager::GetCardInfo("1000001"));
    EXPECT_EQ(content(), R"({"2000001":1})");
}

TEST_F(Bag, StopsASaleAtTheEntryThatIsMissing) {
    bag().replace(json("{'2000001': 2, '2000002': 2}"));
    bag().SaveDB();
    // The first entry is sold before the second is found short, 3 wanted of 2. The sale made so
    // far stays in memory, while the file keeps the state saved before.
    EXPECT_THROW(bag().delPropsBag(json("[{'id': '2000001', 'num': 2}, {'id': '2000002', 'num': 3}]")),
                 MissingGoods);
    EXPECT_EQ(content(), R"({"2000002":2})");
    EXPECT_EQ(game.readFile("datas/baginfo.txt"), R"({"2000001":2,"2000002":2})");
}

TEST_F(Bag, ListsEveryCopyOfACardButNoSouls) {
    bag().replace(json("{'1000001': 2, '2000001': 5, '1000002': 1}"));
    // A card held twice is listed twice.
    EXPECT_THAT(bag().GetRaviks(), ElementsAre("1000001", "1000001", "1000002"));
}

TEST_F(Bag, LearnsItsSizeFromTheServerButNotFromAFailure) {
    UserInfoManager::instance().init();
    game.push("U_SetUser", json("[{'uid': '7'}]"));
    game.answer("B_GET", json("{'r': '0', 'm': 120}"));
    bag().SyncServerData({});
    game.exchange();
    EXPECT_EQ(UserInfoManager::s_user()->maxNumCard, 120);
    // This reply carries no size, so the 120 learned before must stand.
    game.answer("B_GET", json("{'r': '-1'}"));
    bag().SyncServerData({});
    game.exchange();
    EXPECT_EQ(UserInfoManager::s_user()->maxNumCard, 120);
}

} // namespace

} // namespace client
