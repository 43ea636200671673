#include "server/Goods.h"

#include <algorithm>
#include <vector>

#include "engine/base/Digest.h"
#include "server/Commands.h"

namespace server {

namespace {

constexpr std::string_view kFigures = "user";
constexpr std::string_view kCards = "item";
constexpr std::string_view kFragments = "frag";
constexpr std::string_view kEquipment = "equip";
constexpr std::string_view kStores[] = {"item", "suit", "frag", "unions", "equip", "equip_frag", "other"};
constexpr std::string_view kPaidGold = "paygold"; // Vouchers and diamonds together.
constexpr std::string_view kNotEnough = "9003";
constexpr int kEquipSlots = 6;

struct Shortage {
    std::string_view figure;
    std::string_view code;
};
constexpr Shortage kShortages[] = {
    {"gamepoint", "7003"}, {"goldpoint", "7004"}, {"point", "7004"}, {kPaidGold, "7004"}, {"energy", "9100"}};

std::string_view shortageCode(std::string_view figure) {
    auto found = std::ranges::find(kShortages, figure, &Shortage::figure);
    return found == std::end(kShortages) ? kNotEnough : found->code;
}

std::int64_t held(const Player& player, std::string_view figure) {
    return figure == kPaidGold ? player.amount("point") + player.amount("goldpoint") : player.amount(figure);
}

// Vouchers go before diamonds, as the client counts them.
void pay(Player& player, std::string_view figure, std::int64_t amount) {
    if (figure != kPaidGold) {
        player.add(figure, -amount);
        return;
    }
    const std::int64_t vouchers = std::min(player.amount("point"), amount);
    player.add("point", -vouchers);
    player.add("goldpoint", vouchers - amount);
}

bool isCard(std::string_view id) {
    return id.starts_with('1');
}

void count(Value store, std::string_view id, std::int64_t change) {
    const std::int64_t held = store[id].toInt64() + change;
    if (held == 0)
        store.remove(id);
    else
        store.set(id, held);
}

Value newCard(const Player& player, std::string_view id) {
    Value slots = Value::list();
    for (int slot = 0; slot < kEquipSlots; ++slot)
        slots.append("");
    return Value::list({player.id() + "|-|" + std::string(id), id, 0, 0, 0, "0|0|0", "0|0|0", slots, 0});
}

// A player has each card once; more of it are copies, which others can be fed with.
void addCard(Player& player, std::string_view id, std::int64_t number) {
    Value bag = player.store(kCards);
    if (isCard(id) && !bag.has(id)) {
        bag.set(id, 1);
        player.cards().set(id, newCard(player, id));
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
    const std::int64_t sets = needed > 0 ? store[id].toInt64() / needed : 0;
    if (sets > 0) {
        count(store, id, -sets * needed);
        addCard(player, row["cardId"].toText(), sets);
    }
}

Value withPieceIds(const Player& player, const Value& equipment) {
    Value pieces = Value::object();
    for (const auto& [id, number] : equipment.entries())
        pieces.set(id.find('|') != id.npos ? id : player.id() + "|" + id, number);
    return pieces;
}

} // namespace

Value give(World& world, Player& player, const Value& goods) {
    Value given = goods.copy();
    if (goods.has(kEquipment))
        given.set(kEquipment, withPieceIds(player, goods[kEquipment]));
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
        if (held(player, key) < number.toInt64())
            throw Refusal(shortageCode(key));
    }
    for (std::string_view section : kStores) {
        const Value entries = goods[section];
        for (const auto& [id, number] : entries.entries()) {
            if (player.store(section)[id].toInt64() < number.toInt64())
                throw Refusal(kNotEnough);
        }
    }
    for (const auto& [key, number] : goods[kFigures].entries())
        pay(player, key, number.toInt64());
    for (std::string_view section : kStores) {
        const Value entries = goods[section];
        for (const auto& [id, number] : entries.entries()) {
            count(player.store(section), id, -number.toInt64());
            if (section == kCards && !player.store(section).has(id))
                player.cards().remove(id);
        }
    }
}

std::string digestOf(const Value& store) {
    std::vector<std::string> keys;
    for (const auto& [id, number] : store.entries())
        keys.push_back(id);
    std::ranges::sort(keys);
    std::string text;
    for (const std::string& key : keys)
        text += key + ":" + store[key].toText() + "|";
    return engine::md5(text);
}

} // namespace server
