/*
 * Holds the server's tables and shared rules against each other, so that a change to one of them
 * can't ask for things that drop nowhere or open a way to make coins from nothing. Most tests walk
 * a whole table and name the row that fails. One test also builds cards and compares their
 * computed figures, and the last one ends by playing a short session. Related ids differ in their
 * first digit, which is why the tests make one id from another by replacing it.
 */
#include <algorithm>
#include <array>
#include <set>

#include "engine/base/Text.h"
#include "server/Goods.h"
#include "server/battle/Figures.h"
#include "tests/support/ServerTest.h"

namespace server {

namespace {

class ServerBalance : public ServerTest {
protected:
    Value table(std::string_view key) { return world().tables[key]; }

    bool drops(std::string_view key, const std::string& battle, const std::string& id) {
        const Value row = table(key)["M"][battle];
        return std::ranges::count(row["drops"].items(), Value(id)) > 0;
    }

    // Looks through the battles of both tables and stops at the first that drops the id.
    bool dropsAnywhere(const std::string& id) {
        return std::ranges::any_of(std::array{"ba", "ah"}, [&](const char* key) {
            const Value battles = table(key)["M"];
            return std::ranges::any_of(battles.entries().keys(),
                                       [&](const std::string& battle) { return drops(key, battle, id); });
        });
    }

