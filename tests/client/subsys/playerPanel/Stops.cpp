/*
 * Adds two stops that open a neighbour's panel by name. One is reached when the close button is
 * seen, the other goes on to the letter and types a text with Chinese characters.
 */
#include "tests/tour/Stops.h"

#include "client/subsys/playerPanel/Players.h"
#include "tests/client/subsys/playerPanel/Neighbours.h"

namespace client::playerPanel {

void addStops(Stops& stops) {
    stops.add("playerPanel", [](PlayDriver& player) {
        showPlayer(neighbour(player).name);
        return player.sees("closePlayer");
    });
    stops.add("playerPanel-letter", [](PlayDriver& player) {
        showPlayer(neighbour(player).name);
        player.tap("PLAYER_WRITE");
        return typeInto(player, "letter",
                        "你的队伍真厉害！明天一起去沉船湾探险好吗？我这里还有几张多余的藏宝图。");
    });
}

} // namespace client::playerPanel
