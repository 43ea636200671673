#include <algorithm>

#include "server/Commands.h"
#include "server/Goods.h"

namespace server {

namespace {

void tellGifts(const Player& player, Call& call) {
    call.push("NO_VIP", Value::object({{"nums", player.figure("vipGifts")}}));
}

// The home screen looks for this notice while it is built.
void announce(Player& player, Call& call) {
    if (player.amount("vipGifts") > 0)
        tellGifts(player, call);
}

// Every level has one gift, level 0 too; they are claimed from the lowest one up.
Value claimGift(Player& player, Call& call) {
    const std::int64_t waiting = player.amount("vipGifts");
    if (waiting <= 0)
        throw Refusal(Codes::ERR_IS_ALREADY_GET);
    const std::int64_t level = std::max<std::int64_t>(0, player.amount("vipLv") - waiting + 1);
    const std::string card = call.world.tables["uv"]["VIP_MAIN"][std::to_string(level)]["cardid"].toText();
    player.add("vipGifts", -1);
    tellGifts(player, call);
    return done({{"reward", give(call.world, player, goodsOf("item", card, 1))}});
}

} // namespace

void addVip(Commands& commands) {
    commands.atLogin(announce);
    commands.add("GS_GET_VIP", claimGift);
}

} // namespace server
