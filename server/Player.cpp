#include "server/Player.h"

namespace server {

namespace {

Value objectIn(Value& parent, std::string_view name) {
    if (!parent[name].isObject())
        parent.set(name, Value::object());
    return parent[name];
}

} // namespace

Value Player::part(std::string_view name) {
    return objectIn(m_data, name);
}

Value Player::part(std::string_view name, std::string_view inner) {
    Value outer = part(name);
    return objectIn(outer, inner);
}

} // namespace server
