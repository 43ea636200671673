/*
 * Plays a battle on the two sides it is given and notes the steps that clients show. A round
 * begins with recovery; then the standing cards take turns, each with a skill or a plain blow, and
 * `strike` and `heal` ask the field for targets. Health changes directly in the fighters, so each
 * turn sees what the last one did. All luck comes from one seeded source shared with the field:
 * one draw more, less or in another place changes the rest of the battle.
 */
#include "server/battle/Referee.h"

#include <algorithm>
#include <cmath>

#include "server/Chance.h"

namespace server::battle {

namespace {

// A blow is worth the card's strength and a skill 2.5 times its intelligence, as in its power.
constexpr double kSkillForce = 2.5;
constexpr double kPace = 1.8;          // Makes a fight of equals last five or six rounds.
constexpr double kSpreadGain = 0.1;    // Force is shared among the targets; each further one adds this.
constexpr double kLuck = 0.1;          // Force varies by this share, up and down.
constexpr double kSpecialChance = 0.4; // Of a turn with a skill.
constexpr double kCritChance = 0.08;
constexpr double kCritGain = 0.5;
constexpr double kMissChance = 0.04;
constexpr double kWeakShare = 0.5;
constexpr double kWorthHealing = 0.8; // Healing is worth a turn below this share of health.

int atLeastOne(double number) {
    // Even a force that guard has brought down to nothing does 1.
    return std::max(Value(std::round(number)).toInt(), 1);
}

double forEach(double force, const Units& targets) {
    // One target takes 1.8 times the force, two take 0.99 each and three 0.72 each. There must be
    // a target, so callers return early when there is none.
    const double count = double(targets.size());
    return force * kPace * (1 + kSpreadGain * (count - 1)) / count;
}

Effect restore(Unit& unit, double amount) {
    // Never heals past full health: 300 for a card that misses 120 restores 120. The effect
    // carries it as -120, since healing is negative damage.
    const int healed = std::min(atLeastOne(amount), unit.missing());
    unit.fighter.health += healed;
    return {&unit, -healed};
}

} // namespace

Referee::Referee(World& world, Side& lower, Side& upper, std::uint64_t seed)
    : m_random(seed), m_field(world, lower, upper, m_random) {}

bool Referee::isDecided() {
    return m_field.standing(false).empty() || m_field.standing(true).empty();
}

// The sides take turns, card by card, and a coin says which begins.
void Referee::playRound(int round) {
    m_steps.startRound(round);
    recover();
    const bool isUpperFirst = happens(m_random, 0.5);
    // The order is fixed for the round after recovery. A card that falls before its turn keeps its
    // place and is skipped, so the others do not move up.
    const Units sides[] = {m_field.standing(isUpperFirst), m_field.standing(!isUpperFirst)};
    for (int turn = 0; turn < kSlots; ++turn) {
        for (const Units& side : sides) {
            // When one side has fewer cards, the other takes the remaining turns alone. Once a
            // side has fallen, the rest of the round is idle.
            if (turn < std::ssize(side) && side[turn]->stands() && !isDecided())
                takeTurn(*side[turn]);
        }
    }
}

void Referee::recover() {
    m_steps.startGroup();
    for (bool isUpper : {false, true}) {
        // Only standing cards recover, so a fallen one does not come back.
        for (Unit* unit : m_field.standing(isUpper)) {
            const double amount = unit->repertoire.traits.recovery * unit->fighter.greatestHealth();
            if (amount > 0 && unit->missing() > 0)
                m_steps.add(*unit, Steps::Kind::Healing, "", {restore(*unit, amount)});
        }
    }
}

void Referee::takeTurn(Unit& actor) {
    const Traits& traits = actor.repertoire.traits;
    const Figures& figures = actor.fighter.figures;
    const Skill* skill = chooseSkill(actor);
    if (!skill) {
        strike(actor, actor.repertoire.attack, Steps::Kind::Blow,
               figures.str * (1 + traits.blow + actor.roused));
        return;
    }
    const double force = figures.intelligence * kSkillForce;
    // Both calls are made for any skill; the one that finds no targets does nothing. What healing
    // has roused strengthens plain blows only.
    strike(actor, *skill, skill->isSpecial ? Steps::Kind::Special : Steps::Kind::Skill,
           force * (1 + traits.spell));
    heal(actor, *skill, force * (1 + traits.healing));
}

const Skill* Referee::chooseSkill(Unit& actor) {
    // A skill figure of 35 and an echo of 0.1 give a chance of 0.45.
    if (!happens(m_random, actor.fighter.figures.skill / 100 + actor.repertoire.traits.echo))
        return nullptr;
    const bool isHealingNeeded = std::ranges::any_of(m_field.standing(actor.isUpper), [](const Unit* unit) {
        return unit->healthShare() < kWorthHealing;
    });
    std::vector<const Skill*> useful;
    std::vector<double> weights;
    for (const Skill& skill : actor.repertoire.skills) {
        // A skill that only heals must have a friend below 0.8 of its health and reach somebody
        // hurt. Asking the field may shuffle and so use up random numbers, which makes this check
        // part of the battle's course.
        if (skill.hurts != Reach::Nobody ||
            (isHealingNeeded && !m_field.friendsReached(actor, skill).empty())) {
            useful.push_back(&skill);
            // These are weights: one special and one other skill share the turns 0.4 to 0.6, but a
            // single useful skill is certain.
            weights.push_back(skill.isSpecial ? kSpecialChance : 1 - kSpecialChance);
        }
    }
    // Without a useful skill the turn becomes a plain blow.
    return useful.empty() ? nullptr : useful[drawIndex(m_random, weights)];
}

void Referee::strike(Unit& actor, const Skill& skill, Steps::Kind kind, double force) {
    const Units targets = m_field.enemiesReached(actor, skill);
    if (targets.empty())
        return;
    std::vector<Effect> effects;
    std::vector<std::pair<Unit*, int>> borne;
    for (Unit* target : targets) {
        Effect effect = roll(actor, *target, forEach(force * skill.hurt, targets));
        // A miss needs no cover. Otherwise the neighbour takes its share of the normal damage, not
        // of the critical part: of 200 with a cover of 0.25 it bears 50, and the target keeps 150.
        if (Unit* cover = effect.total() > 0 ? m_field.findCover(*target) : nullptr) {
            borne.emplace_back(cover, static_cast<int>(effect.normal * cover->repertoire.traits.cover));
            effect.normal -= borne.back().second;
        }
        wound(*target, effect.total());
        effects.push_back(effect);
    }
    m_steps.startGroup();
    m_steps.add(actor, kind, skill.id, effects);
    // Damage that a card bears for others never makes it fall: players would not see why.
    for (const auto& [cover, damage] : borne) {
        // The cover may have fallen to its own hit in the loop above.
        if (cover->stands()) {
            // With 60 health left and 90 to bear, it loses 59.
            wound(*cover, std::min(damage, cover->fighter.health - 1));
            m_steps.addHealth(*cover);
        }
    }
}

Effect Referee::roll(const Unit& actor, const Unit& target, double force) {
    const Traits& traits = actor.repertoire.traits;
    // A draw of 0.75 turns 1000 into 1050, a guard of 0.2 makes that 840, and a finish of 0.25
    // against a card below half its health brings it back to 1050. A critical hit then adds 525.
    force *= 1 + kLuck * (2 * m_random.real() - 1);
    force *= 1 - target.repertoire.traits.guard;
    if (target.healthShare() < kWeakShare)
        force *= 1 + traits.finish;
    Effect effect{&target, atLeastOne(force)};
    // A miss keeps its normal damage and cancels it with an equal negative one. It also rules out
    // a critical hit, which is drawn only afterwards.
    if (happens(m_random, kMissChance))
        effect.resist = -effect.normal;
    else if (happens(m_random, kCritChance + traits.crit))
        effect.crit = atLeastOne(force * kCritGain);
    return effect;
}

void Referee::heal(Unit& actor, const Skill& skill, double force) {
    const Units targets = m_field.friendsReached(actor, skill);
    if (targets.empty())
        return;
    std::vector<Effect> effects;
    for (Unit* target : targets) {
        effects.push_back(restore(*target, forEach(force * skill.heal, targets)));
        // Adds up over the battle: two healings with 0.1 make later blows stronger by 0.2.
        target->roused += skill.rouse;
    }
    m_steps.startGroup();
    // If the skill has also struck enemies, its animation has been shown already.
    m_steps.add(actor, Steps::Kind::Healing, skill.hurts == Reach::Nobody ? skill.id : "", effects);
}

void Referee::wound(Unit& unit, int damage) {
    // Counts only health that was there: 300 against a card with 80 left takes 80, so health stops
    // at 0 and the damage total holds no excess.
    const int lost = std::min(damage, unit.fighter.health);
    unit.fighter.health -= lost;
    if (unit.isUpper)
        m_damageToUpper += lost;
}

} // namespace server::battle
