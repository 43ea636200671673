#include "server/Team.h"

namespace server {

Value teamWithCards(Player& player) {
    const Value team = player.team();
    Value members = Value::list();
    for (const Value& id : team["members"].items()) {
        const Value card = player.cards()[id.text()];
        members.append(card.isList() ? card : Value(""));
    }
    return Value::object({{"master", team["master"]}, {"members", members}});
}

} // namespace server
