/*
 * Turns a server reply about one player into plain fields.
 */
#include "client/subsys/playerPanel/PlayerPanelData.h"

namespace client::playerPanel {

PlayerPanelData::PlayerPanelData(const Value& info)
    : id(info["id"].toText()),
      name(info["name"].toText()),
      level(info["level"].toInt()),
      title(info["titlelv"].toInt()),
      vip(info["vip"].toInt()),
      fight(info["power"].toInt()),
      isFollow(info["isFollowing"] == 1),
      isFollowed(info["isFollowed"] == 1) {
    for (const Value& card : info["team"].items()) {
        // Empty places are dropped, so positions aren't kept: cards in the first and third places
        // become entries 0 and 1.
        if (!card.isEmpty())
            teamData.push_back({card["id"].toText(), card["star"].toInt()});
    }
}

} // namespace client::playerPanel
