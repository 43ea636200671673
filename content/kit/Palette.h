#pragma once

#include "content/kit/Tone.h"

// The colours of the island. README.md says what each family is for.
namespace content::palette {

constexpr Color kInk = 0x2A1A14; // Outlines: never plain black.

constexpr Color kNight = 0x0C2036; // Inside panels, behind white texts.
constexpr Color kDeep = 0x123A52;
constexpr Color kLagoon = 0x1E7F92;
constexpr Color kShallows = 0x5CC9C4;
constexpr Color kFoam = 0xDDF7EE;

constexpr Color kCoral = 0xEE6A4A;
constexpr Color kCrimson = 0xB52F3A;

constexpr Color kGoldLight = 0xFFF0B4;
constexpr Color kGold = 0xF3C04E;
constexpr Color kGoldDeep = 0xA5641C;

constexpr Color kWoodLight = 0xC88D56;
constexpr Color kWood = 0x8A5431;
constexpr Color kWoodDark = 0x4B2A1A;

constexpr Color kParchment = 0xF6E6C2;
constexpr Color kParchmentShade = 0xD9B985;

constexpr Color kLeaf = 0x6CB545;
constexpr Color kLeafDark = 0x2C6B3F;
constexpr Color kViolet = 0x9A5BE0;
constexpr Color kSteel = 0xB9C7D6;

// By the quality colour of cards and equipment, from 0.
constexpr Color kQuality[] = {0x8E949C, 0xC9D2DA, 0x74CE13, 0x2E9BFF, 0xC54EFC, 0xFB3F51, 0xFFC61A, 0xFFF05A};

} // namespace content::palette
