#pragma once

#include <string>
#include <vector>

#include "server/Commands.h"
#include "server/People.h"
#include "server/battle/Battle.h"

namespace server {

// The arena's ranks on one game server. The crowd stands on it by power at first; players join at its foot.
class Ladder {
public:
    explicit Ladder(Call& call);

    int size() const { return static_cast<int>(m_places.size()); }
    int rankOf(const std::string& id) const; // From 1; 0 for who hasn't joined.
    Person at(int rank) const;
    void join(const std::string& id);
    std::vector<int> rivalsOf(int rank) const; // Four ranks, the worst first.

    // The winner takes the better rank. Both find the fight in their records, and a beaten defender hears of
    // it.
    battle::Outcome challenge(int rank, int rivalRank, std::int64_t time);

private:
    Call& m_call;
    Value m_ids;
    std::vector<int> m_places; // By rank. Who is missing keeps his place, and has no rank.
};

} // namespace server
