/*
 * Wraps the fighters of both sides in units and finds whom a skill or a blow reaches. The list of
 * units is filled once; the queries filter it by who still stands, so a fall counts from the next
 * query on. The pointers handed out lead into that list, which must not grow while they are in
 * use. Shuffling draws from the caller's random source, so the order of queries is part of what a
 * seed repeats.
 */
#include "server/battle/Field.h"

#include <algorithm>
#include <cstdlib>

namespace server::battle {

namespace {

// The units of this row; when it is empty, those of the other row.
Units inRow(Units units, int row) {
    // Filters only if somebody stands in the row, so a skill for an empty row still finds targets.
    if (std::ranges::find(units, row, &Unit::row) != units.end())
        std::erase_if(units, [row](const Unit* unit) { return unit->row() != row; });
    return units;
}

} // namespace

Field::Field(World& world, Side& lower, Side& upper, engine::Random& random) : m_random(random) {
    for (Side* side : {&lower, &upper}) {
        for (Fighter& fighter : side->fighters) {
            // A side without a uid consists of monsters; its captain is given the final skill.
            const bool leadsMonsters = side->uid.empty() && fighter.card.source() == side->captain;
            m_units.push_back(
                {fighter, side == &upper,
                 Repertoire(world, fighter.card, leadsMonsters ? FinalSkill::Given : FinalSkill::Earned)});
        }
    }
}

Units Field::standing(bool isUpper) {
    Units units;
    for (Unit& unit : m_units) {
        if (unit.isUpper == isUpper && unit.stands())
            units.push_back(&unit);
    }
    return units;
}

Units Field::enemiesReached(Unit& actor, const Skill& skill) {
    return reached(actor, standing(!actor.isUpper), skill.hurts, skill.count);
}

Units Field::friendsReached(Unit& actor, const Skill& skill) {
    Units hurt = standing(actor.isUpper);
    // Unhurt friends go first, so they never take up one of the skill's `count` places.
    std::erase_if(hurt, [](const Unit* unit) { return unit->missing() == 0; });
    return reached(actor, std::move(hurt), skill.heals, skill.count);
}

Unit* Field::findCover(const Unit& target) {
    for (Unit* unit : standing(target.isUpper)) {
        const int distance =
            std::abs(unit->row() - target.row()) + std::abs(unit->column() - target.column());
        // Directly beside, before or behind. A diagonal neighbour has distance 2 and the target
        // itself 0.
        if (distance == 1 && unit->repertoire.traits.cover > 0)
            return unit;
    }
    return nullptr;
}

Units Field::reached(const Unit& actor, Units among, Reach reach, int count) {
    if (among.empty())
        return among;
    switch (reach) {
        case Reach::Nobody:
            return {};
        case Reach::Opposite:
            // The smallest distance in columns wins; of two equally near, the one earlier in the
            // list.
            return {std::ranges::min(inRow(among, 0), {}, [&](const Unit* unit) {
                return std::abs(unit->column() - actor.column());
            })};
        case Reach::Any:
            m_random.shuffle(among);
            // With a count of 3 and two left standing, it reaches two.
            among.resize(std::min<std::size_t>(among.size(), count));
            return among;
        case Reach::FrontRow:
            return inRow(among, 0);
        case Reach::BackRow:
            return inRow(among, 1);
        case Reach::All:
            return among;
        case Reach::Weakest:
            return {std::ranges::min(among, {}, &Unit::healthShare)};
        case Reach::Self:
            std::erase_if(among, [&](const Unit* unit) { return unit != &actor; });
            return among;
    }
    return {};
}

} // namespace server::battle
