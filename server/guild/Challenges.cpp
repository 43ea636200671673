/*
 * Settles the challenges whose time has come whenever a Challenges is constructed, then lets a
 * command issue, fight or show them. A challenge without `outcome` is pending. issue puts it into
 * the shared list; accept, after a fight, or catchUp, after the time limit, passes it to decide,
 * which writes the outcome and credits both guilds. The challenges are Values that share their
 * data with m_state, so setting a field on one changes the stored list. provoke makes the crowd
 * challenge a guild through the same issue.
 */
#include "server/guild/Challenges.h"

#include <algorithm>

#include "server/Chance.h"
#include "server/Daily.h"
#include "server/battle/Battle.h"
#include "server/battle/Lineups.h"

namespace server::guild {

namespace {

constexpr std::string_view kBeatenOff = "beatenOff";
constexpr std::string_view kRobbed = "robbed";
constexpr std::string_view kUnanswered = "unanswered";

// As the viewing guild is told.
enum Result { Pending, Won, Lost, NobodyCame };

// The one of the crowd who would give the fairest fight.
std::optional<Person> matchFor(const Guild& guild, int power) {
    std::vector<Person> members = guild.members();
    std::erase_if(members, [](const Person& member) { return !member.isCrowd; });
    if (members.empty())
        return std::nullopt;
    // The smallest gap in power wins: for a power of 500, a member with 450 is chosen over one
    // with 600. Of equals, the first is taken.
    return std::ranges::min(members, {},
                            [&](const Person& member) { return std::abs(member.power - power); });
}

battle::Side sideFor(World& world, Person person, const Value& guildId) {
    battle::Side side = battle::sideOf(world, person.player);
    side.guild = guildId.toText();
    return side;
}

} // namespace

Challenges::Challenges(const Guilds& guilds)
    : m_guilds(guilds),
      m_world(guilds.world()),
      m_rules(m_world.sharedRules("guildWar")["challenges"]),
      m_state(m_world.shared(guilds.server(), "challenges")) {
    if (!m_state.has("list"))
        m_state.set("list", Value::list());
    // Settling sets fields on the entries but neither inserts nor removes one, so the list can be
    // walked meanwhile.
    for (const Value& challenge : all().items()) {
        if (!challenge.has("outcome"))
            catchUp(challenge);
    }
}

std::int64_t Challenges::secondsUntilOpen() const {
    const int opening = m_world.tables["unions"]["UNIONS_FIGHT_TIME"][0].toInt();
    // Adding kDay keeps the remainder from falling below 0 after midnight. With an opening at
    // 20:00, 01:00 is 5 hours since: still open if `openHours` is 6, but 19 hours to wait if it is
    // 4.
    const std::int64_t since = (secondOfDay(m_world.now()) - opening + kDay) % kDay;
    return since < m_rules["openHours"].toInt() * kHour ? 0 : kDay - since;
}

void Challenges::issue(const Guild& from, const Person& attacker, const Guild& to) {
    m_state.set("serial", m_state["serial"].toInt() + 1);
    Value list = all();
    // The serial keeps ids apart when the same two guilds meet again. Whether the crowd answers is
    // drawn once and stored, because catchUp runs for each new Challenges and a draw there would
    // be repeated until it succeeded.
    list.insert(0, Value::object({{"id", m_state["serial"].toText() + '_' + to.id() + '_' + from.id()},
                                  {"from", from.id()},
                                  {"to", to.id()},
                                  {"issued", m_world.steadyNow()},
                                  {"crowdAnswers", happens(m_world.random, m_rules["answerChance"].toReal())},
                                  {"attacker", attacker.id},
                                  {"attackerName", attacker.name},
                                  {"attackerCaptainId", attacker.captain},
                                  {"attackerStr", attacker.power},
                                  {"attackerTradeName", from.name()},
                                  {"accepterTradeName", to.name()}}));
    // One challenge is added at a time, so dropping the one at index `kept`, the oldest, is enough
    // to hold the length.
    if (const int kept = m_rules["kept"].toInt(); std::ssize(list.items()) > kept)
        list.remove(kept);
}

void Challenges::accept(Value challenge, const Person& accepter) {
    const std::optional<Person> attacker =
        findPerson(m_world, m_guilds.server(), challenge["attacker"].toText());
    // An outcome is final: a second accept is refused before anything is fought or written, as is
    // one whose attacker can't be found.
    if (challenge.has("outcome") || !attacker)
        throw Refusal(Codes::ERR_PK_TIME_OUT);
    const battle::Outcome outcome =
        battle::fight(m_world, sideFor(m_world, *attacker, challenge["from"]),
                      sideFor(m_world, accepter, challenge["to"]), {.land = "bat06"});
    // decide reads `accepter` to credit a successful defence, so it has to be set before that
    // call.
    challenge.set("accepter", accepter.id);
    challenge.set("accepterName", accepter.name);
    challenge.set("accepterCaptainId", accepter.captain);
    challenge.set("recid", outcome.recordId);
    // One fight leaves two records, this one turned for the accepter's guild; recordFor picks
    // between them.
    Value turned = battle::turnedRound(outcome.record);
    challenge.set("accepterRecid", m_world.records.keep(turned));
    decide(challenge, outcome.isWon ? kRobbed : kBeatenOff);
}

void Challenges::provoke(Guild& guild, const Person& member) {
    Value state = guild.data("challenges");
    if (secondsUntilOpen() > 0 || m_world.steadyNow() < state["nextRaid"].toInt64())
        return;
    // Set before a raider is looked for, so the wait starts anew even if no guild has one to send.
    state.set("nextRaid", m_world.steadyNow() + m_rules["raidSeconds"].toInt());
    std::vector<Guild> others = m_guilds.ranking();
    m_world.random.shuffle(others);
    // The guild that was robbed moves to the front for its revenge, and the others keep their
    // shuffled order. The mark is then removed, so it counts for one raid.
    std::ranges::stable_partition(others, [&](const Guild& other) { return state["robbed"] == other.id(); });
    state.remove("robbed");
    for (const Guild& other : others) {
        if (const std::optional<Person> raider = matchFor(other, member.power);
            raider && other.id() != guild.id()) {
            hearOf(m_world, m_guilds.server(), raider->name);
            return issue(other, *raider, guild);
        }
    }
}

Value Challenges::need(std::string_view id, const Guild& party) const {
    for (const Value& challenge : all().items()) {
        if (challenge["id"].text() == id &&
            (challenge["from"] == party.id() || challenge["to"] == party.id()))
            return challenge;
    }
    throw Refusal(Codes::ERR_PK_TIME_OUT);
}

// Each guild sees its own side at the bottom.
Value Challenges::recordFor(const Value& challenge, const Guild& viewer) {
    const bool isAccepter = challenge["to"] == viewer.id() && challenge.has("accepterRecid");
    return challenge[isAccepter ? "accepterRecid" : "recid"].toText();
}

Value Challenges::rowOf(const Value& challenge, const Guild& viewer, std::string_view player) const {
    Value row = Value::object();
    for (const char* key : {"id", "attackerCaptainId", "attackerName", "attackerStr", "attackerTradeName",
                            "accepterCaptainId", "accepterName", "accepterTradeName"})
        row.set(key, challenge.has(key) ? challenge[key] : Value(""));
    const Value& outcome = challenge["outcome"];
    const bool isPending = outcome.isNull();
    const bool isAttacker = challenge["from"] == viewer.id();
    // The attacker wins unless beaten off, the other guild only if it was: for an attacker and
    // `robbed` this is true != false, for a defender and `beatenOff` false != true, both a win.
    // While the challenge is pending the value means nothing and isn't used.
    const bool hasWon = isAttacker != (outcome == kBeatenOff);
    const std::int64_t age = m_world.steadyNow() - challenge["issued"].toInt64();
    // Both guilds are told NobodyCame, but the gain below still follows hasWon.
    const Result result = isPending ? Pending : outcome == kUnanswered ? NobodyCame : hasWon ? Won : Lost;
    const int gain = isPending ? 0 : m_rules[hasWon ? "win" : "loss"].toInt();
    row.set("recid", recordFor(challenge, viewer));
    row.set("result", static_cast<int>(result));
    row.set("donatesToTrade", gain);
    row.set("donatesToPlayer",
            challenge[isAttacker ? "attacker" : "accepter"] == player ? std::max(gain, 0) : 0);
    row.set("attackTime", age);
    row.set("attackLeaveTime", isPending ? m_rules["acceptSeconds"].toInt() - age : 0);
    return row;
}

void Challenges::catchUp(Value challenge) {
    const std::int64_t age = m_world.steadyNow() - challenge["issued"].toInt64();
    const std::optional<Guild> challenged = m_guilds.find(challenge["to"].toText());
    // Tested before the time limit below, so that after a long pause a challenge older than both
    // limits is still fought, not counted as unanswered.
    if (challenged && challenge["crowdAnswers"].isTrue() && age >= m_rules["answerSeconds"].toInt()) {
        // The crowd accepts only for guilds without players: elsewhere a player shall do it.
        const std::optional<Person> accepter = matchFor(*challenged, challenge["attackerStr"].toInt());
        if (accepter && std::ranges::all_of(challenged->members(), &Person::isCrowd))
            return accept(challenge, *accepter);
    }
    if (age >= m_rules["acceptSeconds"].toInt())
        decide(challenge, kUnanswered);
}

void Challenges::decide(Value challenge, std::string_view outcome) {
    challenge.set("outcome", outcome);
    // An unanswered challenge counts as robbed as well. It has no `accepter`, which does no harm,
    // since credit leaves the fighter aside for the losing guild.
    const bool isRobbed = outcome != kBeatenOff;
    credit(challenge["from"], challenge["attacker"], isRobbed);
    credit(challenge["to"], challenge["accepter"], !isRobbed);
    // provoke reads this mark from the robber's data to let the robbed guild strike back first.
    if (std::optional<Guild> robber = m_guilds.find(challenge["from"].toText()); robber && isRobbed)
        robber->data("challenges").set("robbed", challenge["to"]);
}

// A win counts for the fighter too; a loss is borne by the guild alone.
void Challenges::credit(const Value& guildId, const Value& fighter, bool hasWon) {
    std::optional<Guild> guild = m_guilds.find(guildId.toText());
    if (!guild)
        return;
    // The same two rules as in rowOf; they must agree, or guilds are shown other numbers than they
    // get.
    const int gain = m_rules[hasWon ? "win" : "loss"].toInt();
    guild->donate(hasWon ? fighter.toText() : std::string(), gain);
    Value state = guild->data("challenges");
    state.set("gain", state["gain"].toInt() + gain);
    Daily(m_world, state, "gain").add(gain);
    if (Value shares = guild->data("challengeShares"); hasWon)
        shares.set(fighter.toText(), shares[fighter.toText()].toInt() + gain);
}

} // namespace server::guild
