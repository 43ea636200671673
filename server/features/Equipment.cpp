/*
 * Handles a card's equipment in three steps: composing a piece out of fragments or other pieces,
 * wearing a piece in a slot, and using up a full set to raise the card's stage. The stage ties
 * them together, since the same table row says which piece fits each slot and what leaving the
 * stage costs. Compose and wear report what was taken as "reduce" and what was given as "add".
 */
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/OwnedCard.h"
#include "server/Pieces.h"

namespace server {

namespace {

// At this stage raiseStage refuses, so the last row it charges for is "9", read at stage 8.
constexpr int kLastStage = 9;
// Compared with the second parameter of compose; the flag's other value means a recipe of pieces.
constexpr int kFromFragments = 1;

// What the card wears at its present stage, and what leaving that stage costs.
Value stageRow(const Tables& tables, const OwnedCard& card) {
    // Rows count from one while stages may be 0: a card at stage 0 reads row "1".
    return tables["equip"]["NIAN"][card.row(tables)["series"].toText()][std::to_string(card.stage() + 1)];
}

Value takeFragments(const Tables& tables, Player& player, const std::string& id) {
    // The fragment's id is the piece's own with its first character replaced: "3012" gives "7012".
    const std::string fragment = "7" + id.substr(1);
    const int needed = tables["equip"]["FRAG"][fragment]["num"].toInt();
    // A need below 1 is refused like a shortage, or the piece would cost no fragments.
    if (needed < 1 || player.store("equip_frag")[fragment].toInt() < needed)
        throw Refusal(Codes::ERR_NOT_ENOUGH_EQUIP);
    const Value goods = goodsOf("equip_frag", fragment, needed);
    take(player, goods);
    return goods;
}

Value takeParts(Player& player, const Value& recipe) {
    // Without this an empty recipe would pass the loop and only the coins would be charged.
    if (recipe.entries().empty())
        throw Refusal(Codes::ERR_NOT_ENOUGH_EQUIP);
    Value goods = Value::object();
    for (const auto& [part, count] : recipe.entries())
        addGoods(goods, takePieces(player, part, count.toInt()));
    return goods;
}

// [source id, 0 from other pieces or 1 from fragments]
Value compose(Player& player, Call& call) {
    const std::string id = call.params[0].toText();
    const Value row = call.world.tables["equip"]["EQUIP"][id];
    // An unknown id stops here, before goods are taken.
    if (row.isNull())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const Value used = call.params[1] == kFromFragments ? takeFragments(call.world.tables, player, id)
                                                        : takeParts(player, row["comEquip"]);
    pay(player, "gamepoint", row["price"].toInt64());
    return done({{"reduce", used}, {"add", give(call.world, player, goodsOf("equip", id, 1))}});
}

// [card id, slot, source id]
Value wear(Player& player, Call& call) {
    OwnedCard card = cardOf(player, call.params[0].toText());
    const int slot = call.params[1].toInt();
    const std::string id = call.params[2].toText();
    // The slot's range is tested first, because the next condition uses it as an index.
    if (slot < 0 || slot >= OwnedCard::kEquipmentSlots ||
        !(stageRow(call.world.tables, card)["index"][slot] == id))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // Keeps a worn piece from being overwritten and lost.
    if (!card.worn(slot).empty())
        throw Refusal(Codes::ERR_ALREADY_EQUIP);
    const Value used = takePieces(player, id, 1);
    card.wear(slot, id);
    call.did(Deeds::kEquipmentWorn, 1, Value::object({{"card", card.source()}}));
    return done({{"reduce", used}, {"add", Value::object()}});
}

// [card id]: a full set is used up for the next stage.
Value raiseStage(Player& player, Call& call) {
    OwnedCard card = cardOf(player, call.params[0].toText());
    if (card.stage() >= kLastStage)
        throw Refusal(Codes::ERR_LEVEL_IS_MAX);
    // Looks at the whole set before anything is paid or removed.
    for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot) {
        if (card.worn(slot).empty())
            throw Refusal(Codes::ERR_UPDATE_CONDITION_EQUIP);
    }
    // The price must be read before setStage, since stageRow goes by the present stage.
    pay(player, "gamepoint", stageRow(call.world.tables, card)["gamepoint"].toInt64());
    for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot)
        card.wear(slot, "");
    card.setStage(card.stage() + 1);
    return done();
}

} // namespace

void addEquipment(Commands& commands) {
    using namespace param;
    commands.add("EQUIP_COMPOSE", compose, {text, flag});
    commands.add("EQUIP_MAKEUP", wear, {text, number, text});
    commands.add("EQUIP_UPDATE", raiseStage, {text});
}

} // namespace server
