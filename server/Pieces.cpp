/*
 * Matches a wanted id against the stored equipment keys and takes the pieces only after the whole
 * count was found.
 */
#include "server/Pieces.h"

#include <algorithm>

#include "server/Commands.h"
#include "server/Goods.h"

namespace server {

std::string_view sourceOfPiece(std::string_view key) {
    const auto bar = key.find('|');
    return bar == key.npos ? key : key.substr(bar + 1);
}

Value takePieces(Player& player, std::string_view id, int count) {
    Value goods = Value::object();
    const Value store = player.store("equip");
    for (const auto& [key, held] : store.entries()) {
        if (count == 0 || (key != id && sourceOfPiece(key) != id))
            continue;
        // With 3 wanted and stacks of 2 and 5, the shares are 2 and 1; the count is then 0 and
        // skips the rest.
        const int share = std::min(count, held.toInt());
        addGoods(goods, goodsOf("equip", key, share));
        count -= share;
    }
    if (count > 0)
        throw Refusal(Codes::ERR_NOT_ENOUGH_EQUIP);
    take(player, goods);
    return goods;
}

} // namespace server
