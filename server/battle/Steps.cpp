/*
 * Writes what happens in a battle as the step objects that clients play. add() and addHealth()
 * build on addStep(), which stamps the current round and group on a step, so startRound() and
 * startGroup() have to be called before the steps that they concern.
 */
#include "server/battle/Steps.h"

namespace server::battle {

// `effects` must hold at least one entry, because the first one tells which side is hit.
void Steps::add(const Unit& actor, Kind kind, std::string_view skill, const std::vector<Effect>& effects) {
    Value slots = Value::list();
    Value numbers = Value::list();
    for (const Effect& effect : effects) {
        slots.append(effect.target->fighter.slot);
        numbers.append(Value::list({effect.normal, effect.crit, effect.resist, static_cast<int>(kind)}));
    }
    Value step = addStep(actor.isUpper, Value::list({actor.fighter.slot}), kind);
    // "c" lists targets on the actor's own side, "b" those on the other.
    step.set(effects.front().target->isUpper == actor.isUpper ? "c" : "b", slots);
    step.set("d", numbers);
    if (!skill.empty())
        step.set("s", skill);
}

void Steps::addHealth(const Unit& unit) {
    addStep(unit.isUpper, Value::list({unit.fighter.slot}), Kind::Blow)
        .set("army", Value::list({unit.fighter.health}));
}

Value Steps::finish() {
    // A battle without steps gets one without actors.
    if (m_steps.isEmpty())
        addStep(false, Value::list(), Kind::Blow);
    return m_steps;
}

Value Steps::addStep(bool isUpper, Value actors, Kind kind) {
    Value step = Value::object({{"w", isUpper ? "u" : "d"},
                                {"a", std::move(actors)},
                                {"t", static_cast<int>(kind)},
                                {"r", m_group},
                                {"round", m_round}});
    // Appended before the callers add their own keys: both values share one object, so what they
    // set later shows up in the list.
    m_steps.append(step);
    return step;
}

} // namespace server::battle
