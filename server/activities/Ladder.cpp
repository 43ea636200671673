/*
 * Keeps the arena's order as one shared list of ids, and finds ranks by leaving out those who are
 * no longer present. m_ids is the stored list, while m_places is built anew for each Ladder and
 * holds the index in m_ids for each rank. With ids a, b, c and b missing, m_places is 0, 2, and c
 * has rank 2.
 */
#include "server/activities/Ladder.h"

#include <algorithm>

#include "server/World.h"
#include "server/battle/Battle.h"
#include "server/battle/Lineups.h"

namespace server {

namespace {

constexpr int kRivals = 4;
constexpr int kRanksAStep = 16; // Far down, the rivals stand further apart.
constexpr int kKeptRecords = 20;

void keepRecord(Person& person, const Value& record) {
    if (person.isCrowd)
        return;
    Value state = person.player.data("arena");
    Value records = state.has("records") ? state["records"] : Value::list();
    // The newest record comes first. One is added per call, so removing the one at index 20 is
    // enough to keep the list at its limit.
    records.insert(0, record);
    if (records.size() > kKeptRecords)
        records.remove(kKeptRecords);
    state.set("records", records);
}

} // namespace

Ladder::Ladder(Call& call) : m_call(call) {
    Value state = call.world.shared(call.server, "arena");
    // Power decides the order only here, when the ladder is first made; later changes of power
    // move nobody.
    if (!state.has("ladder")) {
        Value ids = Value::list();
        for (const Person& person : ranking(call.world, call.server, &Person::power)) {
            if (person.isCrowd)
                ids.append(person.id);
        }
        state.set("ladder", ids);
    }
    m_ids = state["ladder"];
    const Ids present = presentIds(call.world, call.server);
    for (int place = 0; place < std::ssize(m_ids.items()); ++place) {
        if (present.contains(m_ids[place].text()))
            m_places.push_back(place);
    }
}

int Ladder::rankOf(const std::string& id) const {
    const auto found = std::ranges::find(m_places, id, [this](int place) { return m_ids[place].text(); });
    return found == m_places.end() ? 0 : static_cast<int>(found - m_places.begin()) + 1;
}

// The rank must be from 1 to size(), which isn't checked here; a 0 from rankOf would read before
// the first place.
Person Ladder::at(int rank) const {
    return findPerson(m_call.world, m_call.server, m_ids[m_places[rank - 1]].text()).value();
}

void Ladder::join(const std::string& id) {
    if (rankOf(id) > 0)
        return;
    // The place is taken before the id is appended, while the size is still the index that the id
    // will get.
    m_places.push_back(static_cast<int>(m_ids.size()));
    m_ids.append(id);
}

std::vector<int> Ladder::rivalsOf(int rank) const {
    std::vector<int> ranks;
    const int step = std::max(rank / kRanksAStep, 1);
    // Rank 100 has a step of 6 and gets 94, 88, 82 and 76. Rank 2 starts from 5 and gets 5, 4, 3
    // and 1. A ladder with fewer than five present gives fewer rivals.
    for (int rival = std::max(rank, kRivals + 1); rival >= 1 && std::ssize(ranks) < kRivals; rival -= step) {
        if (rival != rank && rival <= size())
            ranks.push_back(rival);
    }
    return ranks;
}

battle::Outcome Ladder::challenge(int rank, int rivalRank, std::int64_t time) {
    World& world = m_call.world;
    Person challenger = at(rank);
    Person defender = at(rivalRank);
    const battle::Outcome outcome =
        battle::fight(world, battle::sideOf(world, challenger.player), battle::sideOf(world, defender.player),
                      {.land = world.sharedRules("activities")["arena"]["land"].toText()});
    if (outcome.isWon) {
        m_ids.set(m_places[rivalRank - 1], challenger.id);
        m_ids.set(m_places[rank - 1], defender.id);
        if (!defender.isCrowd)
            defender.player.data("arena").set("beatenBy", challenger.name);
    }
    // Used after the ids have changed places, so "rank" is the one that the fight led to. For the
    // defender isLead is false, so he has won just when isWon is false, too.
    const auto recordOf = [&](const Person& person, const Person& other, bool isLead) {
        return Value::object({{"isLead", isLead ? "1" : "0"},
                              {"isWin", isLead == outcome.isWon ? "1" : "0"},
                              {"other", other.name},
                              {"rank", rankOf(person.id)},
                              {"recid", outcome.recordId},
                              {"time", time}});
    };
    if (challenger.isCrowd)
        hearOf(world, m_call.server, challenger.name, time);
    keepRecord(challenger, recordOf(challenger, defender, true));
    keepRecord(defender, recordOf(defender, challenger, false));
    return outcome;
}

} // namespace server
