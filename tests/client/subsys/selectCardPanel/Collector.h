#pragma once

#include <string>

namespace client::selectCardPanel {

// A player with the cards "13000001" to "13000025", three souls of the second, and a team of three.
inline std::string collector() {
    std::string cards =
        "'13000002': {'level': 40, 'star': 5, 'stage': 2, 'equipment': ['60000013']},"
        "'13000001': {'level': 25, 'star': 2}";
    for (int id = 13000003; id <= 13000025; ++id)
        cards += ", '" + std::to_string(id) + "': {'level': " + std::to_string(1 + id % 20) + "}";
    return "{'level': 40, 'cards': {" + cards +
           "}, 'goods': {'item': {'23000002': 3}, 'equip': {'60000002': 1}},"
           "'team': ['13000002', '', '13000001', '13000003']}";
}

} // namespace client::selectCardPanel
