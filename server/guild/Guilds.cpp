/*
 * Keeps the guilds of one server in its shared state and brings them up to date whenever a
 * `Guilds` is constructed: the crowd's guilds are founded if the state is empty, then missed days
 * are lived through, then applications are handled. Lookups hand out `Guild` objects over the same
 * live state, so changes need no saving back. Membership is held by the guilds; the player's own
 * figures are copies that `settle` renews.
 */
#include "server/guild/Guilds.h"

#include <algorithm>

#include "server/Pages.h"
#include "server/guild/CrowdLife.h"

namespace server::guild {

namespace {

constexpr std::string_view kFeature = "guilds";
constexpr int kFirstId = 101;

} // namespace

Guilds::Guilds(World& world, std::string_view server)
    : m_world(world), m_server(server), m_state(world.shared(server, kFeature)) {
    if (m_state.isEmpty()) {
        // "nextId" and "all" must be there before the crowd's guilds are founded, as `found` reads
        // both.
        m_state.set("nextId", kFirstId);
        m_state.set("all", Value::object());
        foundCrowdGuilds(*this);
    }
    // The oldest day comes first: with 3 days to make up for and today being 100, these are 98, 99
    // and 100.
    for (int left = world.takeDays(m_state, "day"); left > 0; --left)
        liveThroughDay(*this, world.today() - left + 1);
    handleApplications(*this);
}

bool Guilds::exist(World& world, std::string_view server) {
    // Constructing a `Guilds` to find out would found them.
    return !world.shared(server, kFeature).isEmpty();
}

std::vector<Guild> Guilds::ranking() const {
    std::vector<Guild> guilds;
    for (const auto& [id, state] : m_state["all"].entries())
        guilds.emplace_back(m_world, m_server, state);
    std::ranges::stable_sort(guilds, std::greater(), &Guild::donations);
    return guilds;
}

std::optional<Guild> Guilds::find(std::string_view id) const {
    if (!m_state["all"].has(id))
        return std::nullopt;
    return Guild(m_world, m_server, m_state["all"][id]);
}

std::optional<Guild> Guilds::findNamed(std::string_view name) const {
    for (const auto& [id, state] : m_state["all"].entries()) {
        if (state["name"].text() == name)
            return find(id);
    }
    return std::nullopt;
}

std::optional<Guild> Guilds::of(std::string_view player) const {
    for (const auto& [id, state] : m_state["all"].entries()) {
        if (state["members"].has(player))
            return find(id);
    }
    return std::nullopt;
}

Guild Guilds::need(const Player& player, std::string_view lowestOffice) const {
    const std::optional<Guild> guild = of(player.id());
    if (!guild)
        throw Refusal(Codes::ERR_NOT_IN_UNIONS);
    guild->needOffice(player.id(), lowestOffice);
    return *guild;
}

Value Guilds::rows(std::string_view viewer) const {
    Value rows = Value::list();
    for (const Guild& guild : ranking()) {
        Value row = guild.row(viewer);
        row.set("rank", rows.size() + 1);
        rows.append(row);
    }
    return rows;
}

Guild Guilds::found(std::string_view name, std::string_view leader) {
    // Ids count up from 101 and aren't given out again after a guild is dismissed.
    const std::string id = m_state["nextId"].toText();
    m_state.set("nextId", m_state["nextId"].toInt() + 1);
    Value(m_state["all"]).set(id, Value::object({{"id", id}, {"name", name}, {"donations", 0}}));
    Guild guild = *find(id);
    admit(guild, leader, kLeader);
    return guild;
}

void Guilds::admit(Guild& guild, std::string_view player, std::string_view office) {
    // Checked before anything is written, so a refusal leaves the member list and the applications
    // as they were.
    if (guild.size() >= guild.capacity())
        throw Refusal(Codes::ERR_UNIONS_MEMBERS_FULLED);
    guild.data("members").set(player, Value::object({{"office", office}, {"seen", m_world.daysPassed()}}));
    for (const auto& [id, state] : m_state["all"].entries())
        find(id)->applications().remove(player);
}

void Guilds::dismiss(Guild guild) {
    // Going through `remove` keeps the donations of players and clears their "unionsId"; dropping
    // the guild alone would do neither.
    for (const std::string& member : guild.memberIds())
        guild.remove(member);
    Value(m_state["all"]).remove(guild.id());
}

Value pagedReply(const Value& rows, int page, int pageSize) {
    // Clamping before the 1 is added keeps a huge page from overflowing, and `pageOf` gets at
    // least 1: -3 gives 1, and 2 gives 3 if there are two rows or more.
    const int counted = std::clamp(page, 0, static_cast<int>(rows.size())) + 1;
    return done({{"list", pageOf(rows, counted, pageSize)}, {"itemcount", rows.size()}});
}

void settle(Player& player, const Guilds& guilds) {
    std::optional<Guild> guild = guilds.of(player.id());
    Value slots = Value::list();
    // Must be compared before "unionsId" is set below. Slots outlast a change of level but not of
    // guild: a skill raised to 4 gets 4, one at 0 drops out, and after a move from 101 to 102 all
    // slots are empty.
    if (guild && guild->id() == player.figure("unionsId").text()) {
        const Value chosen = player.figure("kills");
        for (const Value& slot : chosen.items()) {
            if (const int level = guild->skills()[slot["kill"].text()].toInt())
                slots.append(Value::object({{"kill", slot["kill"]}, {"lv", level}}));
        }
    }
    player.set("unionsId", guild ? guild->id() : std::string());
    player.set("unionsName", guild ? guild->name() : std::string());
    player.set("officalRank", guild ? guild->officeOf(player.id()) : std::string());
    player.set("kills", slots);
}

double skillShare(const World& world, const Player& player, std::string_view skill) {
    const Value slots = player.figure("kills");
    for (const Value& slot : slots.items()) {
        if (slot["kill"] == skill)
            return world.tables["unions"]["KILL_CFG"]["KILL"][skill][slot["lv"].toText()]["ret"][skill]
                .toReal();
    }
    return 0;
}

} // namespace server::guild
