/*
 * Checks a player against one activity's rules and counts the tries he has used. The checks throw
 * a Refusal when a condition fails. useTry adds a try without looking at the limit, so needTry has
 * to come before it.
 */
#include "server/activities/Activity.h"


#include "server/Commands.h"
#include "server/Goods.h"

namespace server {

Activity::Activity(World& world, Player& player, std::string name)
    : m_world(world),
      m_player(player),
      m_name(std::move(name)),
      m_rules(world.sharedRules("activities")[m_name]) {}

bool Activity::isInHours() const {
    const Value& hours = m_rules["hours"];
    const int second = secondOfDay(m_world.now());
    return hours.isEmpty() || (second >= hours[0].toInt() * kHour && second < hours[1].toInt() * kHour);
}

// With hours 10 to 12, 11:00 gives the hour until closing. At 13:00 the opening has gone by for
// today, so tomorrow's counts: 21 hours.
std::int64_t Activity::secondsToChange() const {
    const Value& hours = m_rules["hours"];
    if (hours.isEmpty())
        return -1;
    const std::int64_t second = hours[isInHours() ? 1 : 0].toInt() * kHour;
    const int today = dayOf(m_world.now());
    return momentOf(second > secondOfDay(m_world.now()) ? today : today + 1, second) - m_world.now();
}

void Activity::needLevel() const {
    if (m_world.levelOf(m_player) < m_rules["level"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_LEVEL);
}

void Activity::needOpen() const {
    needLevel();
    if (!isInHours())
        throw Refusal(Codes::ERR_NOT_IN_MATCH_TIME);
}

// Each level has the full "tries" of the entry: three levels with 2 tries give 6 in sum. A level's
// name must not be empty, since an empty one asks for the sum.
std::int64_t Activity::triesLeft(std::string_view level) {
    if (!level.empty() || !m_rules.has("levels"))
        return tries(level).left(m_rules["tries"].toInt());
    std::int64_t sum = 0;
    for (const std::string& each : m_rules["levels"].entries().keys())
        sum += triesLeft(each);
    return sum;
}

void Activity::needTry(std::string_view level) {
    if (triesLeft(level) <= 0)
        throw Refusal(Codes::ERR_INVITE_NUMBER_IS_MAX);
}

void Activity::useTry(std::string_view level) {
    tries(level).add();
}

void Activity::needEnergy(std::int64_t amount) const {
    if (m_player.amount("energy") < amount)
        throw Refusal(Codes::ERR_NOT_ENOUGH_ENERGY);
}

void Activity::takeEnergy(std::int64_t amount) {
    pay(m_player, "energy", amount);
}

Daily Activity::tries(std::string_view level) {
    return {m_world, m_player, m_name + ".tries" + std::string(level)};
}

} // namespace server
