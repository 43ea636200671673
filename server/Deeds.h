#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "server/Basics.h"

namespace server {

// Something that a player has done. Tasks, events and news count it without knowing the feature it came from.
struct Deed {
    std::string name;
    std::int64_t count = 1;
    Value details = {};
};

// The names are also those in content/rules. A feature may tell others; these are the ones to expect.
namespace Deeds {

// Told by the server itself.
inline constexpr std::string_view kLoggedIn = "loggedIn";
inline constexpr std::string_view kDayPlayed = "dayPlayed";     // Once a day.
inline constexpr std::string_view kLevelGained = "levelGained"; // {"level"}
inline constexpr std::string_view kSpentDiamonds = "spentDiamonds";
inline constexpr std::string_view kSpentVouchers = "spentVouchers";
inline constexpr std::string_view kSpentCoins = "spentCoins";
inline constexpr std::string_view kSpentEnergy = "spentEnergy";

inline constexpr std::string_view kRecharged = "recharged"; // Counts diamonds.
inline constexpr std::string_view kBought = "bought";
inline constexpr std::string_view kEnergyBought = "energyBought";
inline constexpr std::string_view kSummoned = "summoned";       // Counts draws; {"cards": [source ids]}
inline constexpr std::string_view kTitleGained = "titleGained"; // {"title"}
inline constexpr std::string_view kCardFed = "cardFed";         // This and the next four: {"card": source id}
inline constexpr std::string_view kCardTrained = "cardTrained";
inline constexpr std::string_view kCardBroken = "cardBroken";
inline constexpr std::string_view kCardStarred = "cardStarred";
inline constexpr std::string_view kCardEvolved = "cardEvolved";
inline constexpr std::string_view kEquipmentWorn = "equipmentWorn";
inline constexpr std::string_view kSmelted = "smelted";
inline constexpr std::string_view kJourneyCleared = "journeyCleared"; // This and the next two: {"id"}
inline constexpr std::string_view kEliteCleared = "eliteCleared";
inline constexpr std::string_view kDarkLandCleared = "darkLandCleared";
inline constexpr std::string_view kArenaFought = "arenaFought";
inline constexpr std::string_view kArenaWon = "arenaWon";
inline constexpr std::string_view kTowerFloorCleared = "towerFloorCleared";
inline constexpr std::string_view kBossFought = "bossFought";
inline constexpr std::string_view kFingersGuessed = "fingersGuessed";
inline constexpr std::string_view kDonated = "donated";
inline constexpr std::string_view kEnergySent = "energySent";

} // namespace Deeds

} // namespace server
