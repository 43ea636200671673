#pragma once

#include <string>
#include <vector>

#include "client/Basics.h"

namespace client::playerPanel {

struct CardData {
    std::string id; // The source id.
    int star = 0;
};

// What everybody may know of a player.
struct PlayerPanelData {
    explicit PlayerPanelData(const Value& info);

    std::string id;
    std::string name;
    int level;
    int title;
    int vip;
    int fight;
    bool isFollow;   // The user follows this player.
    bool isFollowed; // This player is a fan of the user.
    std::vector<CardData> teamData;
};

} // namespace client::playerPanel
