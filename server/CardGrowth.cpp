/*
 * Makes owned cards stronger in three ways: feeding other cards for exp, breaking, and raising
 * stars. Each checks its limit first, then takes the price, changes the card, reports the deed
 * through `tell` and answers with the new figure. The rates and prices come from the world's
 * tables and shared rules.
 */
#include "server/CardGrowth.h"

#include <algorithm>

#include "server/Chance.h"
#include "server/Goods.h"
#include "server/World.h"

namespace server {
namespace {

// Places in a row of "STAR_RATE_TABLE", and of "STAR_ITEM_NEED".
constexpr int kChance = 0, kCoins = 4, kSuit = 6, kSuitCount = 7, kSouls = 8;
// The places before this one in a suit's row are not items and are skipped.
constexpr int kFirstSuitItem = 2;

std::int64_t feedExp(World& world, Player& player, const std::string& id) {
    const int plain = cardRowOf(world.tables, id)["compound"].toInt();
    if (!player.cards().has(id))
        return plain;
    const OwnedCard card = cardOfSource(player, id);
    const double kept = world.sharedRules("growth")["keptExpOfFeed"].toReal();
    // With a plain worth of 100, 2 stars, 500 exp and 0.5 kept, a copy gives 100 * 3 + 250 = 550;
    // fractions are cut off. Without a card of this id, only the plain worth counts.
    return static_cast<std::int64_t>(plain * (card.star() + 1) + kept * card.exp());
}

Value costOfStar(const Tables& tables, const OwnedCard& card, const Value& step) {
    // The souls' id is the card's with a 2 in front: "13000002" needs "23000002".
    Value cost = goodsOf("item", "2" + card.source().substr(1), step[kSouls].toInt());
    addGoods(cost, goodsOf("user", "gamepoint", step[kCoins].toInt()));
    const Value suit = tables["cs"]["STAR_ITEM_NEED"][step[kSuit].toText()];
    for (int place = kFirstSuitItem; place < std::ssize(suit.items()); ++place)
        addGoods(cost, goodsOf("suit", suit[place].toText(), step[kSuitCount].toInt()));
    return cost;
}

void tell(Call& call, std::string_view deed, const OwnedCard& card) {
    call.did(deed, 1, Value::object({{"card", card.source()}}));
}

} // namespace

Value feedCard(Player& player, Call& call, OwnedCard card, const Value& feed) {
    const Tables& tables = call.world.tables;
    if (card.level(tables) >= card.levelLimit())
        throw Refusal(Codes::ERR_LEVEL_IS_MAX);
    // A card can't be fed to itself.
    if (feed.entries().empty() || feed.has(card.source()))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    std::int64_t gained = 0;
    for (const auto& [id, copies] : feed.entries()) {
        // The second test refuses counts that don't fit an int, before they are multiplied.
        if (copies.toInt() < 1 || copies.toInt() != copies.toInt64())
            throw Refusal(Codes::ERR_OUT_OF_RANGE);
        needIdleCard(player, id);
        gained += feedExp(call.world, player, id) * copies.toInt();
    }
    take(player, Value::object({{"item", feed}}));
    // Coins are due for all the exp gained, even for what the cap below cuts off.
    pay(player, "gamepoint", gained * call.world.sharedRules("growth")["coinsPerExp"].toInt());
    // The cap is the exp of the highest level the card may reach now; it also bounds the sum
    // before the cast to int.
    const std::int64_t most = card.expOfLevel(tables, card.levelLimit());
    card.setExp(static_cast<int>(std::min(card.exp() + gained, most)));
    tell(call, Deeds::kCardFed, card);
    return done({{"cardexp", card.exp()}});
}

Value breakCard(Player& player, Call& call, OwnedCard card, int levels) {
    World& world = call.world;
    std::vector<int> breaks = card.breaks();
    if (std::ssize(breaks) >= OwnedCard::kMostBreaks)
        throw Refusal(Codes::ERR_LEVEL_IS_MAX);
    const Value row = world.tables["cb"][card.row(world.tables)["color"].toText()];
    // The price goes by the breaks already made, so the first one reads row "0".
    pay(player, "gamepoint", row[std::to_string(breaks.size())]["gamepoint"].toInt());
    // A positive `levels` fixes the result; otherwise it is drawn by chance.
    breaks.push_back(
        levels > 0 ? levels : draw(world.random, world.sharedRules("growth")["breaks"])["levels"].toInt());
    card.setBreaks(breaks);
    tell(call, Deeds::kCardBroken, card);
    return done({{"b", card.packedBreaks()}});
}

Value starCard(Player& player, Call& call, OwnedCard card, Luck luck) {
    const Tables& tables = call.world.tables;
    const Value steps = tables["cs"]["STAR_RATE_TABLE"][card.row(tables)["color"].toText()];
    // Rows are named by the star to be reached: a card with 1 star reads "2". No row means that it
    // has the most.
    const Value& step = steps[std::to_string(card.star() + 1)];
    if (step.isNull())
        throw Refusal(Codes::ERR_STAR_LEVEL_IS_MAX);
    take(player, costOfStar(tables, card, step));
    // Not thrown as a refusal: that would give the materials back, but a failed try costs them.
    if (luck == Luck::ByChance && !happens(call.world.random, step[kChance].toReal()))
        return Value::object({{"r", Codes::ERR_PLAYER_STAR_FAIL}});
    card.setStar(card.star() + 1);
    tell(call, Deeds::kCardStarred, card);
    return done({{"s", card.star()}});
}

Value costOfNextStar(const Tables& tables, const OwnedCard& card) {
    const Value steps = tables["cs"]["STAR_RATE_TABLE"][card.row(tables)["color"].toText()];
    const Value& step = steps[std::to_string(card.star() + 1)];
    // At the highest star the cost is empty, not a refusal, so this can be asked about any card.
    return step.isNull() ? Value::object() : costOfStar(tables, card, step);
}

// Refuses cards that stand in the team or are named by "refineId", so that feeding can't use them
// up.
void needIdleCard(Player& player, std::string_view source) {
    const Value members = player.team()["members"];
    if (std::ranges::count(members.items(), Value(source)) > 0)
        throw Refusal(Codes::ERR_IN_TEAM);
    if (player.figure("refineId") == source)
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
}

Value cardRowOf(const Tables& tables, std::string_view id) {
    const Value rows = tables["ci"];
    // An id with a 2 in front and no row of its own uses its card's row: "23000002" reads
    // "13000002".
    return rows.has(id) || !id.starts_with('2') ? rows[id] : rows["1" + std::string(id.substr(1))];
}

} // namespace server
