#pragma once

#include "tests/client/subsys/bag/Hoarder.h"

namespace client::equip {

using bag::openAs;
using bag::tapAll;

// The captain "13000001" is at stage 3 and lacks the first of his six pieces, "60000013": two of "60000007"
// and one of "60000002". The player has one of each, fragments for another "60000007", and more besides.
constexpr std::string_view kSmith =
    "{'level': 40, 'team': ['13000001'], 'user': {'gamepoint': 50000},"
    " 'cards': {'13000001': {'level': 30, 'stage': 2,"
    "           'equipment': ['', '60000008', '60000015', '60000010', '60000017', '60000012']},"
    "           '13000005': {'level': 20, 'stage': 4, 'equipment': ['', '60000014']}},"
    " 'goods': {'equip': {'60000007': 1, '60000002': 1, '60000001': 29, '60000021': 1},"
    "           'equip_frag': {'70000007': 8, '70000019': 12}}}";

inline PlayDriver::Result choose(PlayDriver& player, const std::string& cardId) {
    return tapAll(player, {"roleTable", "pick:" + cardId, "pickConfirm"});
}

} // namespace client::equip
