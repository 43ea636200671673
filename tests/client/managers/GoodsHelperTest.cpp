/*
 * Checks how goods from a server reply reach their stores, leave them again and are turned into
 * lines for display. The stores start out unready: `login` loads them and compares them with the
 * server, and goods that arrive earlier have to wait for that. Store contents are compared as JSON
 * text, both in memory and in the saved files.
 */
#include "client/managers/GoodsHelper.h"

#include <gtest/gtest.h>

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/configs/MapConfigManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/managers/ItemStores.h"
#include "client/managers/SuitInfoManager.h"
#include "client/module/BagModule.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

class Goods : public testing::Test {
protected:
    Goods() {
        // The second entry has no "needNums", so its fragments are never exchanged for a card.
        FragConfigManager::instance().initConfig(
            json("{'9000001': {'cardId': '1000001', 'needNums': 10}, '9000002': {'cardId': '1000002'}}"));
    }
    void login() {
        ItemStores::load({}, {});
        game.exchange();
    }
    static std::string content(const ItemStore& store) { return engine::writeJson(store.GetInfo()); }

    ScriptedGame game;
};

TEST_F(Goods, GoIntoTheirStoresAndFullSetsOfFragmentsBecomeCards) {
    login();
    GoodsHelper::getGoods(
        json("{'user': {'gamepoint': 5}, 'frag': {'9000001': 25, '9000002': 25},"
             " 'other': {'dice': 2}, 'random': [{'desc': 'luck'}], 'iswin': 1}"));
    // 25 fragments at 10 a card make two cards and leave 5. One card is kept in the bag as 1000001
    // and the other as 2000001.
    EXPECT_EQ(content(FragInfoManager::instance()), R"({"9000001":5,"9000002":25})");
    EXPECT_EQ(content(BagModule::instance()), R"({"1000001":1,"2000001":1})");
    EXPECT_EQ(content(GoodsExpandInfoManager::instance()), R"({"dice":2})");
    EXPECT_EQ(game.readFile("datas/baginfo.txt"), R"({"1000001":1,"2000001":1})");
    EXPECT_EQ(game.readFile("datas/fraginfo.txt"), R"({"9000001":5,"9000002":25})");
}

TEST_F(Goods, WaitForAStoreThatIsNotYetComparedWithTheServer) {
    SuitInfoManager& suits = SuitInfoManager::instance();
    game.writeFile("datas/suitinfo.txt", R"({"1":1})");
    Value goods = json("{'suit': {'1': 2}}");
    GoodsHelper::getGoods(goods);
    goods.set("suit", Value()); // The caller may change its object later: that must have no effect.
    // Neither the saved 1 nor the waiting 2 shows before the login; afterwards they add up to 3.
    EXPECT_EQ(suits.getItem("1"), 0);
    login();
    EXPECT_EQ(suits.getItem("1"), 3);
    GoodsHelper::getGoods(json("{'suit': {'1': 1}}"));
    EXPECT_EQ(suits.getItem("1"), 4);
}

TEST_F(Goods, AreCountedOnceWhenTheServersListHoldsThemAlready) {
    // The gift was given before the client asked for the list, so the list holds it: 9 of 10 for a card.
    game.answer("B_FRAG", [](const Value& params) {
        // The client sends a digest of its list, written as "id:count|". The digest of 9 fragments
        // is accepted; any other is answered with the server's own list.
        return params[0] == engine::md5("9000001:9|")
                   ? json("{'r': '0'}")
                   : Value::object({{"r", "9014"}, {"i", R"({"9000001":9})"}});
    });
    // The 5 are already among the server's 9. Counting them again would give 14, enough for one
    // card with 4 left, so the empty bag below proves that this did not happen.
    GoodsHelper::getGoods(json("{'frag': {'9000001': 5}}"));
    login();
    EXPECT_EQ(content(FragInfoManager::instance()), R"({"9000001":9})");
    EXPECT_EQ(content(BagModule::instance()), "{}");
}

TEST_F(Goods, LeaveTheirStoresOrSayWhatIsMissing) {
    login();
    SuitInfoManager::instance().replace(json("{'1': 2}"));
    GoodsHelper::reduceGoods(json("{'user': {'gamepoint': 5}, 'suit': {'1': 1}}"));
    EXPECT_EQ(SuitInfoManager::instance().getItem("1"), 1);
    // The suit falls from 1 to 0 before the dice turn out to be lacking, and it is not put back.
    // An entry that reaches 0 leaves the store, hence the "{}" in the file.
    EXPECT_THROW(GoodsHelper::reduceGoods(json("{'suit': {'1': 1}, 'other': {'dice': 1}}")), MissingGoods);
    EXPECT_EQ(game.readFile("datas/suitinfo.txt"), "{}") << "the sections before the error count";
}

TEST_F(Goods, AreListedWithNameAndPicture) {
    // Lines end in "\r\n", and the goods "dice" and "unionsGold" find their names under DICE and
    // UNIONS_GOLD.
    LanguageHelper::instance().onLoadComplete("gamepoint=coins\r\nDICE=die\r\nUNIONS_GOLD=guild gold");
    CardConfigManager::instance().initConfig(json("{'1000001': {'name': 'Ann'}}"));
    EquipConfigManager::instance().initConfig(json(
        "{'EQUIP': {'6000001': {'name': 'sword', 'image': '88'}}, 'FRAG': {'7000001': {'name': 'hilt'}}}"));
    MapConfigManager::instance().InitConfig(
        json("{'buff': {'b1': {'icon': '91'}}, 'item': {'i1': {'icon': '92'}}}"));
    std::string lines;
    // The result follows a fixed order of sections, not that of the input: "map.item" comes first
    // here and last in the lines. Two swords with different prefixes merge into one entry of 2. An
    // item without a known card, or a currency without a text, shows its own key as its name, and
    // "desc" supplies the names of the map goods.
    for (const GoodsItemData& item : GoodsHelper::ConvertToArr(json(
             "{'map.item': {'i1': 1}, 'map.buff': {'b1': 2}, 'random': [{'desc': 'luck', 'icon': '5', 'num': "
             "3}],"
             " 'other': {'dice': 4}, 'equip_frag': {'7000001': 5}, 'equip': {'a|6000001': 1, 'b|6000001': 1},"
             " 'unions': {'unionsGold': 6}, 'item': {'2000001': 7, '1999999': 8},"
             " 'user': {'gamepoint': 9.0, 'paygold': 1},"
             " 'desc': {'map.buff': {'b1': 'might'}, 'map.item': {'i1': 'key'},"
             "          'user': {'paygold': {'type': 'exp'}}}}")))
        lines += item.name + " " + item.imageId + " " + std::to_string(item.count) + "\n";
    EXPECT_EQ(lines,
              "coins 50000004 9\n"
              "paygold 50000061 1\n"
              "Ann 2000001 7\n"
              "1999999 1999999 8\n"
              "guild gold 50000079 6\n"
              "sword 88 2\n"
              "hilt 7000001 5\n"
              "die 50000066 4\n"
              "luck 5 3\n"
              "might 91 2\n"
              "key 92 1\n");
    // Coins are written with a "*" before the amount, while other goods such as dice have the
    // number directly behind the name.
    EXPECT_EQ(GoodsHelper::getGetGoodsWord("user", "gamepoint", 30), "coins*30");
    EXPECT_EQ(GoodsHelper::getGetGoodsWord("other", "dice", 2), "die2");
    EXPECT_EQ(GoodsHelper::getGoodsIcon("random", "x"), "");
    EXPECT_EQ(GoodsHelper::getGoodsTypeKey(json("{}")), "");
}

} // namespace

} // namespace client
