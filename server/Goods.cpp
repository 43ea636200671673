/*
 * Adds goods to a player's stores and takes them away, and does the sums on goods objects. `give`
 * adds the tip and hands over to `giveKnown`, which sends each section to the helper that knows
 * its rules: fragments can turn into cards, and further cards into copies. `take` goes the other
 * way, in two passes, first checking and then deducting; `pay` is `take` for a single figure.
 * Nearly all changes to a store go through `count`, which leaves no entry at zero.
 */
#include "server/Goods.h"

#include <algorithm>
#include <vector>

#include "engine/base/Digest.h"
#include "server/Commands.h"
#include "server/OwnedCard.h"

namespace server {

namespace {

constexpr std::string_view kFigures = "user";
constexpr std::string_view kCards = "item";
constexpr std::string_view kFragments = "frag";
constexpr std::string_view kEquipment = "equip";
// The sections that `giveKnown` and `take` handle besides the figures. A kind that is not listed
// here is passed over by both.
constexpr std::string_view kStores[] = {"item", "suit", "frag", "unions", "equip", "equip_frag", "other"};
constexpr std::string_view kPaidGold = "paygold"; // Vouchers and diamonds together.

struct Shortage {
    std::string_view figure;
    std::string_view code;
};
// A figure that is not listed is refused with ERR_NOT_ENOUGH_ITEM.
constexpr Shortage kShortages[] = {{"gamepoint", Codes::ERR_NOT_ENOUGH_GAMEPOINT},
                                   {"goldpoint", Codes::ERR_NOT_ENOUGH_GOLDPOINT},
                                   {"point", Codes::ERR_NOT_ENOUGH_GOLDPOINT},
                                   {kPaidGold, Codes::ERR_NOT_ENOUGH_GOLDPOINT},
                                   {"energy", Codes::ERR_NOT_ENOUGH_ENERGY}};

std::string_view shortageCode(std::string_view figure) {
    auto found = std::ranges::find(kShortages, figure, &Shortage::figure);
    return found == std::end(kShortages) ? Codes::ERR_NOT_ENOUGH_ITEM : found->code;
}

std::int64_t held(const Player& player, std::string_view figure) {
    return figure == kPaidGold ? player.amount("point") + player.amount("goldpoint") : player.amount(figure);
}

// Also adds the amount to a running total under "spent", so a cost deducted by other means would
// be missing there.
void spend(Player& player, std::string_view figure, std::int64_t amount) {
    player.add(figure, -amount);
    Value spent = player.data("spent");
    spent.set(figure, spent[figure].toInt64() + amount);
}

// Spends vouchers before diamonds, as the client does.
void deduct(Player& player, std::string_view figure, std::int64_t amount) {
    if (figure != kPaidGold) {
        spend(player, figure, amount);
        return;
    }
    // With 30 vouchers, a price of 50 takes all 30 and then 20 diamonds. `take` has already
    // checked that both together are enough.
    const std::int64_t vouchers = std::min(player.amount("point"), amount);
    spend(player, "point", vouchers);
    spend(player, "goldpoint", amount - vouchers);
}

bool isCard(std::string_view id) {
    return id.starts_with('1');
}

// An id that is not there counts as 0. An entry that reaches 0 is removed, so that `has` means the
// player owns some, and `digestOf` sees no "id:0".
void count(Value store, std::string_view id, std::int64_t change) {
    const std::int64_t held = store[id].toInt64() + change;
    if (held == 0)
        store.remove(id);
    else
        store.set(id, held);
}

// A player has each card only once. Further ones are kept as copies, with which others can be fed.
void addCard(Player& player, std::string_view id, std::int64_t number) {
    Value bag = player.store(kCards);
    // Three of "13000009" for a player without it make one "13000009" and two copies, "23000009".
    // Whoever has the card already gets three copies.
    if (isCard(id) && !bag.has(id)) {
        bag.set(id, 1);
        // The bag and `cards` must name the same cards; `take` removes from both as well.
        player.cards().set(id, OwnedCard::fresh(player.id(), id).array());
        --number;
    }
    if (number > 0)
        count(bag, isCard(id) ? "2" + std::string(id.substr(1)) : std::string(id), number);
}

// A full set of fragments becomes its card.
void addFragments(const World& world, Player& player, std::string_view id, std::int64_t number) {
    Value store = player.store(kFragments);
    count(store, id, number);
    const Value row = world.tables["frag"][id];
    const std::int64_t needed = row["needNums"].toInt64();
    // Counts what was there before, too. With 10 fragments and 4 needed, two sets go, 2 fragments
    // stay, and `addCard` gets 2: a card and a copy, or two copies. Where no number is needed,
    // fragments just pile up.
    const std::int64_t sets = needed > 0 ? store[id].toInt64() / needed : 0;
    if (sets > 0) {
        count(store, id, -sets * needed);
        addCard(player, row["cardId"].toText(), sets);
    }
}

// A piece's id starts with its owner: "501" given to player "77" becomes "77|501". An id that has
// a "|" already is left alone.
Value withPieceIds(const Player& player, const Value& equipment) {
    Value pieces = Value::object();
    for (const auto& [id, number] : equipment.entries())
        pieces.set(id.find('|') != id.npos ? id : player.id() + "|" + id, number);
    return pieces;
}

} // namespace

Value give(World& world, Player& player, const Value& goods) {
    return giveKnown(world, player, withTip(world, goods));
}

Value withTip(const World& world, const Value& goods) {
    // A deep copy, because `addGoods` changes the inner objects, which would otherwise be the
    // caller's.
    Value all = goods.deepCopy();
    bool isReward = false; // What a journey alone knows is none.
    for (const auto& [kind, entries] : goods.entries())
        isReward |= !entries.isEmpty() && !kind.starts_with("map.");
    if (isReward)
        addGoods(all, world.settings.tip);
    return all;
}

Value giveKnown(World& world, Player& player, const Value& goods) {
    // Here a copy of the outer object is enough: the equipment is replaced as a whole, not changed
    // inside.
    Value given = goods.copy();
    if (goods.has(kEquipment))
        given.set(kEquipment, withPieceIds(player, goods[kEquipment]));
    // Prices in "paygold" are paid from two figures, but a gift of it is all diamonds.
    // "energyPotion" is plain energy.
    for (const auto& [key, number] : goods[kFigures].entries())
        player.add(key == kPaidGold ? "goldpoint" : key == "energyPotion" ? "energy" : key, number.toInt64());
    for (std::string_view section : kStores) {
        const Value entries = given[section];
        for (const auto& [id, number] : entries.entries()) {
            if (section == kCards)
                addCard(player, id, number.toInt64());
            else if (section == kFragments)
                addFragments(world, player, id, number.toInt64());
            else
                count(player.store(section), id, number.toInt64());
        }
    }
    return given;
}

void take(Player& player, const Value& goods) {
    for (const auto& [key, number] : goods[kFigures].entries()) {
        // A negative cost would add to the player's goods when it is deducted.
        if (number.toInt64() < 0)
            throw Refusal(Codes::ERR_OUT_OF_RANGE);
        if (held(player, key) < number.toInt64())
            throw Refusal(shortageCode(key));
    }
    for (std::string_view section : kStores) {
        const Value entries = goods[section];
        for (const auto& [id, number] : entries.entries()) {
            if (number.toInt64() < 0)
                throw Refusal(Codes::ERR_OUT_OF_RANGE);
            if (player.store(section)[id].toInt64() < number.toInt64())
                throw Refusal(Codes::ERR_NOT_ENOUGH_ITEM);
        }
    }
    // Nothing has changed up to here, so a refusal above leaves the player as before. New checks
    // belong above this line.
    for (const auto& [key, number] : goods[kFigures].entries())
        deduct(player, key, number.toInt64());
    for (std::string_view section : kStores) {
        const Value entries = goods[section];
        for (const auto& [id, number] : entries.entries()) {
            count(player.store(section), id, -number.toInt64());
            // `count` has removed the entry if this was the last one, and then the card's own data
            // must go as well.
            if (section == kCards && !player.store(section).has(id))
                player.cards().remove(id);
        }
    }
}

void pay(Player& player, std::string_view figure, std::int64_t amount) {
    take(player, goodsOf(kFigures, figure, amount));
}

Value goodsOf(std::string_view kind, std::string_view id, std::int64_t number) {
    return Value::object({{kind, Value::object({{id, number}})}});
}

// Changes `sum` in place: 2 dice taken 3 times, added to 1, make 7. An entry that comes to 0
// disappears.
void addGoods(Value& sum, const Value& goods, std::int64_t times) {
    for (const auto& [kind, entries] : goods.entries()) {
        if (!sum[kind].isObject())
            sum.set(kind, Value::object());
        for (const auto& [id, number] : entries.entries())
            count(sum[kind], id, number.toInt64() * times);
    }
}

void needRoomInBag(const World& world, Player& player) {
    const Value bag = player.store(kCards);
    // Adds up numbers, not ids: one "13000009" and four "23000009" take five places. One free
    // place is enough to pass, however many cards follow.
    std::int64_t places = 0;
    for (const Value::Entry& stack : bag.entries())
        places += stack.value.toInt64();
    if (places >= world.vipRow(player)["bag"].toInt())
        throw Refusal(Codes::ERR_ITEM_IS_FULL);
}

std::string digestOf(const Value& store) {
    std::vector<std::string> keys;
    for (const auto& [id, number] : store.entries())
        keys.push_back(id);
    // Sorted, so that the order in which things were gained doesn't matter: b = 2 and a = 1 always
    // give "a:1|b:2|". Both sides must build exactly this text.
    std::ranges::sort(keys);
    std::string text;
    for (const std::string& key : keys)
        text += key + ":" + store[key].toText() + "|";
    return engine::md5(text);
}

} // namespace server
