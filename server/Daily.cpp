/*
 * Keeps named counts in an owner's "today" object, which all counts of that owner share.
 */
#include "server/Daily.h"

#include <algorithm>

#include "server/Commands.h"

namespace server {

Daily::Daily(const World& world, Player& player, std::string_view name)
    : Daily(world, player.data("daily"), name) {}

Daily::Daily(const World& world, Value owner, std::string_view name) : m_name(name) {
    // On a new day the first Daily made replaces the whole object, so every name starts at 0
    // again.
    if (!(owner["today"]["day"] == world.today()))
        owner.set("today", Value::object({{"day", world.today()}, {"counts", Value::object()}}));
    m_counts = owner["today"]["counts"];
}

std::int64_t Daily::left(std::int64_t limit) const {
    return std::max<std::int64_t>(limit - count(), 0);
}

void Daily::use(std::int64_t limit, std::string_view code, std::int64_t number) {
    // Checked before adding, so a refusal leaves the count alone.
    if (number > left(limit))
        throw Refusal(code);
    add(number);
}

} // namespace server
