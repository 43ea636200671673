#pragma once

#include <vector>

#include "server/gifts/Goals.h"

namespace server::gifts {

inline constexpr std::string_view kMeals = "bread";
inline constexpr std::string_view kMonthCards = "month";

// What is handed out once a day: a meal in its hours, a month card's reward while the card lasts.
struct Ration {
    ClaimId id;
    Value goods;
    bool isDue = false;
    bool isTaken = false;

    bool isReady() const { return isDue && !isTaken; }
    Value entry() const; // {"id", "status"}
};

std::vector<Ration> rationsOf(World& world, Player& player, std::string_view page); // None on other pages.
Value takeRation(World& world, Player& player, const ClaimId& id);                  // Gives the goods.

} // namespace server::gifts
