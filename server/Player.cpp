/*
 * Reaches into the player's record and makes missing sections on the way.
 */
#include "server/Player.h"

#include "server/Days.h"

namespace server {

namespace {

Value objectIn(Value& parent, std::string_view name) {
    // Whatever stands there and is no object is replaced, so a plain value under this name is
    // lost.
    if (!parent[name].isObject())
        parent.set(name, Value::object());
    return parent[name];
}

} // namespace

int Player::firstDay() const {
    const Value life = m_data["data"]["life"];
    // Records without a "day" get it from their creation time.
    return life.has("day") ? life["day"].toInt() : dayInOldSaves(created());
}

Value Player::part(std::string_view name) {
    return objectIn(m_data, name);
}

Value Player::part(std::string_view name, std::string_view inner) {
    Value outer = part(name);
    return objectIn(outer, inner);
}

} // namespace server
