/*
 * Tries the commands that compose, put on, upgrade, lock and sell things, and holds the tables of
 * pieces and battles against each other. Commands on the bag carry a digest of the store they were
 * made for, and an outdated one is refused. The tests therefore take a new digest after each
 * change, or keep one for as long as nothing changes.
 */
#include <algorithm>
#include <sstream>

#include "engine/base/Json.h"
#include "server/Goods.h"
#include "tests/support/ServerTest.h"

namespace server {

using ServerThings = ServerTest;

// Each case fails for one reason, and some only after a part of the request could have been met: a
// first ingredient that is there, or a card that may be sold beside the captain. Comparing the
// whole state shows whether that part was taken all the same.
TEST_F(ServerThings, ARefusedCommandTakesNothing) {
    play();
    become(
        "{'user': {'gamepoint': 3000}, 'team': ['13000001'],"
        " 'cards': {'13000001': {'equipment': ['', '60000002']}, '13000005': {'stage': 9},"
        "           '13000008': {'stage': 2, 'equipment': ['60000013', '60000008', '60000015', '60000010',"
        "                                                  '60000017', '60000012']}},"
        " 'goods': {'equip': {'60000007': 2, '60000002': 1, '60000009': 2}}}");
    // All that these commands could take, as one text. A store left out here could lose something
    // unnoticed.
    const auto state = [&] {
        Player now = player();
        return engine::writeJson(Value::list({now.store("item"), now.store("equip"), now.store("equip_frag"),
                                              now.cards(), now.figure("gamepoint")}));
    };
    const std::string before = state();
    // One digest serves all the cases, since none of them may change the store.
    const std::string bag = "'" + digestOf(player().store("item")) + "'";
    const std::string pieces = "'" + digestOf(player().store("equip")) + "'";
    struct Case {
        std::string_view command;
        std::string params;
        std::string_view code;
    };
    // Most rows differ from a valid request in one detail, so the code tells which rule has
    // stopped it. A new row must be refused as well, or it would change the state for those after
    // it.
    const Case cases[] = {
        {"EQUIP_COMPOSE", "['60000015', 0]", "7026"}, // Its first part is there, the second is not.
        {"EQUIP_COMPOSE", "['60000013', 0]", "7003"},
        {"EQUIP_COMPOSE", "['60000002', 0]", "7026"}, // No such recipe.
        {"EQUIP_COMPOSE", "['60000002', 1]", "7026"},
        {"EQUIP_COMPOSE", "['', 1]", "9004"},
        {"EQUIP_MAKEUP", "['" + ownId("13000001") + "', 1, '60000002']", "10600"},
        {"EQUIP_MAKEUP", "['" + ownId("13000001") + "', 0, '60000009']", "9004"},
        {"EQUIP_MAKEUP", "['" + ownId("13000001") + "', 3, '60000004']", "7026"},
        {"EQUIP_UPDATE", "['" + ownId("13000001") + "']", "10601"},
        {"EQUIP_UPDATE", "['" + ownId("13000008") + "']", "7003"},
        {"EQUIP_UPDATE", "['" + ownId("13000005") + "']", "7008"},
        {"B_MULTISELL", "['old', {'21000001': 1}]", "9012"},
        {"B_MULTISELL", "[" + bag + ", {'21000001': 1, '13000001': 1}]", "5012"}, // The captain.
        {"B_MULTISELL", "[" + bag + ", {'21000001': 4}]", "9003"},
        {"B_MULTISELL", "[" + bag + ", {'21000001': -1}]", "9004"},
        {"B_SELL", "['old', '21000001', 1]", "9012"},
        {"B_SELL", "[" + bag + ", '13000001', 1]", "5012"},
        {"B_LOCK", "['old', '21000001', 1]", "9012"},
        {"B_LOCK", "[" + bag + ", '23000008', 1]", "9003"},
        {"B_EQUIPS", "[" + pieces + ", {'60000007': 3}]", "7026"},
    };
    for (const Case& c : cases) {
        EXPECT_EQ(ask(c.command, json(c.params))["r"], c.code) << c.command << c.params;
        EXPECT_EQ(state(), before) << c.command << c.params;
    }
}

// A sale may name a kind or a single key. Two of the kind empty the first key and take one from
// the second, which goes from 3 to 2; the sale by key then leaves 1. Three pieces at 460 bring
// 1380.
TEST_F(ServerThings, SellsPiecesOfOneKindFromSeveralKeys) {
    play();
    become("{'user': {'gamepoint': 0}, 'goods': {'equip': {'a|60000007': 1, 'b|60000007': 3}}}");
    // The digest is taken inside the loop, because the first sale changes the store and makes the
    // old one invalid.
    for (const char* sale : {"{'60000007': 2}", "{'b|60000007': 1}"})
        EXPECT_EQ(ask("B_EQUIPS", Value::list({digestOf(player().store("equip")), json(sale)}))["r"], "0");
    EXPECT_EQ(player().store("equip")["b|60000007"], 1);
    EXPECT_EQ(player().amount("gamepoint"), 3 * 460);
}

TEST_F(ServerThings, SellsOneKindOfCardUnlessItIsLocked) {
    play();
    become("{'user': {'gamepoint': 0}, 'goods': {'item': {'23000008': 3}}}");
    // Reads the digest at each call, so the last sale does not fail for an old one after the
    // locking and unlocking.
    const auto askAboutSouls = [&](std::string_view command, int number) {
        return ask(command, Value::list({digestOf(player().store("item")), "23000008", number}));
    };
    EXPECT_EQ(askAboutSouls("B_LOCK", 1)["r"], "0");
    // The lock holds for the whole kind: none of the three can be sold until it is taken off.
    EXPECT_EQ(askAboutSouls("B_SELL", 2)["r"], "9004");
    EXPECT_EQ(askAboutSouls("B_LOCK", 0)["r"], "0");
    const Value sale = askAboutSouls("B_SELL", 2);
    EXPECT_EQ(sale["id"], "23000008");
    EXPECT_EQ(sale["num"], 2);
    EXPECT_EQ(player().store("item")["23000008"], 1);
    // A soul has the price of the card it belongs to, so 23000008 is looked up as 13000008.
    EXPECT_EQ(player().amount("gamepoint"), 2 * world().tables["ci"]["13000008"]["sellprice"].toInt());
}

// Both tables are edited by hand or by tools apart from each other, and a player is sent to a
// battle by the one and paid by the other.
TEST_F(ServerThings, EveryBattleThatAPieceLeadsToDropsItsFragmentAndSaysSo) {
    const Value dark = world().tables["ah"];
    for (std::string_view section : {"EQUIP", "FRAG"}) {
        const Value rows = world().tables["equip"][section];
        for (const auto& [id, row] : rows.entries()) {
            // A fragment's id is the piece's with a 7 in front: 60000007 becomes 70000007.
            const std::string fragment = "7" + id.substr(1);
            std::istringstream battles(row["fbid"].toText());
            // The battles are one text, separated by commas. An empty text gives no round of the
            // loop, so a piece that names no battle passes.
            for (std::string battle; std::getline(battles, battle, ',');) {
                // Exactly one, so a fragment listed twice fails as well as a missing one.
                EXPECT_EQ(std::ranges::count(dark["M"][battle]["drops"].items(), Value(fragment)), 1)
                    << id << " in " << battle;
                // The list shown to the player is plain text, so it is searched for the id.
                EXPECT_NE(dark["BATTLEFIELD_INFO"][battle]["cardlist"].toText().find(fragment),
                          std::string::npos)
                    << id << " in " << battle;
            }
        }
    }
}

} // namespace server
