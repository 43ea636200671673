#pragma once

#include <string>
#include <vector>

#include "server/OwnedCard.h"
#include "server/World.h"

namespace server::battle {

// Whom a skill reaches, of those who stand.
enum class Reach { Nobody, Opposite, Any, FrontRow, BackRow, All, Weakest, Self };

// A skill that takes a card's turn.
struct Skill {
    std::string id;
    bool isSpecial = false;
    Reach hurts = Reach::Nobody; // Enemies.
    int count = 1;               // How many, for `Reach::Any`.
    double hurt = 0;             // Damage, as a share of the card's force.
    Reach heals = Reach::Nobody; // Friends.
    double heal = 0;
    double rouse = 0; // Share by which the blows of the healed grow.
};

// What a card's other skills give it all the time; each is a share.
struct Traits {
    double guard = 0;    // Less damage taken.
    double vigour = 0;   // More health.
    double cover = 0;    // Of a neighbour's damage, borne for them.
    double blow = 0;     // Stronger ordinary attacks.
    double spell = 0;    // Stronger skills.
    double crit = 0;     // More critical hits.
    double finish = 0;   // More damage to those below half their health.
    double echo = 0;     // Skills more often.
    double healing = 0;  // Stronger healing.
    double recovery = 0; // Of its health, each round.
};

// A player's card must earn its final skill, as its page says. Those who lead monsters have it at once.
enum class FinalSkill { Earned, Given };

// All that a card can do, by the table "ci" and content/rules/skills.json.
struct Repertoire {
    Repertoire(World& world, const OwnedCard& card, FinalSkill finalSkill = FinalSkill::Earned);

    Skill attack;
    std::vector<Skill> skills;
    Traits traits;
};

} // namespace server::battle
