/*
 * Keeps a team's wounds and buffs through a run and fights its battles with them. Every side is
 * built anew from the current cards, and the stored share of health is then laid over each. A run
 * fight goes through boosted(), which adds the buffs to the wounded side, and then bear(), which
 * stores the wounds and uses up buffs. Wounds are stored by card source but handled by slot in
 * battle, so each path translates between the two.
 */
#include "server/dungeon/Party.h"

#include <limits>

#include "engine/base/Json.h"

namespace server::dungeon {

namespace {

constexpr double kLeftByTrap = 0.8;
constexpr const char* kDuelGround = "bat06";

// Roll modifiers have names, the buffs of fights numbers.
bool isForFights(std::string_view key) {
    return Value(key).toInt() > 0;
}

} // namespace

Party::Party(World& world, Player& player, Value run)
    : m_world(world), m_player(player), m_wounded(run["wounded"]), m_buffs(run["buffs"]) {}

battle::Side Party::side() const {
    battle::Side side = battle::sideOf(m_world, m_player);
    Value shares = Value::list();
    for (const battle::Fighter& fighter : side.fighters)
        shares.set(fighter.slot, m_wounded[fighter.card.source()]);
    side.setHealthShares(shares);
    return side;
}

Value Party::members() const {
    Value members = Value::list(std::vector<Value>(battle::kSlots));
    for (const battle::Fighter& fighter : side().fighters)
        members.set(fighter.slot, Value::list({fighter.health, fighter.greatestHealth()}));
    return members;
}

bool Party::isHurt() const {
    const battle::Side team = side();
    return team.health() < team.greatestHealth();
}

void Party::heal() {
    m_wounded.clear();
}

void Party::springTrap() {
    const battle::Side team = side();
    const Value shares = team.healthShares();
    // Takes a fifth of what is left, not of full health: a share of 0.5 becomes 0.4, and the next
    // trap makes it 0.32. So a trap alone brings no standing fighter to zero.
    for (const battle::Fighter& fighter : team.fighters)
        m_wounded.set(fighter.card.source(), shares[fighter.slot].toReal() * kLeftByTrap);
}

void Party::addBuff(std::string_view key, int count) {
    m_buffs.set(key, m_buffs[key].toInt() + count);
}

bool Party::spendBuff(std::string_view key) {
    const int count = m_buffs[key].toInt();
    // The last one removes the key instead of storing 0, so entries() lists no spent buffs.
    if (count > 1)
        m_buffs.set(key, count - 1);
    else
        m_buffs.remove(key);
    return count > 0;
}

battle::Outcome Party::fight(const battle::Side& enemy, const std::string& land) {
    return bear(battle::fight(m_world, boosted(), enemy, {.land = land}));
}

battle::Outcome Party::skirmish(const battle::Side& enemy) {
    return bear(battle::resolve(m_world, boosted(), enemy,
                                m_world.random.integer(0, std::numeric_limits<int>::max())));
}

// Starts from the bare battle team instead of side() and skips bear(), so it neither reads nor
// changes the run's wounds and buffs.
battle::Outcome Party::duel(const battle::Side& rival) const {
    return battle::fight(m_world, battle::sideOf(m_world, m_player), rival, {.land = kDuelGround});
}

battle::Side Party::boosted() const {
    battle::Side team = side();
    for (const auto& [key, count] : m_buffs.entries()) {
        const auto effect = engine::parseJson(m_world.tables["mc"]["buff"][key]["effect"].toText());
        // The effect is added once per key, however many are held: the count says how many fights
        // it lasts.
        if (isForFights(key) && effect)
            team.boost(battle::Bonus::read(*effect));
    }
    return team;
}

battle::Outcome Party::bear(battle::Outcome outcome) {
    const Value shares = outcome.lower.healthShares();
    for (const battle::Fighter& fighter : outcome.lower.fighters)
        m_wounded.set(fighter.card.source(), shares[fighter.slot]);
    // spendBuff() may remove keys from m_buffs, so the loop runs over a copy.
    const Value held = m_buffs.copy();
    for (const auto& [key, count] : held.entries()) {
        if (isForFights(key))
            spendBuff(key);
    }
    return outcome;
}

} // namespace server::dungeon
