#pragma once

#include <string_view>

namespace client::AneType {

// The moments of the program's life that the device's services hear of.
inline constexpr std::string_view INIT = "INIT";
inline constexpr std::string_view LOGIN = "login"; // The entry screen is there.
inline constexpr std::string_view LOGIN_SUCCESS = "loginSuccess";
inline constexpr std::string_view ON_ACTIVATE = "onActivate";
inline constexpr std::string_view ON_DEACTIVATE = "onDeActivate";
inline constexpr std::string_view ON_USERINFOCHANGE = "onUseChange"; // With what the server has changed.
inline constexpr std::string_view MAP_START = "startMap";            // With the battle's id.
inline constexpr std::string_view MAP_DROP = "dropMap";              // With the copy's id.
inline constexpr std::string_view LOGOUT = "logout";                 // Nobody tells this and the next.
inline constexpr std::string_view ON_EXIT = "exit";

} // namespace client::AneType
