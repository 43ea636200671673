/*
 * Buys cards, fragments, pieces and their fragments from the player for coins, and locks cards
 * against sale. Each selling command is a row in one table, and `sell` does the work for them all:
 * it compares the client's digest with the store, then prices, takes and pays for one kind after
 * the other. A price function may also refuse the sale, which is how locks take effect.
 */
#include "engine/base/Json.h"
#include "server/CardGrowth.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/OwnedCard.h"
#include "server/Pieces.h"

namespace server {

namespace {

constexpr double kCoinsAnExperience = 0.8;

// What a card has learnt is paid for, too. The battle team, the card on trial and what the player has locked
// are not for sale.
std::int64_t priceOfCard(const Tables& tables, Player& player, const std::string& id) {
    // This comes before the kind of id is looked at, so a lock protects items without experience,
    // too.
    if (player.data("locked").has(id))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const std::int64_t price = cardRowOf(tables, id)["sellprice"].toInt64();
    if (!id.starts_with('1'))
        return price;
    needIdleCard(player, id);
    const OwnedCard card = cardOfSource(player, id);
    // A price of 100 with 2 stars and 51 experience gives 100 * 3 + 40 = 340, as the fraction of
    // 40.8 is dropped.
    return price * (card.star() + 1) + static_cast<std::int64_t>(card.exp() * kCoinsAnExperience);
}

std::int64_t priceOfFragment(const Tables& tables, Player&, const std::string& id) {
    return tables["frag"][id]["price"].toInt64();
}

std::int64_t priceOfPiece(const Tables& tables, Player&, const std::string& id) {
    return tables["equip"]["EQUIP"][sourceOfPiece(id)]["sellPrice"].toInt64();
}

std::int64_t priceOfPieceFragment(const Tables& tables, Player&, const std::string& id) {
    return tables["equip"]["FRAG"][id]["sellPrice"].toInt64();
}

// `section` names the store that is sold from and whose digest is checked; `staleCode` is the
// answer when that digest differs.
struct Counter {
    std::string_view command;
    std::string_view section;
    std::string_view staleCode;
    std::int64_t (*price)(const Tables& tables, Player& player, const std::string& id);
};
constexpr Counter kCounters[] = {
    {"B_MULTISELL", "item", Codes::BAG_MD5_DIFF, priceOfCard},
    {"B_FRAGSELL", "frag", Codes::ERR_FRAG_MD5_DIFF, priceOfFragment},
    {"B_EQUIPS", "equip", Codes::ERR_EQUIP_MD5_DIFF, priceOfPiece},
    {"B_EQUIPS_FRAG", "equip_frag", Codes::ERR_EQUIP_FRAG_MD5_DIFF, priceOfPieceFragment},
};

// `B_SELL` and `B_LOCK` rely on this row, so the cards must stay first in the table.
constexpr const Counter& kCardCounter = kCounters[0];

// The first parameter of every command here is the digest of the client's store. Null when it is right.
Value replyIfStale(const Counter& counter, Player& player, const Call& call) {
    const Value store = player.store(counter.section);
    if (call.params[0] == digestOf(store))
        return nullptr;
    // The whole store goes along, so that the client can replace its outdated copy and try again.
    return Value::object({{"r", counter.staleCode}, {"i", engine::writeJson(store)}});
}

// `counts` is {id: how many}.
Value sell(const Counter& counter, Player& player, Call& call, const Value& counts) {
    if (const Value stale = replyIfStale(counter, player, call); !stale.isNull())
        return stale;
    if (counts.entries().empty())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    for (const auto& [id, number] : counts.entries()) {
        const int count = number.toInt();
        if (count < 1 || id.empty())
            throw Refusal(Codes::ERR_OUT_OF_RANGE);
        // The price must be found before the goods are taken, because a card's stars and
        // experience are read from the player's own card.
        const std::int64_t price = counter.price(call.world.tables, player, id);
        if (counter.section == "equip")
            takePieces(player, id, count);
        else
            take(player, goodsOf(counter.section, id, count));
        player.add("gamepoint", price * count);
    }
    return done();
}

// [digest, id, how many]
Value sellOneKind(Player& player, Call& call) {
    const std::string id = call.params[1].toText();
    const int count = call.params[2].toInt();
    const Value reply = sell(kCardCounter, player, call, Value::object({{id, count}}));
    // `sell` returns either the stale reply, which is passed on whole, or success, which is
    // replaced by the form this command needs. Refusals are thrown past this line.
    return reply["r"] == kCardCounter.staleCode ? reply : done({{"id", id}, {"num", count}});
}

// [digest, id, 1 to lock or 0 to unlock]
Value lock(Player& player, Call& call) {
    if (const Value stale = replyIfStale(kCardCounter, player, call); !stale.isNull())
        return stale;
    const std::string id = call.params[1].toText();
    // Unlocking doesn't ask whether the player still has the card, so a leftover lock can be
    // removed.
    if (call.params[2].toInt() == 0)
        player.data("locked").remove(id);
    else if (player.store(kCardCounter.section).has(id))
        player.data("locked").set(id, true);
    else
        throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
    return done();
}

} // namespace

void addSales(Commands& commands) {
    using namespace param;
    for (const Counter& counter : kCounters) {
        // The handler refers to the table's row, which is fine because the table lasts as long as
        // the program.
        commands.add(
            counter.command,
            [&counter](Player& player, Call& call) { return sell(counter, player, call, call.params[1]); },
            {text, counts});
    }
    commands.add("B_SELL", sellOneKind, {text, text, count});
    commands.add("B_LOCK", lock, {text, text, flag});
}

} // namespace server
