#include "server/Commands.h"

namespace server {

namespace {

// The home screen looks for it while it is built.
void announce(Player& player, Call& call) {
    if (player.amount("vipGifts") > 0)
        call.push("NO_VIP", Value::object({{"nums", player.figure("vipGifts")}}));
}

} // namespace

void addVipNotice(Commands& commands) {
    commands.atLogin(announce);
}

} // namespace server
