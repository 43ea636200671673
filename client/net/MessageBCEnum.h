#pragma once

#include <string_view>

namespace client {

// The notices that the server sends by itself, and the fields that the client reads from them.
namespace MessageBCEnum {
inline constexpr std::string_view NO_TE = "NO_TE";
inline constexpr std::string_view NO_PVP = "NO_PVP";
inline constexpr std::string_view NO_TITLE = "NO_TITLE";
inline constexpr std::string_view CAN_ENERGY = "NO_HANDSEL_ENERGY";
inline constexpr std::string_view NO_SUPER_BEETLE = "NO_SUPER_BEETLE";
inline constexpr std::string_view NO_MSG = "NO_MSG";
inline constexpr std::string_view NO_UNIONS_APPLEY_MIND = "UNIONS_APPLY_MIND";
inline constexpr std::string_view NO_UNIONS_CITY_REWARD = "UNIONS_REWARD";
inline constexpr std::string_view NO_VIP_REWARD = "NO_VIP";
inline constexpr std::string_view NO_ACTIVE = "NO_ACTIVE";
inline constexpr std::string_view NO_MAIL = "NO_MAIL";
inline constexpr std::string_view NO_BATTLE = "NO_BATTLE";
inline constexpr std::string_view NO_UNIONS = "NO_UNIONS";
inline constexpr std::string_view NO_UNIONS_FIGHT = "NO_UNIONS_FIGHT";
inline constexpr std::string_view NO_ONLINE = "NO_ONLINE";
inline constexpr std::string_view NO_NEXT_GIFT = "NO_NEXT_GIFT";
inline constexpr std::string_view NO_LOGIN_30 = "NO_LOGIN_30";
inline constexpr std::string_view NO_ALERT = "NO_ALERT";
inline constexpr std::string_view NO_SUMMON = "NO_SUMMON";
// Set by the client itself when the sign-up for the city war, or the entry to it, opens or closes, and at
// once when the guild's table is read in between.
inline constexpr std::string_view NO_UNIONS_CITY = "UNIONS_CITY";

// Fields.
inline constexpr std::string_view MSG = "msg";
inline constexpr std::string_view PLATFORM = "platform";
inline constexpr std::string_view PVP_INFO = "pvpInfo";
inline constexpr std::string_view PVP_REWARD = "reward";
inline constexpr std::string_view CAN_UPDATE = "canUpdate";
inline constexpr std::string_view IS_REWARD = "isReward";
inline constexpr std::string_view REFINE_MEETING_TIME = "trail";
inline constexpr std::string_view BOSS_FIGHT_OPEN = "boss";
inline constexpr std::string_view MAIL_FILE = "mailFile";
inline constexpr std::string_view COPY_WIPE_TIME = "radisTimeouts";
inline constexpr std::string_view COMMON_SUMMON = "common";
inline constexpr std::string_view ACT_SUMMON = "act";
} // namespace MessageBCEnum

} // namespace client
