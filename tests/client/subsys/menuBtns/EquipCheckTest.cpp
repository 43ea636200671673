/*
 * Checks canWearMore with a tiny equipment table and one case for each reason to say yes, no or
 * nothing. The fixture loads the configs; each case then swaps the owned pieces and fragments and
 * builds a card with its own worn list and stage.
 */
#include "client/subsys/menuBtns/EquipCheck.h"

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "tests/support/TableTest.h"

namespace client::menuBtns {

namespace {

class EquipCheck : public TableTest {
protected:
    EquipCheck() {
        CardConfigManager::instance().initConfig(json(R"({"10000001":{"id":"10000001","series":1}})"));
        // Piece 60005 can be put together from two of 60011, and 60006 from ten fragments 70006.
        // The card's series 1 has a list for stage 2 only, which names the six pieces in the order
        // of their places.
        EquipConfigManager::instance().initConfig(json(R"({
            "EQUIP":{"60005":{"id":"60005","comEquip":{"60011":2}},"60006":{"id":"60006"}},
            "FRAG":{"70006":{"id":"70006","equipId":"60006","num":10}},
            "NIAN":{"1":{"2":{"index":["60001","60002","60003","60004","60005","60006"]}}}})"));
    }
};

} // namespace

TEST_F(EquipCheck, FindsWhatAnEmptyPlaceCouldHold) {
    constexpr std::string_view kFive = R"(["60001","60002","60003","60004","60005",""])";
    constexpr std::string_view kFour = R"(["60001","60002","60003","60004","",""])";
    struct Case {
        std::string_view what;
        std::string_view worn;
        int stage;
        std::string_view equips;
        std::string_view fragments;
        std::optional<bool> canWear;
    };
    // An owned piece may be stored under a key with a prefix, as in "1|60006", and still counts as
    // 60006. In kFour both 60005 and 60006 are missing, yet parts for one of them are enough for a
    // yes. An empty optional means that there is no list to compare with, which differs from
    // false.
    const Case cases[] = {
        {"six pieces", R"(["60001","60002","60003","60004","60005","60006"])", 2, R"({"60006":1})", "{}",
         false},
        {"the missing one is there", kFive, 2, R"({"1|60006":1})", "{}", true},
        {"only what it wears is there", kFive, 2, R"({"60001":1})", "{}", false},
        {"all parts", kFour, 2, R"({"60011":2})", "{}", true},
        {"one part too few", kFour, 2, R"({"60011":1})", "{}", false},
        {"just enough fragments", kFive, 2, "{}", R"({"70006":10})", true},
        {"one fragment too few", kFive, 2, "{}", R"({"70006":9})", false},
        {"no stage", kFive, 0, R"({"60006":1})", "{}", std::nullopt},
        {"a stage that nobody has described", kFive, 3, R"({"60006":1})", "{}", std::nullopt},
    };
    for (const Case& c : cases) {
        // Both stores are replaced in every case, so nothing owned in one case can help the next.
        EquipInfoManager::instance().replace(json(c.equips));
        EquipFragInfoManager::instance().replace(json(c.fragments));
        // The card stores the stage one lower: stage 2 goes in as 1, and no stage as -1.
        const CardInfo card(Value::list({1, "10000001", 0, 0, 0, "", "", json(c.worn), c.stage - 1}));
        EXPECT_EQ(canWearMore(card), c.canWear) << c.what;
    }
}

} // namespace client::menuBtns
