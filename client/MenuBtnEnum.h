/*
 * Gives the text keys that name the screens, so that the registry and its callers meet on one
 * spelling. The registry makes its entries from a table built with the first group of these keys.
 * A new screen therefore needs a constant here and a row in that table; with the constant alone,
 * `find` gives null and `entry` throws. Each view points to a literal, so a key may be kept for
 * the whole run without copying it.
 */
#pragma once

#include <string_view>

namespace client::MenuBtnEnum {

// The screen keys. Compared exactly, case included.
inline constexpr std::string_view ENTRY = "ENTRY";
inline constexpr std::string_view CREATE_USER = "CREATE_USER";
inline constexpr std::string_view MAIN = "MAIN";
inline constexpr std::string_view SUMMON = "SUMMON";
inline constexpr std::string_view FRIEND = "FRIEND";
inline constexpr std::string_view SHOP = "SHOP";
inline constexpr std::string_view MAIL = "MAIL";
// From here on the spelling no longer follows the constant's name: a lookup with the text
// "WORLD_MAP" finds nothing, while "worldMap" does. Use the constant and not a literal.
inline constexpr std::string_view WORLD_MAP = "worldMap";
inline constexpr std::string_view DARK_WORLD_MAP = "darkWorldMap";
inline constexpr std::string_view BAG = "BAG";
inline constexpr std::string_view EQUIP = "EQUIP";
inline constexpr std::string_view SETTING = "SETTING";
inline constexpr std::string_view UPGRADE = "UPGRADE";
inline constexpr std::string_view FORMATION = "FORMATION";
inline constexpr std::string_view SKY_ARENA = "skyArena";
inline constexpr std::string_view TITLE = "title";
inline constexpr std::string_view CARD = "card";
inline constexpr std::string_view FIGHT = "FIGHT";
// One of three keys whose row has the priority of a bar; the others are `MENU_BTNS` and
// `SUPER_BEETLE`.
inline constexpr std::string_view ROLE = "ROLE";
inline constexpr std::string_view CHAT = "chat";
inline constexpr std::string_view CARD_HELP = "cardHelp";
inline constexpr std::string_view HELP = "help";
inline constexpr std::string_view ACTIVITY = "activity";
inline constexpr std::string_view PLAYER_PANEL = "playerPanel";
inline constexpr std::string_view SEND_MAIL_PANEL = "sendMailPanel";
inline constexpr std::string_view SELECT_CARD_PANEL = "selectCardPanel";
inline constexpr std::string_view GIFT_BAG = "giftBag";
inline constexpr std::string_view TASK = "task";
inline constexpr std::string_view MENU_BTNS = "menuBtns";
inline constexpr std::string_view SUPER_BEETLE = "superBeetle";
inline constexpr std::string_view RANK = "rank";
inline constexpr std::string_view TRADE = "trade";
inline constexpr std::string_view PRISON_ESCAPE = "prisonEscape";
inline constexpr std::string_view FINGER_GUESS = "fingerGuess";
inline constexpr std::string_view BOSS_FIGHT = "bossFight";
inline constexpr std::string_view REFINE_MEETING = "refineMeeting";
inline constexpr std::string_view MYSTERY_SHOP = "mysteryShop";
inline constexpr std::string_view EVOLVE = "evolve";
inline constexpr std::string_view SMELTING = "smelting";

// No screen is registered for these.
inline constexpr std::string_view MORE = "MORE";
// Registering a class for a key of this group throws.
inline constexpr std::string_view NEWBIE_FIGHT = "NEWBIE_FIGHT";
inline constexpr std::string_view SERVICE = "service";
inline constexpr std::string_view ITEM_DETAIL_PANEL = "itemDetailPanel";

} // namespace client::MenuBtnEnum
