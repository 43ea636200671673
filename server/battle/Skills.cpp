/*
 * Sorts the skills of a card into its ordinary attack, the skills that can take its turn and the
 * traits that last. The constructor walks the ids in the card's row, takes the rule of each from
 * the shared rules and its type from the table "sk". The place in the list decides first, then the
 * type. A missing rule or an unknown reach throws, so a mistake in the content shows as soon as
 * such a card is read.
 */
#include "server/battle/Skills.h"

#include <algorithm>
#include <stdexcept>

namespace server::battle {

namespace {

constexpr int kLastingType = 2; // In the table "sk".
constexpr int kFinalType = 4;
constexpr int kFinalSkillLevel = 65;
constexpr int kFinalSkillStar = 3;

// The empty name is listed so that a rule can leave out whom it hurts or heals without an error.
constexpr std::pair<std::string_view, Reach> kReaches[] = {
    {"", Reach::Nobody},         {"opposite", Reach::Opposite}, {"any", Reach::Any},
    {"front", Reach::FrontRow},  {"back", Reach::BackRow},      {"all", Reach::All},
    {"weakest", Reach::Weakest}, {"self", Reach::Self},
};

// Pairs a key of the rules with the member that it feeds. A new trait needs a row here, or it
// stays at 0.
constexpr std::pair<std::string_view, double Traits::*> kTraits[] = {
    {"guard", &Traits::guard},       {"vigour", &Traits::vigour}, {"cover", &Traits::cover},
    {"blow", &Traits::blow},         {"spell", &Traits::spell},   {"crit", &Traits::crit},
    {"finish", &Traits::finish},     {"echo", &Traits::echo},     {"healing", &Traits::healing},
    {"recovery", &Traits::recovery},
};

Reach reachOf(const Value& name) {
    for (const auto& [known, reach] : kReaches) {
        if (known == name.text())
            return reach;
    }
    throw std::runtime_error("no skill reaches \"" + name.toText() + '"');
}

double share(const Value& rule, std::string_view key) {
    return rule.has(key) ? rule[key].toReal() : 0;
}

// Both halves are read for all skills, so one skill can hurt and heal. A count below 1 is raised
// to 1.
Skill readSkill(const std::string& id, const Value& rule, int type) {
    return {.id = id,
            .isSpecial = type == kFinalType,
            .hurts = reachOf(rule["hurts"]),
            .count = std::max(rule["count"].toInt(), 1),
            .hurt = share(rule, "hurt"),
            .heals = reachOf(rule["heals"]),
            .heal = share(rule, "heal"),
            .rouse = share(rule, "rouse")};
}

} // namespace

Repertoire::Repertoire(World& world, const OwnedCard& card, FinalSkill finalSkill) {
    // Stars and level are both needed: 5 stars at level 64 aren't enough.
    const bool hasFinal =
        finalSkill == FinalSkill::Given ||
        (card.star() >= kFinalSkillStar && card.levelOfExp(world.tables) >= kFinalSkillLevel);
    const Value ids = card.row(world.tables)["skills"];
    for (int i = 0; i < std::ssize(ids.items()); ++i) {
        const std::string id = ids[i].toText();
        const Value& rule = world.sharedRules("skills")[id];
        // Checked before the type, so even a final skill that the card hasn't earned must have a
        // rule.
        if (!rule.isObject())
            throw std::runtime_error("the skill " + id + " has no rule");
        const int type = world.tables["sk"]["ALL_SKILL"][id]["type"].toInt();
        // The first skill is the attack whatever its type. A card without skills keeps the default
        // attack, which reaches nobody.
        if (i == 0) {
            attack = readSkill(id, rule, type);
        } else if (type != kLastingType) {
            // A final skill that isn't earned is left out without an error.
            if (type != kFinalType || hasFinal)
                skills.push_back(readSkill(id, rule, type));
        } else {
            // Several lasting skills add up: guards of 0.1 and 0.2 give 0.3.
            for (const auto& [key, trait] : kTraits)
                traits.*trait += share(rule, key);
        }
    }
}

} // namespace server::battle
