/*
 * Checks the figures that a card shows, computed from its record and the tables that the fixture
 * loads. Level and base values come first; stars, training, equipment, the captain's title and
 * guild skills are then added to them. The tables hold small round numbers, so each expected
 * figure can be worked out by hand. Other tests look at the figures without these additions and at
 * the health in a battle.
 */
#include "client/utils/data/Card.h"

#include <gtest/gtest.h>

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/configs/TradeConfigManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "tests/support/ScriptedGame.h"

namespace client {

namespace {

// One card of a series and colour; each level takes 100 experience.
class CardFigures : public testing::Test {
protected:
    CardFigures() {
        CardConfigManager::instance().initConfig(json(
            "{'1000001': {'id': '1000001', 'img': '77', 'name': 'Ann', 'color': 2, 'series': 1, 'int': 100,"
            " 'str': 200, 'com': 1000, 'skillpro': 0.15, 'starleader': [8, 10, 14]}}"));
        Value levels = Value::list();
        // Entry n holds the experience for level n + 1: 900 reaches level 10, and 5000 would reach
        // level 51 if the card's limit did not hold it back.
        for (int level = 0; level < 60; ++level)
            levels.append(level * 100);
        game.table("ce", Value::object({{"2", levels}}));
        // The four pairs raise com, str, int and skill, in this order. Two stars at level 10 thus
        // give com 300 * 1.2 = 360, str 60 * 1.1 = 66 and int 30 * 1.5 = 45. The skill becomes 15
        // + 3.45678, cut to 18.45.
        game.table("cs", json("{'STAR_POWER_UP_TABLE': {'2': {'0': [['', 0], ['', 0], ['', 0], ['', 0]],"
                              " '2': [['', 0.2], ['', 0.1], ['', 0.5], ['', 0.0345678]]}}}"));
        // Both pieces together add int 22, str 11 and com 33, and the NIAN row adds 6, 5 and 7 on
        // top. At level 10 this gives int 30 + 22 + 6 = 58, str 60 + 11 + 5 = 76 and com 300 + 33
        // + 7 = 340.
        EquipConfigManager::instance().initConfig(
            json("{'EQUIP': {'6000001': {'id': '6000001', 'str': 10, 'int': 20, 'com': 30},"
                 " '6000002': {'id': '6000002', 'str': 1, 'int': 2, 'com': 3}}, 'FRAG': {},"
                 " 'NIAN': {'1': {'2': {'addSumStr': 5, 'addSumInt': 6, 'addSumCom': 7}}}}"));
        // The first value raises int, str and com by a tenth, and the second adds 5 points of
        // skill: 30 becomes 33 and 15 becomes 20.
        TitleConfigManager::instance().initConfig(json("{'3': {'upparma1': 0.1, 'upparma4': 0.05}}"));
        // Level 2 of the skill turns str 60 into 60 * 1.25 = 75.
        TradeConfigManager::instance().initConfig(
            json("{'KILL_CFG': {'KILL': {'str': {'0': {'ret': {'str': 0}}, '2': {'ret': {'str': 0.25}}}}}}"));
        TeamInfoManager::instance().init();
        UserInfoManager::instance().init();
        // The title level must name a row of the title table above, or the captain's case would
        // have no bonus to show.
        game.push("U_SetUser", json("[{'uid': '1', 'nick': 'tom', 'exp': 0, 'titlelv': 3}]"));
    }

