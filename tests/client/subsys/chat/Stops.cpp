/*
 * Adds two chat stops to the tour: one sends a line full of markup characters and looks for
 * "beetles", the other enters a guild as a member before it opens tab1.
 */
#include "tests/tour/Stops.h"

#include "client/MenuBtnEnum.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"
#include "tests/client/subsys/trade/Guilds.h"

namespace client::chat {

void addStops(Stops& stops) {
    stops.add("chat", [](PlayDriver& player) {
        typeInto(player, "line", "大家好！<b>这不是粗体</b> & 请多关照。");
        player.tap("LABEL_SEND");
        player.pass(7);
        return player.sees("beetles");
    });
    stops.add("chat-guild", [](PlayDriver& player) {
        trade::enterGuild(player, server::guild::kMember);
        player.open(MenuBtnEnum::CHAT);
        return player.tap("tab1");
    });
}

} // namespace client::chat
