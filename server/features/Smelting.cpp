/*
 * Melts cards, souls and a stack of fragments into fragments of one chosen card. Each melted thing
 * is taken from the player at once and adds to a shared Yield; when all are melted, the summed
 * price is paid and the fragments are given.
 */
#include <algorithm>

#include "server/CardGrowth.h"
#include "server/Goods.h"
#include "server/World.h"

namespace server {
namespace {

constexpr int kTargetColor = 4;
constexpr int kLeastColor = 3;
constexpr std::size_t kMostHelpers = 3;
constexpr int kFragmentsALot = 10;
constexpr int kStarsWithoutBonus = 2;

struct Yield {
    std::int64_t fragments = 0;
    std::int64_t price = 0;

    void add(const Value& row, std::int64_t times) {
        // The fraction is dropped at each call, not from the total: a fragNum of 2.5 taken 3 times
        // adds 7.
        fragments += static_cast<std::int64_t>(row["fragNum"].toReal() * static_cast<double>(times));
        price += static_cast<std::int64_t>(row["fragPoint"].toReal() * static_cast<double>(times));
    }
};

void meltCard(const Tables& tables, Player& player, const std::string& id, Yield& yield) {
    const Value row = cardRowOf(tables, id);
    const int color = row["color"].toInt();
    if (color < kLeastColor || color > kTargetColor || !row["fragNum"].isTrue())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    needIdleCard(player, id);
    // Read before the card is taken. An id without an owned card counts as one with no stars.
    const int stars = player.cards().has(id) ? cardOfSource(player, id).star() : 0;
    take(player, goodsOf("item", id, 1));
    // The row counts once, and once more for each star. With a fragNum of 2, a card of 4 stars
    // gives 2 * 5 = 10, and 2 more as a bonus for the stars above the second.
    yield.add(row, stars + 1);
    yield.fragments += std::max(0, stars - kStarsWithoutBonus);
}

// Uses up the whole stack, also the fragments that do not make a full lot.
void meltFragments(const Tables& tables, Player& player, const std::string& id, Yield& yield) {
    const std::int64_t held = player.store("frag")[id].toInt64();
    if (held < kFragmentsALot)
        throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
    if (!tables["frag"][id]["fragNum"].isTrue())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    take(player, goodsOf("frag", id, held));
    // Of 37 fragments all are taken, but only 3 lots count.
    yield.add(tables["frag"][id], held / kFragmentsALot);
}

// Parameters: the target's source id, those of the cards and souls to melt, and a fragment's id or "".
Value smelt(Player& player, Call& call) {
    const Tables& tables = call.world.tables;
    const OwnedCard target = cardOfSource(player, call.params[0].toText());
    const std::span<const Value> helpers = call.params[1].items();
    const std::string stack = call.params[2].toText();
    // A card's fragments have its source id with the first character replaced by 9.
    const std::string gained = "9" + target.source().substr(1);
    if (target.row(tables)["color"] != kTargetColor || !tables["frag"].has(gained))
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    // At least one thing must be melted, and neither the target itself nor the kind of fragment
    // that is being made may go in.
    if (helpers.size() > kMostHelpers || (helpers.empty() && stack.empty()) || stack == gained ||
        std::ranges::count(helpers, Value(target.source())) > 0)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);

    Yield yield;
    for (const Value& id : helpers)
        meltCard(tables, player, id.toText(), yield);
    if (!stack.empty())
        meltFragments(tables, player, stack, yield);
    pay(player, "paygold", yield.price);
    call.did(Deeds::kSmelted);
    return done({{"reward", give(call.world, player, goodsOf("frag", gained, yield.fragments))}});
}

} // namespace

void addSmelting(Commands& commands) {
    using namespace param;
    commands.add("DECOMPOSE_START", smelt, {text, listOf(text), text});
}

} // namespace server
