#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "server/battle/Figures.h"

namespace server::battle {

inline constexpr int kSlots = 6; // 0 to 2 are the front row.
inline constexpr int kRowSlots = 3;

struct Fighter {
    int slot;
    OwnedCard card;
    Figures figures;
    int health;        // 0 for one who has fallen.
    double vigour = 1; // Its skills multiply `figures.com` by this.

    int greatestHealth() const;
};

// One team as it goes into a battle, or comes out of it. Lineups.h makes them.
struct Side {
    std::string uid = {}; // Empty for monsters.
    std::string guild = {};
    int level = 1;
    std::string captain = {};           // A source id.
    std::vector<Fighter> fighters = {}; // By slot.

    int power() const; // As the home screen sums it.
    std::int64_t health() const;
    std::int64_t greatestHealth() const;
    int standing() const; // Those who have not fallen.

    void boost(const Bonus& bonus); // Everybody keeps the same share of their health.
    void heal(double share);        // Of the greatest health; the fallen rise, too.

    // To carry from one fight to the next: the share of its health that each slot has left, 0 to 1.
    Value healthShares() const;
    void setHealthShares(const Value& shares); // A slot that it lacks stays as it is.

    Value toValue() const; // The team object that clients read, with each card's health.
};

} // namespace server::battle
