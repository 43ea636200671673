/*
 * Gathers the strings by which the tutorial's steps and a few journeys are known, so that the
 * gates, the command wrappers and the lesson screens compare the same text. The constants are
 * views of string literals, which last as long as the program; an object may therefore keep one as
 * a view, as the screen gates do with their step's name. The value counts, not the constant's
 * name.
 */
#pragma once

#include "client/Basics.h"

#include <string_view>

namespace client::guide {

// The names of the tutorial's steps, as the server and the device keep them.
namespace GuideType {

inline constexpr std::string_view ROLL_OPERATE = "rollOperate";
inline constexpr std::string_view COPY_OPERATE = "copyOperate";
inline constexpr std::string_view LEVEL_UP_OPERATE = "levelUpOperate";
inline constexpr std::string_view BREAK_OPERATE = "breakOperate";
inline constexpr std::string_view COPY_OPERATE_2 = "copyOperate2";
inline constexpr std::string_view SUMMON_OPERATE = "summonOperate";
inline constexpr std::string_view TEAM_TEAM_OPERATE = "teamTeamOperate";
inline constexpr std::string_view REFINE_MEETING_OPERATE = "refineMeetingOperate";
inline constexpr std::string_view STARTUP_OPERATE = "startupOperate";
inline constexpr std::string_view DARK_FIGHT = "darkFight";
// The dark land's screen asks for this step together with `DARK_FIGHT` and behaves differently for
// each.
inline constexpr std::string_view Use_EQUIP = "useEquip";
inline constexpr std::string_view FRAG_OPERATION_1 = "fragOperation1";
inline constexpr std::string_view FRAG_OPERATION_2 = "fragOperation2";
inline constexpr std::string_view FRAG_OPERATION_3 = "fragOperation3";
inline constexpr std::string_view VIP = "vip";
inline constexpr std::string_view JYCOPY = "jyCopy";
inline constexpr std::string_view PRISONESCAPE_OPERATE = "prisonEscapeOperate";
inline constexpr std::string_view TRAIN_OPERATE = "trainOperate";
inline constexpr std::string_view SKYARENA_OPERATE = "skyarenaOperate";
inline constexpr std::string_view TITLE_OPERATE = "titleOperate";
inline constexpr std::string_view BOSS_FIGHT_OPERATE = "bossFightOperate";
inline constexpr std::string_view MYSTERY_SHOP_OPERATE = "mysteryShopOperate";
// The text is shorter than the constant's name, so search for the value when tracing it through
// data.
inline constexpr std::string_view TRADE_OPERATION = "trade";
inline constexpr std::string_view VIP_GIFT_OPERATION = "vipGift";
inline constexpr std::string_view WEKA_GUIDE_COPY = "weakGuideCopy"; // In no line.

} // namespace GuideType

// The journeys in which lessons take place, or on which they depend.
namespace journeys {

inline constexpr std::string_view kPrologue = "10000";
inline constexpr std::string_view kFirst = "60001";
inline constexpr std::string_view kSecond = "60002";
inline constexpr std::string_view kThird = "60003";
inline constexpr std::string_view kFifth = "60005";
inline constexpr std::string_view kFirstElite = "80001";
// A further elite journey with such a lesson must also be added to `teachesEvents`, which lists
// its ids one by one.
inline constexpr std::string_view kSecondElite = "80002";

// Compares whole ids, not prefixes: "80002" gives true, while "60002" or "800021" gives false.
inline bool teachesEvents(std::string_view copy) {
    return copy == kFirstElite || copy == kSecondElite;
}

} // namespace journeys

} // namespace client::guide
