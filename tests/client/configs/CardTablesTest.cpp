/*
 * Loads small tables about cards into their managers and checks what comes out: the card records,
 * levels from experience, worth as material and the costs of improving a card. Some tables go in
 * through initConfig(), others are put into the shared ConfigManager, where the classes for levels
 * and training find them. Much of it is about how loose values are turned into fields and what is
 * returned when there is no entry, which is a null card in one place and an empty record or 0 in
 * others.
 */
#include <cmath>

#include "client/configs/BreakConfigManager.h"
#include "client/configs/CardConfigManager.h"
#include "client/configs/CardExpConfig.h"
#include "client/configs/CardTrainConfigManager.h"
#include "client/configs/ConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/utils/data/CardInfo.h"
#include "tests/support/TableTest.h"

namespace client {

using CardTablesTest = TableTest;

TEST_F(CardTablesTest, FindsACardByItsOwnIdItsCopysAndItsFragments) {
    CardConfigManager& cards = CardConfigManager::instance();
    cards.initConfig(
        json(R"({"10001":{"id":10001,"img":"c1","name":"石","color":"3","com":12.9,"str":5,"int":7,
        "skills":[2,"11","12","13"],"starleader":[3,4],"skillpro":0.25,"evloveId":"","series":2},
        "21000001":{"name":"exp"}})"));
    // All three identifiers differ in the first digit alone and lead to the record of 10001, whose
    // own identifier it keeps. 30001 has no such meaning, and 20002 stands for a card that is not
    // in the table.
    for (std::string_view id : {"10001", "20001", "90001"}) {
        Ref<CardConfigInfo> card = cards.getCardConfigBySourceID(id);
        ASSERT_TRUE(card) << id;
        EXPECT_EQ(card->souceID, "10001");
        // The fields are converted on reading: the text "3" becomes 3, 12.9 is cut to 12 and an
        // empty text becomes 0. A number the table does not have becomes NaN, which equals
        // nothing, so it needs isnan().
        EXPECT_EQ(card->color, 3);
        EXPECT_EQ(card->com, 12);
        EXPECT_EQ(card->int_, 7);
        EXPECT_EQ(card->skills[3], "13");
        EXPECT_EQ(card->skillPercent, 0.25);
        EXPECT_EQ(card->evolveID, 0);
        EXPECT_EQ(card->type, 2);
        EXPECT_EQ(card->cardType, "");
        EXPECT_TRUE(std::isnan(card->fragNum));
        EXPECT_EQ(card->getLeader(), 3);
        // The card has two leader values, so index 5 lies past the end and gives 0.
        EXPECT_EQ(card->getLeader(5), 0);
    }
    for (std::string_view id : {"30001", "20002", ""})
        EXPECT_FALSE(cards.getCardConfigBySourceID(id)) << id;
    EXPECT_EQ(cards.getCardConfigBySourceID("21000001")->name, "exp");
    // Goes by the identifier and not by the table: 21000001 to 21000009 count although just the
    // first is loaded. The last refusal has a digit too many.
    EXPECT_TRUE(cards.isExpCard("21000001") && cards.isExpCard("21000009"));
    EXPECT_FALSE(cards.isExpCard("21000010") || cards.isExpCard("21000000") || cards.isExpCard("210000011"));

    // The reference keeps the record alive when the table is replaced.
    Ref<CardConfigInfo> kept = cards.getCardConfigBySourceID("10001");
    cards.initConfig(json("{}"));
    EXPECT_FALSE(cards.getCardConfigBySourceID("10001"));
    EXPECT_EQ(kept->name, "石");
}

TEST_F(CardTablesTest, TurnsExperienceIntoLevelsAndBack) {
    ConfigManager::instance().configInfo.set("ce", json(R"({"2":[0,100,300]})"));
    CardExpConfig& levels = CardExpConfig::instance();
    struct Case {
        int exp;
        int level;
    };
    // The level is the number of thresholds reached: 99 reaches only 0 and gives 1, and 100 gives
    // 2. Below 0 it stays at 1, and past the last threshold at 3.
    for (const Case& c : {Case{-5, 1}, Case{0, 1}, Case{99, 1}, Case{100, 2}, Case{300, 3}, Case{5000, 3}})
        EXPECT_EQ(levels.GetLv(c.exp, 2), c.level) << c.exp;
    // There is no table 7, so the level is 0, which no real one has.
    EXPECT_EQ(levels.GetLv(50, 7), 0);
    EXPECT_EQ(levels.GetCardMaxExp(2, 3), 300);
    // Takes the level first and then the table, the other way round from GetCardMaxExp(). Levels
    // count from 1, so 0 and 4 lie outside a table of three and give 0.
    EXPECT_EQ(levels.GetExpByLv(3, 2), 300);
    EXPECT_EQ(levels.GetCardMaxExp(2, 0), 0);
    EXPECT_EQ(levels.GetCardMaxExp(2, 4), 0);
}

TEST_F(CardTablesTest, CountsACardAsUpgradeMaterial) {
    CardConfigManager::instance().initConfig(json(R"({"10001":{"compound":100}})"));
    auto card = make<CardInfo>();
    card->sourceID = "10001";
    card->starLv = 2;
    card->exp = 55;
    // The card's stars and its experience add to the 100 of its table entry. Asked by identifier
    // alone, the card counts with just those 100, and an unknown one with 0.
    EXPECT_EQ(CardExpConfig::instance().getCardHelpExp(*card), 344);
    EXPECT_EQ(CardExpConfig::instance().getCardHelpExp("20001"), 100);
    EXPECT_EQ(CardExpConfig::instance().getCardHelpExp("10009"), 0);
}

TEST_F(CardTablesTest, KnowsTheCostOfBreaksTrainingAndFragments) {
    BreakConfigManager::instance().initConfig(json(R"({"3":{"1":{"gamepoint":500,"soul":2,"news":1}}})"));
    EXPECT_EQ(BreakConfigManager::instance().GetConfig(3, 1)->gamepoint, 500);
    // No entry fits -1, and the record returned for it has costs of 0, so callers need not check
    // for null.
    EXPECT_EQ(BreakConfigManager::instance().GetConfig(3, -1)->gamepoint, 0);

    ConfigManager::instance().configInfo.set(
        "ct", json(R"({"1":{"3":{"needpoint":10}},"3":{"1":{"needpoint":0,"needmoney":20,"train":5}}})"));
    // The second argument picks the outer entry and the first the inner one: (3, 1) reads "3"
    // within "1".
    EXPECT_EQ(CardTrainConfigManager::instance().GetTrainConfig(3, 1)->needGamePoint, 10);
    EXPECT_EQ(CardTrainConfigManager::instance().GetTrainConfig(1, 3)->needGlodPoint, 20);

    FragConfigManager::instance().initConfig(json(R"({"90001":{"id":"90001","needNums":30,"price":4}})"));
    // The fragment's own identifier, the card's and its copy's all find the same entry.
    for (const char* id : {"90001", "10001", "20001"})
        EXPECT_EQ(FragConfigManager::instance().getFragInfo(id)->needNums, 30) << id;
    EXPECT_EQ(FragConfigManager::instance().getFragInfo("90002")->sourceID, "");
}

} // namespace client
