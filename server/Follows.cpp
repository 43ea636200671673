/*
 * Keeps the ties between a player and others, under "friends" in each one's data. The constructor
 * fetches three parts of it, which the methods change in place; where the other side is a player
 * too, a second Follows on that account changes the matching half. For the crowd, `expect` notes
 * an answer with the time it is due. `letCrowdAnswer` carries out what is due, so it has to be
 * called again and again.
 */
#include "server/Follows.h"

namespace server {

namespace {

constexpr std::string_view kCannotBeFollowed = "-2";
constexpr std::string_view kFollowsBack = "follow";
constexpr std::string_view kReturnsEnergy = "energy";

// Creates the part on first use. It returns what `state` holds, not `fresh`, so that later changes
// reach the player's data without being written back.
Value partOf(Player& player, std::string_view name, Value fresh) {
    Value state = player.data("friends");
    if (!state.has(name))
        state.set(name, std::move(fresh));
    return state[name];
}

} // namespace

Follows::Follows(Player& player, Call& call)
    : m_player(player),
      m_call(call),
      m_follows(partOf(player, "follows", Value::object())),
      m_fans(partOf(player, "fans", Value::object())),
      m_answers(partOf(player, "answers", Value::list())) {}

void Follows::follow(const Person& other) {
    if (other.id == m_player.id())
        throw Refusal(kCannotBeFollowed);
    if (m_follows.has(other.id))
        throw Refusal(Codes::ERR_ALREADY_FOLLOW);
    if (std::ssize(m_follows.entries()) >= m_call.world.vipRow(m_player)["following"].toInt())
        throw Refusal(Codes::ERR_MAX_FOLLOW);
    if (other.isCrowd) {
        expect(kFollowsBack, other.id, "secondsToFollowBack");
    } else {
        Player idol = other.player;
        Follows theirs(idol, m_call);
        if (!theirs.hasRoomForFan())
            throw Refusal(Codes::ERR_MAX_FOLLOWED);
        // Both halves are set only after every check has passed, so a refusal leaves no half tie
        // behind. False means that no energy waits yet.
        theirs.m_fans.set(m_player.id(), false);
    }
    m_follows.set(other.id, true);
}

void Follows::unfollow(const std::string& id) {
    if (!m_follows.has(id))
        throw Refusal(Codes::ERR_NOT_FOLLOW);
    m_follows.remove(id);
    // Without such a player there is no other half to remove. Energy that still waits in that half
    // goes with it.
    if (std::optional<Player> other = m_call.world.findPlayer(m_call.server, id))
        Follows(*other, m_call).m_fans.remove(m_player.id());
}

void Follows::removeFan(const std::string& id) {
    if (!m_fans.has(id))
        throw Refusal(Codes::ERR_NOT_FOLLOWED);
    m_fans.remove(id);
    if (std::optional<Player> other = m_call.world.findPlayer(m_call.server, id))
        Follows(*other, m_call).m_follows.remove(m_player.id());
}

bool Follows::hasSentToday(std::string_view id) const {
    return sentTo(id).count() > 0;
}

void Follows::sendEnergy(const std::string& id) {
    // Only counts the gift and does not refuse a second one: ask `hasSentToday` first.
    sentTo(id).add();
    if (std::optional<Player> other = m_call.world.findPlayer(m_call.server, id))
        Follows(*other, m_call).m_fans.set(m_player.id(), true);
    else
        expect(kReturnsEnergy, id, "secondsToReturnEnergy");
}

void Follows::takeEnergy(const std::string& id) {
    // Clears the gift but keeps the fan; removing the entry would end the tie.
    m_fans.set(id, false);
    m_player.add("energy", m_call.world.sharedRules("friends")["energy"].toInt());
}

int Follows::waitingGifts() const {
    int count = 0;
    for (const auto& [id, hasGift] : m_fans.entries())
        count += hasGift.isTrue();
    return count;
}

void Follows::letCrowdAnswer() {
    for (int i = 0; i < std::ssize(m_answers.items());) {
        const Value due = m_answers[i];
        if (due["at"].toInt64() > m_call.world.steadyNow()) {
            ++i;
            continue;
        }
        // Removed before it is judged, so an answer that no longer fits is dropped and not tried
        // again. `i` stays as it is, because the next entry moves into this place.
        m_answers.remove(i);
        const std::string id = due["id"].toText();
        // The tie may have changed while the answer waited: someone unfollowed since doesn't
        // follow back, and a removed fan returns no energy.
        if (due["answer"] == kReturnsEnergy && m_fans.has(id))
            m_fans.set(id, true);
        else if (due["answer"] == kFollowsBack && m_follows.has(id) && !m_fans.has(id) && hasRoomForFan())
            m_fans.set(id, false);
        else
            continue;
        // Reached only when the answer has changed something.
        if (const std::optional<Person> friendly = findPerson(m_call.world, m_call.server, id))
            hearOf(m_call.world, m_call.server, friendly->name);
    }
}

// Counted apart from the tie, so that following somebody anew allows no second gift on the same day.
Daily Follows::sentTo(std::string_view id) const {
    Player player = m_player;
    return Daily(m_call.world, player, "friends.sentTo." + std::string(id));
}

bool Follows::hasRoomForFan() const {
    return std::ssize(m_fans.entries()) < m_call.world.vipRow(m_player)["follower"].toInt();
}

void Follows::expect(std::string_view answer, const std::string& id, std::string_view delayRule) {
    // A point in time, not a delay: noted at 1000 with a delay of 30, the answer is due from 1030
    // on.
    const std::int64_t at = m_call.world.steadyNow() + m_call.world.sharedRules("friends")[delayRule].toInt();
    m_answers.append(Value::object({{"at", at}, {"id", id}, {"answer", answer}}));
}

} // namespace server
