/*
 * Checks how a card is read from the array that the server sends, where the position alone tells
 * what a value means. The cases cover short arrays, values out of range and entries of another
 * type than usual. Further tests follow the record through later changes: a new break value, a
 * clone, and a refused update.
 */
#include "client/utils/data/CardInfo.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "client/configs/CardConfigManager.h"
#include "engine/base/Json.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CardRecord : public testing::Test {
protected:
    CardRecord() {
        CardConfigManager::instance().initConfig(json("{'1000001': {'img': '77', 'name': 'Ann'}}"));
    }

    engine::Run run;
};

TEST_F(CardRecord, ReadsTheServersArray) {
    struct Case {
        std::string array;
        int starLv = 0;
        int lvLimit = 30;
        std::string equips = "[]";
        int equipColor = 0;
    };
    // The fifth entry packs breaks as octal digits: 29 is 35 in base 8, which gives 30 + 3 + 5 =
    // 38, and 1073741823 is ten sevens, which gives 30 + 70 = 100. The ninth entry is kept plus
    // one, so 2 becomes 3 and 0 becomes 1; the greatest int has no successor and ends at 0, like
    // an absent entry. Of an equipment entry, the part after the bar remains.
    for (const Case& c : {
             Case{"['a', '1000001', 5, 0, 0]"},
             Case{"['a', '1000001', 5, 0, 0, '', '', [], 2147483647]"},
             Case{"['a', '1000001', 5, -3, 29]", 0, 38},
             Case{"['a', '1000001', 5, 2, 1073741823]", 2, 100},
             Case{"['a', '1000001', 5, 0, 0, '', '', ['x|6000001', '', '6000002'], 2]", 0, 30,
                  R"(["6000001","","6000002"])", 3},
             Case{"['a', '1000001', 5, 0, 0, -1, -1, '', 0]", 0, 30, "[]", 1},
             Case{"['a', '1000001', 5, 0, 0, -1, -1, 0, 0]", 0, 30, "[]", 1},
         }) {
        SCOPED_TRACE(c.array);
        Ref<CardInfo> card = make<CardInfo>(json(c.array));
        EXPECT_EQ(card->starLv, c.starLv);
        EXPECT_EQ(card->lvLimit, c.lvLimit);
        EXPECT_EQ(engine::writeJson(card->equips), c.equips);
        EXPECT_EQ(card->equipColor, c.equipColor);
    }
}

TEST_F(CardRecord, TakesTheHealthOfABattleFromWhereEquipmentWouldBe) {
    Value array = json("['9', '1000001', 0, 0, -1, -1, -1, 800, 1000]");
    Ref<CardInfo> card = make<CardInfo>(array);
    // Reading the card changes the caller's array: the two health values are appended again as
    // entries 9 and 10, counted from 0, which is where CardTest puts them too.
    EXPECT_EQ(engine::writeJson(array), R"(["9","1000001",0,0,-1,-1,-1,800,1000,800,1000])");
    EXPECT_TRUE(card->equips.isEmpty());
}

TEST_F(CardRecord, KeepsItsNewestBreakLast) {
    Ref<CardInfo> card = make<CardInfo>(json("['a', '1000001', 0, 0, 29]"));
    EXPECT_THAT(card->breaks, ElementsAre(3, 5));
    // A negative value means no news and leaves the breaks alone, whereas 0 clears them and takes
    // the level limit back to 30.
    card->FormatBreakValue(-1);
    EXPECT_THAT(card->breaks, ElementsAre(3, 5));
    card->FormatBreakValue(0);
    EXPECT_THAT(card->breaks, IsEmpty());
    EXPECT_EQ(card->lvLimit, 30);
}

TEST_F(CardRecord, GivesItsCloneEverythingAndSharesNothing) {
    Ref<CardInfo> card =
        make<CardInfo>(json("['a', '1000001', 5, 2, 29, '3|4|5', '6|7|8', ['x|6000001', ''], 2]"));
    Ref<CardInfo> clone = card->Clone();
    EXPECT_EQ(engine::writeJson(clone->ToArray()), engine::writeJson(card->ToArray()));
    // Training lists strength, int and com in this order, so int is the middle number.
    EXPECT_EQ(clone->train_int, 4);
    EXPECT_EQ(clone->train_new_com, 8);
    // The clone needs an equipment list of its own, or this would show up in the original.
    clone->addEquip(1, "6000002");
    EXPECT_EQ(card->equips[1], "");
}

TEST_F(CardRecord, RefusesACardThatTheTableLacks) {
    Ref<CardInfo> card = make<CardInfo>(json("['a', '1000001', 5, 0, 0]"));
    // The card is looked up before any field is written, so the failed update leaves the old
    // record whole.
    EXPECT_THROW(card->Format(json("['b', '1999999', 7, 0, 0]")), std::runtime_error);
    EXPECT_EQ(card->id, "a");
    EXPECT_EQ(card->exp, 5);
}

} // namespace

} // namespace client
