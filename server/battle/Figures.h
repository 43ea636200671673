#pragma once

#include "server/OwnedCard.h"
#include "server/Tables.h"

namespace server::battle {

// What is added to a card: shares of its three figures (0.1 is a tenth more), and to its skill's chance.
struct Bonus {
    double str = 0;
    double intelligence = 0;
    double com = 0;
    double skill = 0;

    static Bonus read(const Value& shares); // {"str", "int", "com", "skill"}, as the tables write it.
};

// A card's figures, to the digit as its owner sees them.
struct Figures {
    int str = 0;          // Strength of its blows.
    int intelligence = 0; // Strength of its skills.
    int com = 0;          // Its health.
    double skill = 0;     // Per cent of its turns in which it uses a skill.

    int power() const;
};

// `title` is the owner's row of the table "ti" when the card is the captain.
Figures figuresOf(const Tables& tables, const OwnedCard& card, const Value& title = {},
                  const Bonus& guild = {});

// From a player's figure "kills".
Bonus guildBonus(const Tables& tables, const Value& skills);

} // namespace server::battle
