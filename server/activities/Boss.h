#pragma once

#include <string>

#include "server/Commands.h"
#include "server/Player.h"
#include "server/battle/Side.h"

namespace server {

// The day's beast, which all players of a game server hurt together. The crowd's share follows from the
// clock.
class Boss {
public:
    Boss(Call& call, const Value& rules);

    std::string card() const;
    std::int64_t health() const;
    std::int64_t hurtBy(const Player& player) const;
    // The beast heals itself in a fight, and so may have more left than the amount would leave.
    void hurt(const Player& player, std::int64_t amount, std::int64_t healthLeft);
    Value standing(const Player& player) const; // "bossAmary", "rank" and "curHurt", as clients read them.
    battle::Side side(int level) const;         // With the health that is left.

private:
    std::int64_t lostToPlayers() const;
    std::int64_t crowdHurt() const;

    Call& m_call;
    Value m_rules;
    Value m_state; // Live: {"day", "hurts": {player id: {"nick", "hurt"}}, "healed"}
};

} // namespace server
