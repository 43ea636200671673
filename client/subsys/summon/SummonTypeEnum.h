#pragma once

// The numbers that the summon commands carry.
namespace client::summon::SummonTypeEnum {

// The two pools of equipment.
inline constexpr int EQUIP_NORMAL = 1;
inline constexpr int EQUIP_PLATINUM = 2;

// Kinds of card draws, and the codes of the page to begin on.
inline constexpr int PLATINUM = 1;
inline constexpr int NORMAL = 2;
inline constexpr int ACTIVITY = 3;

// How many.
inline constexpr int FREE = 0;
inline constexpr int DRAW_1 = 1;
inline constexpr int DRAW_10 = 2;

} // namespace client::summon::SummonTypeEnum
