#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "client/components/Pictures.h"
#include "client/components/TipSprite.h"

namespace client::menuBtns {

inline constexpr Pictures kMainMenu{"main_menu"};

// The count that stands for "something waits": badges show it as "n".
inline constexpr int kWaits = 10;

// Lights a badge as long as the notice, or this field of it, is set.
TipListenData waitingFor(std::string_view notice, std::string_view field = {});

// A button with a picture of the atlas "main_menu" and the picture's name; a list of notices, even an empty
// one, gives it a badge. Raises "triggered".
using Notices = std::optional<std::vector<TipListenData>>;
Ref<engine::DisplayObject> makeMenuButton(std::string_view picture, Notices notices);

} // namespace client::menuBtns
