/*
 * Picks up to five cards for the battle team and has the choice saved. chooseTeam() ranks the
 * cards of the bag by the power they would have when grown, builds one team for each size from
 * that ranking and keeps the one with the greatest sum. What it compares against is read afresh
 * from TeamInfoManager through members(), so nothing is stored here between calls.
 */
#include "tests/support/sensible/Team.h"

#include <algorithm>

#include "client/managers/CardInfoManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/module/BagModule.h"
#include "client/module/TeamModule.h"
#include "client/utils/data/Card.h"

namespace client::sensible {

namespace {

// Indices into the six places that chooseTeam() fills; index 1 is left out. The length also caps
// the size of a team. Three cards go to places 0, 2 and 3.
constexpr int kSlotsFromTheFront[] = {0, 2, 3, 4, 5};
constexpr int kExpWhenGrown = 200'000;
constexpr int kLimitWhenGrown = 80;
constexpr double kFondness = 1.3; // Makes the card that will evolve look better.

struct Candidate {
    Ref<CardInfo> card;
    int leadership;
    double worth;
};
using Team = std::vector<Candidate>;

// Compares cards as if they were grown: a new member gets the experience of the one that leaves.
int powerWhenGrown(const CardInfo& card) {
    const Ref<CardInfo> grown = CardInfoManager::CreateCardInfoWithOutCache(card.ToArray());
    // Experience is only ever raised: a card with 250,000 keeps it, one with 0 counts as having
    // 200,000.
    grown->exp = std::max(card.exp, kExpWhenGrown);
    grown->lvLimit = kLimitWhenGrown;
    return Card(grown).cur_power();
}

Team bestFirst(Session& session) {
    // Leaves only the present members as candidates, but just when the team is full. With a free
    // place the whole bag is considered, whatever his habits.
    const bool keepsAll = !session.habits.changesTeam && members().size() == std::size(kSlotsFromTheFront);
    Team all;
    for (const std::string& id : BagModule::instance().GetRaviks()) {
        if (keepsAll && !isMember(id))
            continue;
        if (!CardInfoManager::GetCardInfo(id))
            session.awaitEnd(
                [&](auto done) { CardInfoManager::SyncGetCardInfo(id, [done](const auto&) { done(); }); });
        const Card card(CardInfoManager::GetCardInfo(id));
        const double worth = powerWhenGrown(*card.cardInfo);
        // The bonus is for members only. One worth 1000 that can evolve counts as 1300, so a card
        // from outside must be worth more than that to rank before it.
        all.push_back({card.cardInfo, card.leader(),
                       worth * (canEvolve(*card.cardInfo) && isMember(id) ? kFondness : 1)});
    }
    std::ranges::stable_sort(all, std::greater(), &Candidate::worth);
    return all;
}

// Takes the best cards, but keeps enough leadership to fill the other places with the cheapest one.
Team teamOf(const Team& all, int size, int leadership) {
    // Needs at least one candidate, since the minimum of an empty range is undefined.
    const int cheapest = std::ranges::min(all, {}, &Candidate::leadership).leadership;
    Team team;
    for (const Candidate& candidate : all) {
        const int others = size - static_cast<int>(team.size()) - 1;
        // Once the team is full, others is negative and the remaining cards are passed over. With
        // size 3, leadership 20 and a cheapest cost of 4, a card costing 14 is skipped (14 + 8 >
        // 20), while one costing 10 is taken (10 + 8) and leaves 10 for the other two.
        if (others >= 0 && candidate.leadership + others * cheapest <= leadership) {
            leadership -= candidate.leadership;
            team.push_back(candidate);
        }
    }
    return team;
}

double worthOf(const Team& team) {
    double sum = 0;
    for (const Candidate& member : team)
        sum += member.worth;
    return sum;
}

} // namespace

std::vector<Ref<CardInfo>> members() {
    std::vector<Ref<CardInfo>> cards;
    std::ranges::copy_if(TeamInfoManager::instance().battleTeam()->mebers(), std::back_inserter(cards),
                         [](const Ref<CardInfo>& card) { return card != nullptr; });
    return cards;
}

bool isMember(std::string_view id) {
    // Leaves out the first character of the id, so 23000001 matches a member whose sourceID is
    // 13000001. The id must not be empty, or substr() throws.
    return std::ranges::any_of(
        members(), [id](const Ref<CardInfo>& card) { return card->sourceID.ends_with(id.substr(1)); });
}

int teamPower() {
    int power = 0;
    for (const Ref<CardInfo>& card : members())
        power += Card(card).cur_power();
    return power;
}

bool canEvolve(const CardInfo& card) {
    return card.statusConfig->evolveID != 0;
}

void chooseTeam(Session& session) {
    const Team all = bestFirst(session);
    Team team;
    for (int size = 1; size <= std::ssize(kSlotsFromTheFront); ++size) {
        // A bigger team isn't always worth more. With leadership 20, one card costing 20 and worth
        // 1000 beats two that cost 10 and are worth 400 each. On a tie the smaller team stays.
        if (const Team other = teamOf(all, size, user().leader()); worthOf(other) > worthOf(team))
            team = other;
    }
    // teamOf() keeps the ranking, so the first card is the worthiest. It must be taken before the
    // team is sorted again below.
    const Ref<CardInfo> captain = team.front().card;
    // Nothing is saved when captain and members stay the same. A mere change in the order of
    // places doesn't count.
    if (captain == TeamInfoManager::instance().battleTeam()->master() && team.size() == members().size() &&
        std::ranges::all_of(team, [](const Candidate& one) { return isMember(one.card->sourceID); }))
        return;
    std::ranges::stable_sort(team, std::greater(),
                             [](const Candidate& one) { return Card(one.card).cur_com(); });
    Value places = Value::list({"", "", "", "", "", ""});
    for (std::size_t i = 0; i < team.size(); ++i)
        places.set(kSlotsFromTheFront[i], team[i].card->id);
    session.ask(&TeamModule::SaveTeam, places, Value(captain->id), "");
}

void leaveTeam(Session& session, const CardInfo& card) {
    session.await([&](OnReply done) { TeamInfo::removeFromTeamById(card, done); });
}

} // namespace client::sensible
