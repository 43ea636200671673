#include <algorithm>

#include "engine/base/Json.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/OwnedCard.h"
#include "server/Pieces.h"

namespace server {

namespace {

constexpr double kCoinsAnExperience = 0.8;

// What a card has learnt is paid for, too. The battle team and the card on trial are not for sale.
std::int64_t priceOfCard(const Tables& tables, Player& player, const std::string& id) {
    const Value rows = tables["ci"];
    const std::int64_t price = rows[rows.has(id) ? id : "1" + id.substr(1)]["sellprice"].toInt64();
    if (!id.starts_with('1'))
        return price;
    const Value members = player.team()["members"];
    if (std::ranges::find(members.items(), Value(id)) != members.items().end() ||
        player.figure("refineId") == id)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const OwnedCard card = cardOf(player, id);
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

// [digest of the store, {id: how many}]
Value sell(const Counter& counter, Player& player, Call& call) {
    const Value store = player.store(counter.section);
    if (!(call.params[0] == digestOf(store)))
        return Value::object({{"r", counter.staleCode}, {"i", engine::writeJson(store)}});
    const Value& counts = call.params[1];
    if (counts.entries().empty())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    for (const auto& [id, number] : counts.entries()) {
        const int count = number.toInt();
        if (count < 1 || id.empty())
            throw Refusal(Codes::ERR_OUT_OF_RANGE);
        const std::int64_t price = counter.price(call.world.tables, player, id);
        if (counter.section == "equip")
            takePieces(player, id, count);
        else
            take(player, goodsOf(counter.section, id, count));
        player.add("gamepoint", price * count);
    }
    return done();
}

} // namespace

void addSales(Commands& commands) {
    for (const Counter& counter : kCounters) {
        commands.add(counter.command,
                     [&counter](Player& player, Call& call) { return sell(counter, player, call); });
    }
}

} // namespace server