    // A field that doesn't count as true gives an empty list, so a loop over it checks nothing.
    static std::vector<std::string> idsIn(const Value& text) {
        return text.isTrue() ? engine::split(text.text(), ",") : std::vector<std::string>();
    }
};

TEST_F(ServerBalance, WhatGrowthAsksForDropsWhereTheScreensSendThePlayer) {
    const Value equipment = table("equip");
    for (const auto& [id, piece] : equipment["EQUIP"].entries()) {
        // The fragment's id is the piece's with a 7 in front: 60000001 becomes 70000001. A piece
        // passes if it is put together from others, or if it names battles itself and its fragment
        // drops in some battle.
        const std::string fragment = "7" + id.substr(1);
        EXPECT_TRUE(piece.has("comEquip") || (piece["fbid"].isTrue() && dropsAnywhere(fragment))) << id;
    }
    const Value cards = table("ci");
    for (const auto& [id, card] : cards.entries()) {
        for (const std::string& copy : idsIn(card["skipId"])) {
            // Stricter than for equipment: the fragment, 93000001 for card 13000001, must drop in
            // the very battle that the card names, not just somewhere.
            EXPECT_TRUE(drops("ba", copy, "9" + id.substr(1))) << id << " in " << copy;
            EXPECT_NE(copy, "10000") << id << ": the prologue is on no chart";
        }
    }
    const Value materials = table("cs")["STAR_ALL_ITEM"]; // Of stars and of evolution.
    for (const std::string& id : materials.entries().keys())
        EXPECT_TRUE(dropsAnywhere(id)) << id;
}

TEST_F(ServerBalance, TheNextStageIsWorthMoreThanTheSetThatItUsesUpAndTheTableSaysHowMuch) {
    const Value cards = table("ci");
    std::set<int> seen;
    for (const auto& [source, row] : cards.entries()) {
        // The terms are looked up by series, so the first card of each series stands for the rest
        // of it.
        if (!seen.insert(row["series"].toInt()).second)
            continue;
        // Compares stage 0 with 1 up to stage 8 with 9. The terms of a step are in the row of the
        // stage it leads to, hence stage + 1.
        for (int stage = 0; stage < 9; ++stage) {
            OwnedCard dressed = OwnedCard::fresh("", source);
            OwnedCard raised = OwnedCard::fresh("", source);
            dressed.setStage(stage);
            raised.setStage(stage + 1);
            const Value terms = table("equip")["NIAN"][row["series"].toText()][stage + 1];
            // The lower stage wears the full set that the step uses up, while the raised card
            // stays bare. The table's gains are thus net of the set: if the set gave 10 and the
            // new stage gives 14, the row must say 4.
            for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot)
                dressed.wear(slot, terms["index"][slot].text());
            const battle::Figures before = battle::figuresOf(world().tables, dressed);
            const battle::Figures after = battle::figuresOf(world().tables, raised);
            EXPECT_GT(after.power(), before.power()) << source << " at stage " << stage;
            EXPECT_EQ(std::tuple(after.str - before.str, after.com - before.com,
                                 after.intelligence - before.intelligence),
                      std::tuple(terms["addStr"].toInt(), terms["addCom"].toInt(), terms["addInt"].toInt()))
                << source << " at stage " << stage;
        }
    }
}

// Who runs out of them can also buy them in the chat and on the board.
TEST_F(ServerBalance, WhatTheStoreSellsCostsTheSameWhereItIsUsed) {
    struct Case {
        std::string section;
        std::string key;
        Value price;
    };
    const Case cases[] = {{"user", "beetle", world().sharedRules("chat")["beetlePrice"]},
                          {"other", "dice", world().sharedRules("dungeon")["diePrice"]}};
    const Value wares = world().sharedRules("shop")["wares"];
    for (const Case& c : cases) {
        // Looks for the ware that holds exactly one piece, since the price of a bundle says
        // nothing about a single one. The list is kept in wares, so that the iterator found and
        // the end it is compared with belong together.
        const auto single = std::ranges::find_if(
            wares.items(), [&](const Value& ware) { return ware["goods"][c.section][c.key] == 1; });
        ASSERT_NE(single, wares.items().end()) << c.key;
        EXPECT_EQ((*single)["price"], c.price) << c.key;
    }
}

// Coins can't buy anything that gives pearls or energy, so only making and undoing things could bring a gain.
TEST_F(ServerBalance, NothingThatIsMadeOrUndoneBringsMoreThanItTook) {
    const Value equipment = table("equip");
    for (const auto& [id, piece] : equipment["EQUIP"].entries()) {
        const Value fragment = equipment["FRAG"]["7" + id.substr(1)];
        // What making a piece costs: its price in coins, and what its fragments and parts would
        // have brought if sold instead. With a price of 100, 5 fragments at 10 and 2 parts at 30
        // that is 210, so the piece may sell for 209 at most.
        int taken = piece["price"].toInt() + fragment["num"].toInt() * fragment["sellPrice"].toInt();
        for (const auto& [part, count] : piece["comEquip"].entries())
            taken += count.toInt() * equipment["EQUIP"][part]["sellPrice"].toInt();
        EXPECT_LT(piece["sellPrice"].toInt(), taken) << id;
    }
    const Value breaks = table("cb");
    for (const auto& [colour, rows] : breaks.entries()) {
        for (const auto& [done, row] : rows.entries())
            EXPECT_LT(row["returnGamePoint"].toInt(), row["gamepoint"].toInt()) << colour << "/" << done;
    }
    const Value fragments =
        table("frag"); // Smelting takes colours 3 and 4, or ten fragments, and gives colour 4.
    for (const auto& [id, row] : fragments.entries()) {
        // Both bounds are strict, since at equal numbers a player could go round in a circle and
        // lose nothing.
        if (row["color"] == 4) {
            EXPECT_LT(row["fragNum"].toInt(), 10) << id;
            EXPECT_LT(table("ci")[row["cardId"].text()]["fragNum"].toInt(), row["needNums"].toInt()) << id;
        }
    }
    for (const Value& ware : world().sharedRules("shop")["wares"].items()) {
        // Takes the price during a sale, when there is one: at 100 and a discount of 0.8 the ware
        // must hold less than 80 of the two currencies together.
        const double lowest =
            ware["price"].toInt() * (ware.has("sale") ? ware["sale"]["discount"].toReal() : 1);
        EXPECT_LT(ware["goods"]["user"]["point"].toInt() + ware["goods"]["user"]["goldpoint"].toInt(),
                  lowest);
    }

    play();
    become("{'user': {'gamepoint': 100000}, 'goods': {'item': {'21000007': 1}}}");
    ASSERT_EQ(ask("CS_LEVEL", Value::list({ownId("13000025"), json("{'21000007': 1}")}))["r"], "0");
    // The digest has to be taken after the feeding, which changed the item store; a sale whose
    // digest doesn't match the store is refused.
    ASSERT_EQ(
        ask("B_MULTISELL", Value::list({digestOf(player().store("item")), json("{'13000025': 1}")}))["r"],
        "0");
    EXPECT_LT(player().amount("gamepoint"), 100000) << "a card that was fed, and sold";
}

} // namespace

} // namespace server