    ScriptedGame game;
};

TEST_F(CardFigures, FollowLevelStarsTrainingEquipmentTitleAndGuild) {
    struct Case {
        std::string_view what;
        std::string array;
        std::string team = "[]";
        std::string guildSkills = "[]";
        int int_;
        int str;
        int com;
        double skill;
        int power;
    };
    // The array is left open so that cases can add entries. A card has 20 + level percent of its
    // table values: at level 10 that is 30 percent, so int 30, str 60 and com 300.
    const std::string ann = "['7|-|1000001', '1000001', 900, 0, 0";
    // In the training case only the first triple counts: 3, 4 and 5 go to str, int and com, while
    // the triple of 50 has no effect.
    const Case cases[] = {
        {.what = "level 10",
         .array = ann + "]",
         .int_ = 30,
         .str = 60,
         .com = 300,
         .skill = 15,
         .power = 105},
        {.what = "no experience is level 1",
         .array = "[0, '1000001', 0, 0, 0]",
         .int_ = 21,
         .str = 42,
         .com = 210,
         .skill = 15,
         .power = 73},
        {.what = "held at level 30",
         .array = "[0, '1000001', 5000, 0, 0]",
         .int_ = 50,
         .str = 100,
         .com = 500,
         .skill = 15,
         .power = 175},
        {.what = "breaks of 5 and 3 let it reach level 38",
         .array = "[0, '1000001', 5000, 0, 29]",
         .int_ = 58,
         .str = 116,
         .com = 580,
         .skill = 15,
         .power = 203},
        {.what = "two stars",
         .array = "[0, '1000001', 900, 2, 0]",
         .int_ = 45,
         .str = 66,
         .com = 360,
         .skill = 18.45,
         .power = 126},
        {.what = "training",
         .array = ann + ", '3|4|5', '50|50|50']",
         .int_ = 34,
         .str = 63,
         .com = 305,
         .skill = 15,
         .power = 110},
        {.what = "two pieces and an equipment colour",
         .array = ann + ", '', '', ['9|6000001', '', '6000002'], 1]",
         .int_ = 58,
         .str = 76,
         .com = 340,
         .skill = 15,
         .power = 135},
        {.what = "the title helps the captain",
         .array = ann + "]",
         .team = "[{'master': '1000001', 'members': [" + ann + "]]}]",
         .int_ = 33,
         .str = 66,
         .com = 330,
         .skill = 20,
         .power = 116},
        {.what = "a guild skill",
         .array = ann + "]",
         .guildSkills = "[null, {'kill': 'str', 'lv': 2}, {'kill': 'str', 'lv': 0}]",
         .int_ = 30,
         .str = 75,
         .com = 300,
         .skill = 15,
         .power = 118},
        {.what = "stars and equipment that no table knows count as nothing",
         .array = "[0, '1000001', 900, 5, 0, '', '', ['6999999'], 8]",
         .int_ = 30,
         .str = 60,
         .com = 300,
         .skill = 15,
         .power = 105},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.what);
        // Team and guild skills are sent anew for each case, since an empty list has to undo what
        // the case before has set.
        game.push("T_SetTeam", json(c.team));
        game.push("U_CH", Value::object({{"kills", json(c.guildSkills)}}));
        Card card(make<CardInfo>(json(c.array)));
        EXPECT_EQ(card.cur_int(), c.int_);
        EXPECT_EQ(card.cur_str(), c.str);
        EXPECT_EQ(card.cur_com(), c.com);
        EXPECT_DOUBLE_EQ(card.cur_skill(), c.skill);
        EXPECT_EQ(card.cur_power(), c.power);
    }
}

TEST_F(CardFigures, OfTheBareCardAreRoundedDown) {
    Card card(make<CardInfo>(json("[0, '1000001', 1200, 2, 0, '9|9|9', '', ['6000001']]")));
    // 1200 experience is level 13, so the bare figures are 33 percent of the table values. The
    // stars, the training and the equipment of this card must not show in them.
    EXPECT_EQ(card.lv(), 13);
    EXPECT_EQ(card.old_int(), 33);
    EXPECT_EQ(card.old_str(), 66);
    EXPECT_EQ(card.old_com(), 330);
    // Unlike cur_skill, this is the plain fraction of the table and not a percentage.
    EXPECT_DOUBLE_EQ(card.old_skill(), 0.15);
    // This is com at the level limit: 20 + 30 = 50 percent of 1000.
    EXPECT_EQ(card.max_com(), 500);
    // Two stars pick the third entry of starleader, as the list starts with the card without
    // stars.
    EXPECT_EQ(card.leader(), 14);
}

TEST_F(CardFigures, HealthStaysBetweenNothingAndFull) {
    // The last two entries are the present and the full health. Of the dropped items, the card
    // keeps those that name its own id, here the first.
    Card card(make<CardInfo>(json("['9', '1000001', 0, 0, -1, -1, -1, '', 0, 800, 1000]")),
              json("[{'card': '9', 'id': 1}, {'card': '8', 'id': 2}]"));
    int changes = 0;
    card.onArmyChange = [&](const Card&) { ++changes; };
    EXPECT_EQ(card.fight_army, 800);
    // A negative loss heals: 800 + 500 would be 1300 and is held at the full 1000.
    card.DecFightArmy(-500);
    EXPECT_EQ(card.fight_army, 1000);
    card.DecFightArmy(1200);
    EXPECT_EQ(card.fight_army, 0);
    EXPECT_EQ(changes, 2);
    ASSERT_EQ(card.dropItems.size(), 1u);
    EXPECT_EQ(card.dropItems[0]["id"], 1);
}

} // namespace

} // namespace client
