/*
 * Checks that the server reckons the same figures for a card as the client shows. For each card
 * whose key begins with 1, the server's player gets a random title, random growth and a team, and
 * the raw values of every fighter are handed to the client's Card to reckon again. The client's
 * own user isn't changed along with the server's player, so what its Card needs beyond those
 * values must be set to match.
 */
#include "client/managers/UserInfoManager.h"
#include "client/utils/data/Card.h"
#include "engine/base/Json.h"
#include "server/Become.h"
#include "server/battle/Lineups.h"
#include "tests/support/PlayDriver.h"
#include "tests/support/ServerTest.h"

namespace server::battle {

namespace {

Value anyGrowth(const Tables& tables, engine::Random& random) {
    const Value pieces = tables["equip"]["EQUIP"];
    Value worn = Value::list();
    for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot)
        worn.append(random.integer(0, 2) ? "7|" + pieces.entries()[random.integer(0, int(pieces.size()))].key
                                         : "");
    // The factor before exp may be 0, so about a third of the cards have none, and the first
    // training value may be negative.
    return Value::object(
        {{"exp", random.integer(0, 3) * random.integer(0, 300'000)},
         {"breaks", Value::list(std::vector<Value>(random.integer(0, 11), random.integer(1, 8)))},
         {"star", random.integer(0, 6)},
         {"stage", random.integer(0, 10)},
         {"training", Value::list({random.integer(-9, 99), random.integer(0, 99), random.integer(0, 999)})},
         {"equipment", worn}});
}

} // namespace

TEST(ServerFigures, AreThoseThatThePlayerSees) {
    client::PlayDriver driver;
    // The null between the kills is a gap that both sides must bear.
    ASSERT_TRUE(
        driver.startAtHome("{'user': {'kills': [{'kill': 'str', 'lv': 3}, null, {'kill': 'skill', 'lv': 7}, "
                           "{'kill': 'com', 'lv': 1}]}}"));
    driver.whyBooksDiffer = "only the server's cards change";
    World& world = driver.server().world();
    Player player = driver.onServer();
    engine::Random random;
    const Value cards = world.tables["ci"];
    for (const auto& [source, row] : cards.entries()) {
        if (!source.starts_with('1'))
            continue;
        const int title = random.integer(0, int(world.tables["ti"].size()));
        // become changes only the server's player, so the client's title is set here by hand, or
        // the figures could differ.
        client::UserInfoManager::s_user()->titlelv = title;
        // The starter is the captain on both sides.
        become(world, player,
               Value::object({{"user", Value::object({{"titlelv", title}})},
                              {"cards", Value::object({{"13000001", anyGrowth(world.tables, random)},
                                                       {source, anyGrowth(world.tables, random)}})},
                              {"team", Value::list({"13000001", "", source})}}));
        for (const Fighter& fighter : sideOf(world, player).fighters) {
            // The client's card gets a deep copy of the same values, so both sides start from
            // equal data and share none of it.
            const client::Card seen(engine::make<client::CardInfo>(fighter.card.array().deepCopy()));
            const Figures& figures = fighter.figures;
            EXPECT_EQ(
                std::tuple(figures.str, figures.intelligence, figures.com, figures.skill, figures.power()),
                std::tuple(seen.cur_str(), seen.cur_int(), seen.cur_com(), seen.cur_skill(),
                           seen.cur_power()))
                << engine::writeJson(fighter.card.array());
        }
    }
}

} // namespace server::battle
