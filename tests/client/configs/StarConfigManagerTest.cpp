/*
 * Reads star tables out of the configInfo of ConfigManager, where the key cs must be set before
 * the lookups, and checks which place in a row fills which field.
 */
#include "client/configs/StarConfigManager.h"

#include "client/configs/ConfigManager.h"
#include "tests/support/TableTest.h"

namespace client {

using StarConfigManagerTest = TableTest;

TEST_F(StarConfigManagerTest, ReadsRowsByTheirPlaces) {
    ConfigManager::instance().configInfo.set("cs", json(R"({
        "STAR_POWER_UP_TABLE":{"3":{"2":[[9,0.1],[9,0.2],[9,"0.3"],[9,0.05]]}},
        "STAR_RATE_TABLE":{"3":{"1":[0.8,0.2,0,1,1000,5,4,2,3]}},
        "STAR_ITEM_NEED":{"4":[2,"suit","30000001","30000002","30000003","30000004","30000005"]},
        "STAR_ALL_ITEM":{"30000001":{"id":30000001,"name":"ring"}},
        "GOODS_DESC":{"5":{"get":"here","use":"this","name":"n"}}})"));
    const StarConfigManager& stars = StarConfigManager::instance();
    // The second number of each pair counts: com1 is from the first pair, int1 from the third,
    // skill1 from the fourth.
    Ref<StarPropChangeConfigInfo> change = stars.GetStarPropChange(3, 2);
    EXPECT_EQ(change->com1, 0.1);
    EXPECT_EQ(change->int1, 0.3);
    EXPECT_EQ(change->skill1, 0.05);
    EXPECT_EQ(stars.GetStarPropChange(3, 0)->com1, 0);

    // Level 0 reads the row 1, the step to be taken next; level 1 would need a row 2 and gets
    // zeros.
    Ref<StarConfigInfo> step = stars.GetStarConfig(3, 0);
    EXPECT_EQ(step->successRio, 0.8);
    EXPECT_EQ(step->gamePoint, 1000);
    EXPECT_EQ(step->suit, 4);
    EXPECT_EQ(step->cardCount, 3);
    EXPECT_EQ(stars.GetStarConfig(3, 1)->gamePoint, 0);

    EXPECT_EQ(stars.GetSuitConfig("4")->item4Id, "30000005");
    EXPECT_EQ(stars.GetSuitItemConfig("30000001")->id, "30000001");
    EXPECT_EQ(stars.GetSuitItemConfig("30000001")->desc, "");
    EXPECT_EQ(stars.GetGoodsDesc("5")->itemGet, "here");
}

} // namespace client
