/*
 * Loads small tables for player levels, prices, titles, recharges and gifts, and reads them back
 * through their managers. Each test calls initConfig before its lookups, since these answer from
 * what it has taken in, and a second call replaces the earlier rows. Some columns have other names
 * than the fields that hold them, such as exp and goldPoint.
 */
#include "client/configs/GiftConfigManager.h"
#include "client/configs/PlatformConfigManager.h"
#include "client/configs/RoleConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/configs/VipConfigManager.h"
#include "tests/support/TableTest.h"

namespace client {

using PlayerTablesTest = TableTest;

TEST_F(PlayerTablesTest, HoldsPlayerLevelsWithinTheTable) {
    RoleConfigManager& levels = RoleConfigManager::instance();
    levels.initConfig(
        json(R"({"0":{"lv":1,"needexp":0},"12":{"lv":13,"needexp":"90"},"199":{"lv":200,"needexp":500}})"));
    struct Case {
        std::string_view key;
        int level; // 0: there is no such row.
    };
    // The ends are 0 and 199, so 250 gives the last row and -3 the first. 13 lies between them
    // without a row, and x is no number, so both find nothing.
    for (const Case& c :
         {Case{"12", 13}, Case{"250", 200}, Case{"200", 200}, Case{"-3", 1}, Case{"13", 0}, Case{"x", 0}}) {
        Ref<RoleConfigInfo> level = levels.getConfigById(c.key);
        EXPECT_EQ(level ? level->lv : 0, c.level) << c.key;
    }
    EXPECT_EQ(levels.numItem(), 3);
    levels.initConfig(json(R"({"0":{"needexp":7}})"));
    EXPECT_EQ(levels.expArray, std::vector{7});
    levels.initConfig(json(R"([{"needexp":0},{"needexp":30}])")); // As a list, since the keys count from 0.
    EXPECT_EQ(levels.expArray, (std::vector{0, 30}));
    EXPECT_EQ(levels.getConfigById("1")->needexp, 30);
}

TEST_F(PlayerTablesTest, PricesRepeatedPurchases) {
    VipConfigManager& vip = VipConfigManager::instance();
    vip.initConfig(
        json(R"({"VIP_MAIN":{"0":{"exp":100,"risks":2,"oldMan":3}},"ENERGY_PRICE":{"1":{"price":20}},
        "PVP_PRICE":{"2":{"price":30,"riskPrice":40}}})"));
    EXPECT_EQ(vip.getVipConfigByKey("0")->goldPoint, 100);
    EXPECT_EQ(vip.getVipConfigByKey("0")->copyCanBuyNum, 2);
    EXPECT_EQ(vip.getVipConfigByKey("0")->canConvert, 3);
    EXPECT_FALSE(vip.getVipConfigByKey("1"));
    EXPECT_EQ(vip.getEnergyPrice(1), 20);
    // One row of PVP_PRICE holds two prices: price is read here, riskPrice by the next call.
    EXPECT_EQ(vip.getPvpPrice(2), 30);
    EXPECT_EQ(vip.getCopyBuyPrice(2), 40);
}

TEST_F(PlayerTablesTest, ReadsTitlesRechargesAndGifts) {
    TitleConfigManager::instance().initConfig(json(R"({"1":{"id":1,"ctlvalue":5,"upparma4":0.1}})"));
    EXPECT_EQ(TitleConfigManager::instance().getTitleConfigInfoByKey("1")->ctlValue, 5);
    // Exact comparison works because both sides come from the same decimal text.
    EXPECT_EQ(TitleConfigManager::instance().getTitleConfigInfoByKey("1")->upparma4, 0.1);
    EXPECT_FALSE(TitleConfigManager::instance().getTitleConfigInfoByKey("0"));

    PlatformConfigManager::instance().initConfig(
        json(R"({"MONTH":{"id":"m","num":25},"GOODS_INFO":[{"id":"g"}]})"));
    EXPECT_EQ(PlatformConfigManager::instance().monthCardConfig["num"], 25);
    EXPECT_EQ(PlatformConfigManager::instance().goodsInfoList[0]["id"], "g");
    EXPECT_EQ(PlatformConfigManager::instance().notifyUrl, "");

    GiftConfigManager::instance().initConfig(
        json(R"({"SHOP":{"a":{"id":"10"},"b":{"id":"9","remark":"r","limits":-1},"c":{"id":"100"}}})"));
    const auto& gifts = GiftConfigManager::instance().GetInfo();
    ASSERT_EQ(gifts.size(), 3u);
    // The order is by number: 9, 10, 100. Ordered as text it would read 101009, and in the order
    // of the keys 109100.
    EXPECT_EQ(gifts[0]->id + gifts[1]->id + gifts[2]->id, "910100");
    EXPECT_EQ(gifts[0]->title, "r");
}

} // namespace client
