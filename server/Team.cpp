/*
 * Reads the stored team of ids into cards, or replaces it by a single card.
 */
#include "server/Team.h"

namespace server {

namespace {

constexpr int kSlots = 6;

} // namespace

Value teamWithCards(Player& player) {
    const Value team = player.team();
    Value members = Value::list();
    for (const Value& id : team["members"].items()) {
        const Value card = player.cards()[id.text()];
        // An empty slot or an id without a card gives "", so the others keep their places.
        members.append(card.isList() ? card : Value(""));
    }
    return Value::object({{"master", team["master"]}, {"members", members}});
}

void standAlone(Player& player, std::string_view source) {
    Value members = Value::list({source});
    // Source "7" gives "7" and five empty slots.
    while (members.size() < kSlots)
        members.append("");
    player.team().set("master", source);
    player.team().set("members", members);
}

} // namespace server
