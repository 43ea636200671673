#pragma once

#include <functional>
#include <string>

#include "client/subsys/playerPanel/PlayerPanelData.h"

// What every screen with other players needs.
namespace client::playerPanel {

// Callbacks for the opener; bind them with `whileAlive`. Only the latest opener is called.
struct Opener {
    using OnPlayer = std::function<void(const std::string& id)>;

    OnPlayer onAttention = {};
    OnPlayer onClearAttention = {};
    OnPlayer onClearFan = {};
    std::function<void()> onFound = {}; // The player was found by name; the pop-up opens.
    std::function<void()> onBack = {};  // No pop-up is left, or the player could not be found.
    bool givesWayToMail = false;        // Close it for a letter; else it stays open below.
};

// Opens the player's pop-up over any screen, with all its buttons working: `showPlayer(name)`.
void showPlayer(const std::string& name, Opener opener = {});
void showPlayer(const PlayerPanelData& player, Opener opener = {});

// Tells the user what came of "FS_FBI"; true when they follow the player from now on.
[[nodiscard]] bool tellFollowing(const Value& reply);

} // namespace client::playerPanel
