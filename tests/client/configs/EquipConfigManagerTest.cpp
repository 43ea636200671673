/*
 * Fills one small table of pieces, fragments and colours through initConfig, then asks for it by
 * piece, by colour and against what the player owns. The table lives in shared managers, which the
 * fixture fills anew for each test. Ownership comes from separate managers, so a test has to put
 * the bag, pieces or fragments there before a check means anything.
 */
#include "client/configs/EquipConfigManager.h"

#include "client/configs/EquipFragConfigManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/module/BagModule.h"
#include "client/subsys/card/Cards.h"
#include "tests/support/TableTest.h"

namespace client {

namespace {

class EquipConfigManagerTest : public TableTest {
protected:
    EquipConfigManagerTest() {
        equips.initConfig(json(R"({
            "EQUIP":{"60001":{"id":"60001","fbid":"20001,20002"},"60002":{"id":60002,"comEquip":{"60001":2,"60003":1}},
                "60003":{"id":"60003"},"60004":{"id":"60004","comEquip":{}}},
            "FRAG":{"70001":{"id":"70001","equipId":"60001","num":10,"fbid":""}},
            "NIAN":{"1":{"4":{"lvName":"+1","cardFieldColor":65280,"color":4}},"2":{"4":{"addSumStr":9,"index":["60001"]}}}})"));
    }

    EquipConfigManager& equips = EquipConfigManager::instance();
};

} // namespace

TEST_F(EquipConfigManagerTest, KnowsHowEachPieceIsMade) {
    // A piece with its own fragment is 0, one made of others by comEquip is 2, and one with
    // neither is -1.
    EXPECT_EQ(equips.getEquipConfig("60001")->type, 0);
    EXPECT_EQ(equips.getEquipConfig("60002")->type, 2);
    EXPECT_EQ(equips.getEquipConfig("60003")->type, -1);
    EXPECT_EQ(equips.getEquipConfig("60001")->path, (std::vector<std::string>{"20001", "20002"}));
    EXPECT_TRUE(equips.getEquipConfig("60003")->path.empty());
    const EquipFragConfigManager& fragments = EquipFragConfigManager::instance();
    // A fragment is found by the piece it makes as well as by its own id, and both give the same
    // object.
    EXPECT_TRUE(fragments.getFragInfo("60001"));
    EXPECT_EQ(fragments.getFragInfo("60001"), fragments.getFragInfo("70001"));
    EXPECT_TRUE(fragments.getFragInfo("70001")->path.empty());
}

TEST_F(EquipConfigManagerTest, KnowsTheColoursOfCards) {
    EXPECT_EQ(equips.getNianConfig(2, 4)->addSumStr, 9);
    EXPECT_EQ(equips.getNianConfig(2, 4)->index[0], "60001");
    // A colour without a row gives an object with zero values, not null.
    EXPECT_EQ(equips.getNianConfig(2, 5)->addSumStr, 0);
    EXPECT_EQ(equips.getCardColorNameByCardColor(4), "+1");
    EXPECT_EQ(equips.getCardColorByCardColor(4), "65280");
    EXPECT_EQ(equips.getCardColorLvByCardColor(4), 4);
}

TEST_F(EquipConfigManagerTest, ReadsTheColourOfACardsNameInEitherForm) {
    const Ref<CardInfo> card = card::freshCard("13000001");
    card->equipColor = 4;
    // 5935359 is 0x5A90FF in decimal. The leading zero of the third form must not turn it into
    // octal, and what is no number falls back to white.
    for (const auto& [written, color] : {std::pair{"5935359", 0x5A90FFu},
                                         {"0x5A90FF", 0x5A90FFu},
                                         {"05935359", 0x5A90FFu},
                                         {"", engine::kWhite},
                                         {"blue", engine::kWhite}}) {
        equips.initConfig(Value::object(
            {{"NIAN", json(R"({"1":{"4":{"cardFieldColor":")" + std::string(written) + R"("}}})")}}));
        EXPECT_EQ(card::shownName(*card).color, color) << written;
    }
}

TEST_F(EquipConfigManagerTest, ComparesWithWhatThePlayerOwns) {
    EquipInfoManager& owned = EquipInfoManager::instance();
    // "60003" is only the instance number of the second key, not the kind of a piece.
    owned.replace(json(R"({"1|60001":1,"60003|60009":1})"));
    EXPECT_TRUE(equips.checkEquip("60001"));
    EXPECT_FALSE(equips.checkEquip("60003"));
    // A mere beginning of 60001 must not match.
    EXPECT_FALSE(equips.checkEquip("6000"));
    EXPECT_FALSE(equips.checkCompound("60002"));
    // 60002 needs two of 60001 and one of 60003. Separate instances add up: keys 1 and 2 make the
    // two.
    owned.replace(json(R"({"1|60001":1,"2|60001":1,"3|60003":1})"));
    EXPECT_TRUE(equips.checkCompound("60002"));
    EXPECT_FALSE(equips.checkCompound("60004")) << "nothing is made of nothing";
    EXPECT_FALSE(equips.checkCompound("60003"));
    EXPECT_FALSE(equips.checkCompound("60099"));

    // Nine of the ten needed are too few, and 70003 belongs to no piece; ten exactly are enough
    // below.
    EquipFragInfoManager::instance().replace(json(R"({"70001":9,"70003":99})"));
    EXPECT_FALSE(equips.checkEquipFrag("60001"));
    EXPECT_FALSE(equips.checkEquipFrag("60003"));
    EquipFragInfoManager::instance().replace(json(R"({"70001":10})"));
    EXPECT_TRUE(equips.checkEquipFrag("60001"));

    BagModule::instance().replace(json(R"({"10001":1})"));
    equips.cardID = "10001";
    EXPECT_EQ(equips.checkCardID(), "10001");
    BagModule::instance().replace(json("{}"));
    EXPECT_EQ(equips.checkCardID(), "");
}

} // namespace client
