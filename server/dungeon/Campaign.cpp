/*
 * Keeps what a player has cleared, begun and set to be swept, and decides whether another journey
 * may start. The three parts are live pieces of the player's "campaign" data, so a change to them
 * is a change to the player. Fights and purchases of the day are counted apart, through daily(),
 * under a key that an elite journey shares with its normal one. A sweep ends by the clock alone;
 * its entry stays until forgetEndedSweeps() removes it.
 */
#include "server/dungeon/Campaign.h"

#include <algorithm>

namespace server::dungeon {

namespace {

constexpr std::string_view kFought = "fought";
constexpr std::string_view kBought = "bought";

// A missing part is first put into the campaign and then read back, so that later writes land in
// the player's data and not in a loose object.
Value partOf(Player& player, std::string_view name) {
    Value campaign = player.data("campaign");
    if (!campaign[name].isObject())
        campaign.set(name, Value::object());
    return campaign[name];
}

} // namespace

Campaign::Campaign(World& world, Player& player)
    : m_world(world),
      m_player(player),
      m_copies(world.tables["ba"]["B"]),
      m_cleared(partOf(player, "cleared")),
      m_runs(partOf(player, "runs")),
      m_sweeps(partOf(player, "sweeps")) {}

bool Campaign::isElite(std::string_view copy) const {
    return m_copies[copy]["type"] == "pro";
}

bool Campaign::isCleared(std::string_view copy) const {
    return m_cleared[copy].isTrue();
}

void Campaign::clear(std::string_view copy) {
    m_cleared.set(copy, true);
    // Whoever clears the prologue has cleared the first journey, too.
    if (const Value& also = m_world.sharedRules("dungeon")["copies"][copy]["clears"]; also.isText())
        m_cleared.set(also.text(), true);
}

Value Campaign::progress() const {
    Value states = Value::object();
    Value percents = Value::object();
    Value seconds = Value::object();
    for (const auto& [copy, row] : m_copies.entries()) {
        // Cleared goes before under way: a cleared journey that is run again stays "done", but has
        // a percentage as well.
        if (isCleared(copy) || m_runs.has(copy))
            states.set(copy, isCleared(copy) ? "done" : "doing");
        // At least 1: clients take 0 for no run at all.
        if (m_runs.has(copy))
            percents.set(copy, std::max(m_runs[copy]["percent"].toInt(), 1));
        if (secondsOfSweep(copy) > 0)
            seconds.set(copy, secondsOfSweep(copy));
    }
    return Value::list({states, percents, seconds});
}

void Campaign::needFreeToStart(std::string_view copy) const {
    const Value& row = m_copies[copy];
    // A "pid" that names no journey of the table asks for nothing. For an elite journey it names
    // the normal one, which must therefore be cleared first.
    if (!row.isObject() || (m_copies.has(row["pid"].toText()) && !isCleared(row["pid"].toText())))
        throw Refusal(Codes::ERR_NOT_UNLOCK);
    if (m_world.levelOf(m_player) < row["needlv"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_LEVEL);
    int busy = 0;
    for (const auto& [other, otherRow] : m_copies.entries()) {
        const bool isSwept = secondsOfSweep(other) > 0;
        // Normal and elite count as one here, so a sweep of either keeps both from starting.
        if (isSwept && normalOf(other) == normalOf(copy))
            throw Refusal(Codes::ERR_RAIDSING);
        // An open run of this same journey takes no extra place, but a journey with both a run and
        // a sweep takes two. With a limit of 3, two other runs and one sweep refuse the start.
        busy += isSwept + (other != copy && m_runs.has(other));
    }
    if (busy >= m_world.sharedRules("dungeon")["mostRunsAndSweeps"].toInt())
        throw Refusal(Codes::ERR_BEYOND_MAX_ARCHIVE);
}

int Campaign::fightsLeft(std::string_view copy) const {
    // The count is shared with the twin, while the limit comes from the row of the journey asked
    // for.
    return static_cast<int>(daily(kFought, copy).left(m_copies[copy]["fights"].toInt()));
}

void Campaign::useFight(std::string_view copy) {
    daily(kFought, copy).use(m_copies[copy]["fights"].toInt(), Codes::ERR_NO_LEFTTIMES);
}

int Campaign::resetsBought(std::string_view copy) const {
    return static_cast<int>(daily(kBought, copy).count());
}

// Both counts belong to the pair, so a reset bought for the elite journey frees the normal one,
// too.
void Campaign::resetFights(std::string_view copy) {
    daily(kFought, copy).reset();
    daily(kBought, copy).add();
}

Value Campaign::fights() const {
    // Fights are told as negative numbers: three fought are -3.
    return countsOfToday(kFought, -1);
}

Value Campaign::buys() const {
    return countsOfToday(kBought, 1);
}

std::int64_t Campaign::secondsOfSweep(std::string_view copy) const {
    // An end that has passed would give a negative number, so it is raised to 0.
    return std::max<std::int64_t>(m_sweeps[copy]["end"].toInt64() - m_world.steadyNow(), 0);
}

void Campaign::forgetEndedSweeps() {
    // The loop walks over a copy, because it removes entries from the live object.
    const Value sweeps = m_sweeps.copy();
    for (const std::string& copy : sweeps.entries().keys()) {
        if (secondsOfSweep(copy) == 0)
            m_sweeps.remove(copy);
    }
}

std::string Campaign::normalOf(std::string_view copy) const {
    return isElite(copy) ? m_copies[copy]["pid"].toText() : std::string(copy);
}

Daily Campaign::daily(std::string_view count, std::string_view copy) const {
    // A journey "7" and an elite one with the "pid" 7 both use "campaign.fought.7".
    return Daily(m_world, m_player, "campaign." + std::string(count) + "." + normalOf(copy));
}

Value Campaign::countsOfToday(std::string_view count, int sign) const {
    Value counts = Value::object();
    for (const auto& [copy, row] : m_copies.entries()) {
        // Elite journeys are skipped because they would repeat the count of their normal one.
        // Journeys with a count of 0 are left out.
        if (const std::int64_t number = daily(count, copy).count(); number > 0 && !isElite(copy))
            counts.set(copy, sign * number);
    }
    return counts;
}

} // namespace server::dungeon
