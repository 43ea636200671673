/*
 * Reads and changes one guild through its stored state. Level, capacity, emblem and skill points
 * aren't stored but worked out on request from the total of donations and the table "unions", so a
 * donation or a loss shows in them at once. Offices and personal donations live in the member's
 * record, which ends with the membership; `remove` first carries the donations over to the
 * player's own data.
 */
#include "server/guild/Guild.h"

#include <algorithm>

#include "server/Commands.h"

namespace server::guild {

namespace {

constexpr std::string_view kFormerDonations = "formerDonations";

// Weeks begin on Monday.
int weekOf(int day) {
    // Days 4 to 10 all give week 1, and day 11 starts week 2.
    return (day + 3) / 7;
}

// Takes the last row whose threshold is met, so the rows must stand in rising order: with 0, 100
// and 500, donations of 120 give the row of 100. If none is met, the result is an empty value.
Value highestReached(const Value& rows, std::int64_t donations) {
    Value reached;
    for (const auto& [level, row] : rows.entries()) {
        if (row["donation"].toInt64() <= donations)
            reached = row;
    }
    return reached;
}

// `owner` is a handle to live data, so the copy writes through. A loss greater than the total ends
// at 0: 50 and -80 give 0.
void addTo(Value owner, std::string_view key, std::int64_t amount) {
    owner.set(key, std::max<std::int64_t>(owner[key].toInt64() + amount, 0));
}

} // namespace

Guild::Guild(World& world, std::string_view server, Value state)
    : m_world(&world), m_server(server), m_state(std::move(state)) {}

std::string Guild::emblem() const {
    return "emblem" + levelRow()["lvImage"].toText();
}

Value Guild::levelRow() const {
    return highestReached(m_world->tables["unions"]["UNIONS"], donations());
}

Value Guild::data(std::string_view feature) {
    if (!m_state.has(feature))
        m_state.set(feature, Value::object());
    return m_state[feature];
}

std::vector<std::string> Guild::memberIds() const {
    const auto ids = m_state["members"].entries().keys();
    return {ids.begin(), ids.end()};
}

std::vector<Person> Guild::members() const {
    std::vector<Person> people;
    for (const std::string& id : memberIds()) {
        if (std::optional<Person> person = findPerson(*m_world, m_server, id))
            people.push_back(std::move(*person));
    }
    // Office decides before donations: an elder with 5 stands above a member with 900. Equals keep
    // the order of the records.
    std::ranges::stable_sort(people, std::greater(), [this](const Person& person) {
        return std::pair(officeOf(person.id), donationsOf(person.id));
    });
    return people;
}

std::string Guild::leaderId() const {
    for (const auto& [id, member] : m_state["members"].entries()) {
        if (member["office"] == kLeader)
            return id;
    }
    return {};
}

std::string Guild::officeOf(std::string_view player) const {
    return record(player)["office"].toText();
}

void Guild::needOffice(std::string_view player, std::string_view lowest) const {
    // A stranger's empty text sorts before every office, so he is refused even where a plain
    // member would do.
    if (officeOf(player) < lowest)
        throw Refusal(Codes::ERR_NOT_ENOUGH_AUTHOR);
}

bool Guild::hasSeatFor(std::string_view office) const {
    const auto holders =
        std::ranges::count(memberIds(), office, [this](const std::string& id) { return officeOf(id); });
    return office == kMember || holders < m_world->sharedRules("guilds")["seats"][office].toInt();
}

void Guild::setOffice(std::string_view player, std::string_view office) {
    record(player).set("office", office);
}

void Guild::remove(std::string_view player) {
    if (std::optional<Player> leaver = m_world->findPlayer(m_server, player)) {
        // Must come before the record goes, since `donationsOf` reads it. The guild's own total
        // stays as it is.
        addTo(leaver->data("guild"), kFormerDonations, donationsOf(player));
        leaver->set("unionsId", ""); // Else his next batch still hears the guild's chat.
    }
    data("members").remove(player);
}

std::int64_t Guild::weeklyDonationsOf(std::string_view player) const {
    const Value member = record(player);
    // Nothing resets the count when a week ends; one from an earlier week is read as 0 until the
    // next donation starts it anew.
    return member["week"] == weekOf(m_world->today()) ? member["weekly"].toInt64() : 0;
}

std::int64_t Guild::allDonationsOf(Player& player) const {
    return player.data("guild")[kFormerDonations].toInt64() + donationsOf(player.id());
}

Value Guild::donorRow(Player& player) const {
    return highestReached(m_world->tables["unions"]["PERSON"]["CONFG"], allDonationsOf(player));
}

// The week follows from `day` and not from the clock, so that a donation can be booked for a day
// that is past.
void Guild::donate(std::string_view player, std::int64_t amount, int day) {
    addTo(m_state, "donations", amount);
    if (!has(player))
        return;
    Value member = record(player);
    if (member["week"] != weekOf(day)) {
        member.set("week", weekOf(day));
        member.set("weekly", 0);
    }
    addTo(member, "donations", amount);
    addTo(member, "weekly", amount);
}

int Guild::skillPoints() const {
    // Each level of a skill costs one point: 10 points with skills at 3 and 4 leave 3.
    int points = levelRow()["killpoint"].toInt();
    for (const auto& [skill, level] : m_state["skills"].entries())
        points -= level.toInt();
    return std::max(points, 0); // A guild that is robbed may lose a level.
}

int Guild::highestLevelOf(std::string_view skill) const {
    return m_world->tables["unions"]["ACTION_KILL"][std::to_string(level())][skill].toInt();
}

Value Guild::row(std::string_view viewer) const {
    const std::optional<Person> leader = findPerson(*m_world, m_server, leaderId());
    return Value::object({{"unionsId", id()},
                          {"unionsName", name()},
                          {"unionsImage", emblem()},
                          {"unionsLv", level()},
                          {"CEO", leader ? leader->name : std::string()},
                          {"unionsMembers", size()},
                          {"unionsMaxMember", capacity()},
                          {"isApplyed", m_state["applications"].has(viewer) ? 1 : 0},
                          {"donations", donations()}});
}

Value Guild::summary(std::string_view viewer) const {
    return Value::object({{"unionsLv", level()},
                          {"unionsImage", emblem()},
                          {"donations", donations()},
                          {"members", size()},
                          {"maxMembers", capacity()},
                          {"officalRank", officeOf(viewer)}});
}

} // namespace server::guild
