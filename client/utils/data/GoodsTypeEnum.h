#pragma once

#include <string_view>

namespace client {

// The sections and keys of a goods object.
namespace GoodsTypeEnum {
inline constexpr std::string_view USER = "user";
inline constexpr std::string_view ITEM = "item";
inline constexpr std::string_view SUIT = "suit";
inline constexpr std::string_view FRAG = "frag";
inline constexpr std::string_view UNIONS = "unions";
inline constexpr std::string_view EQUIP = "equip";
inline constexpr std::string_view EQUIP_FRAG = "equip_frag";
inline constexpr std::string_view OTHER = "other";
inline constexpr std::string_view RANDOM = "random";
inline constexpr std::string_view MAP_BUFF = "map.buff";
inline constexpr std::string_view MAP_ITEM = "map.item";
inline constexpr std::string_view DESC = "desc";

inline constexpr std::string_view GAME_POINT = "gamepoint";
inline constexpr std::string_view GOLD_POINT = "goldpoint";
inline constexpr std::string_view EXP = "exp";
inline constexpr std::string_view ENERGY = "energy";
inline constexpr std::string_view ENERGY_POTION = "energyPotion";
inline constexpr std::string_view POINT = "point";
inline constexpr std::string_view EXPLOIT = "exploit";
inline constexpr std::string_view SUMMON = "summon";
inline constexpr std::string_view BEETLE = "beetle";
inline constexpr std::string_view PAY_GOLD = "paygold";
inline constexpr std::string_view UNIONS_GOLD = "unionsGold";
inline constexpr std::string_view TRAIN = "train";
inline constexpr std::string_view GOLD = "gold";
inline constexpr std::string_view SILVER = "silver";
inline constexpr std::string_view HEALING = "healing";
inline constexpr std::string_view DICE = "dice";
inline constexpr std::string_view WIPE_TICKET = "redisCard";
inline constexpr std::string_view FIRST_RECHARGE_POINT = "first_recharge_point";

inline constexpr std::string_view NUM = "num";
inline constexpr std::string_view ICON = "icon";
inline constexpr std::string_view TYPE = "type";
} // namespace GoodsTypeEnum

// What a purchase is paid with.
namespace PayTypeEnum {
inline constexpr std::string_view GOLDPOINT = "goldpoint";
inline constexpr std::string_view POINT = "point";
inline constexpr std::string_view GAMEPOINT = "gamepoint";
inline constexpr std::string_view POINTTHENGOLDPOINT = "pointthengoldpoint";
} // namespace PayTypeEnum

// How far a chapter or battle of the campaign is.
namespace CopyStatusEnum {
inline constexpr std::string_view NEW_OPEN = "新开启";
inline constexpr std::string_view KO = "已通关";
inline constexpr std::string_view LOCK = "未开启";
inline constexpr std::string_view NONE = "没定义";
} // namespace CopyStatusEnum

// What the item list of the bag is open for.
namespace PropsShowStatusEnum {
inline constexpr std::string_view SELL = "SELL";
inline constexpr std::string_view USE = "USE";
} // namespace PropsShowStatusEnum

// The figures of a card that guild skills raise.
namespace TradeSkillEnums {
inline constexpr std::string_view STR = "str";
inline constexpr std::string_view COM = "com";
inline constexpr std::string_view INT = "int";
inline constexpr std::string_view SKILL = "skill";
} // namespace TradeSkillEnums

} // namespace client
