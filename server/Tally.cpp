/*
 * Compares the player with a snapshot from before a command and tells the differences as deeds.
 */
#include "server/Tally.h"

#include "server/World.h"

namespace server {

namespace {

struct Spending {
    std::string_view figure;
    std::string_view deed;
};
constexpr Spending kSpendings[] = {
    {"goldpoint", Deeds::kSpentDiamonds},
    {"point", Deeds::kSpentVouchers},
    {"gamepoint", Deeds::kSpentCoins},
    {"energy", Deeds::kSpentEnergy},
};

} // namespace

// The copy matters: `player.data` gives a live object, which would change with the command and
// show no difference.
Tally::Tally(const World& world, Player& player)
    : m_spent(player.data("spent").copy()), m_level(world.levelOf(player)) {}

void Tally::tellChanges(Player& player, Call& call) const {
    for (const auto& [figure, deed] : kSpendings) {
        // Going from 100 to 130 tells 30; no difference tells nothing.
        if (const std::int64_t more = player.data("spent")[figure].toInt64() - m_spent[figure].toInt64())
            call.did(deed, more);
    }
    // From level 4 to 6 is one deed of 2, with level 6.
    if (const int level = call.world.levelOf(player); level > m_level)
        call.did(Deeds::kLevelGained, level - m_level, Value::object({{"level", level}}));
}

} // namespace server
