/*
 * Covers the ways into and out of a guild: lists and search, applications, founding, quitting and
 * dismissal, as well as the guild's note. The player keeps a copy of their guild's data in their
 * own figures, which settle brings into line with Guilds. Handlers that change the caller's own
 * membership call settle at once; for changes made by others, catchUp does it before the player's
 * next batch.
 */
#include <algorithm>

#include "engine/base/Text.h"
#include "server/Goods.h"
#include "server/Words.h"
#include "server/guild/CrowdLife.h"

namespace server {

namespace {

using namespace guild;

constexpr std::size_t kLongestName = 6;
constexpr std::size_t kLongestNote = 40;
constexpr int kPlainAlert = 0;

// Length is counted in characters, not bytes. found trims the name first, so a space that is
// refused here stands inside it.
bool isFitName(std::string_view name) {
    return !name.empty() && engine::characterCount(name) <= kLongestName && isPlainName(name) &&
           name.find_first_of(" <>&{}") == name.npos;
}

void needNoGuild(const Player& player, const Guilds& guilds) {
    if (guilds.of(player.id()))
        throw Refusal(Codes::ERR_IN_UNIONS);
}

// Pushes only when the number differs from the one last told. Anyone without an office counts as
// having 0 waiting, so an elder who was told 3 and is then demoted gets a 0 that clears the
// notice.
void tellApplicants(Player& player, Call& call, std::optional<Guild>& guild) {
    const bool decides = guild && guild->officeOf(player.id()) > kMember;
    const int waiting = decides ? static_cast<int>(guild->applications().size()) : 0;
    if (waiting == player.told()["applicants"].toInt())
        return;
    player.told().set("applicants", waiting);
    call.push("UNIONS_APPLY_MIND", Value::object({{"apply", waiting}}));
}

// Brings the player's place in the guild up to date: others, or time, may have changed it.
void catchUp(Player& player, Call& call) {
    // A player who still has a guild id goes on even when the server has no guilds left, so that
    // the stale id gets settled.
    if (!Guilds::exist(call.world, call.server) && !player.figure("unionsId").isTrue())
        return;
    const Guilds guilds(call);
    std::optional<Guild> guild = guilds.of(player.id());
    if (guild)
        guild->record(player.id()).set("seen", call.world.daysPassed());
    else if (const std::string former = player.figure("unionsName").toText(); !former.empty())
        call.push("NO_ALERT", Value::list({kPlainAlert, wordsAbout(call.world, "expelled", former)}));
    settle(player, guilds);
    tellApplicants(player, call, guild);
}

Value list(Player& player, Call& call) {
    return pagedReply(Guilds(call).rows(player.id()), call.params[0].toInt(), call.params[1].toInt());
}

Value search(Player& player, Call& call) {
    const std::string name = engine::trimName(call.params[0].toText());
    const Value rows = Guilds(call).rows(player.id());
    for (const Value& row : rows.items()) {
        // Both names are trimmed, but otherwise they have to match in full.
        if (engine::trimName(row["unionsName"].text()) == name)
            return done({{"unionsInfo", row}});
    }
    throw Refusal(Codes::ERR_NOT_EXIST_UNIONS);
}

Value apply(Player& player, Call& call) {
    const Guilds guilds(call);
    needNoGuild(player, guilds);
    std::optional<Guild> guild = guilds.find(call.params[0].toText());
    if (!guild)
        throw Refusal(Codes::ERR_NOT_EXIST_UNIONS);
    if (guild->size() >= guild->capacity())
        throw Refusal(Codes::ERR_UNIONS_MEMBERS_FULLED);
    // Applying again succeeds without a change: the first time stays, and the limit below is not
    // checked.
    if (guild->applications().has(player.id()))
        return done();
    // Counts the player's open applications in all ranked guilds. With a limit of 3, the fourth is
    // refused, as 3 >= 3.
    const auto open = std::ranges::count_if(
        guilds.ranking(), [&](Guild other) { return other.applications().has(player.id()); });
    if (open >= call.world.sharedRules("guilds")["mostApplications"].toInt())
        throw Refusal(Codes::ERR_MAX_APPLY_NUMS);
    guild->applications().set(player.id(), call.world.steadyNow());
    return done();
}

Value found(Player& player, Call& call) {
    Guilds guilds(call);
    needNoGuild(player, guilds);
    const Value terms = call.world.tables["unions"]["SETUP_UINONS"];
    const std::string name = engine::trimName(call.params[0].toText());
    if (!isFitName(name))
        throw Refusal(Codes::ERR_INVALID_UNIONS_NAME);
    if (guilds.findNamed(name))
        throw Refusal(Codes::ERR_UNIONSNAME_EXISTED);
    if (call.world.levelOf(player) < terms["lv"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_LEVEL);
    // Comes after all the checks, so that no one pays for a name or a level that is then refused.
    pay(player, "paygold", terms["paygold"].toInt());
    guilds.found(name, player.id());
    settle(player, guilds);
    return done();
}

Value enter(Player& player, Call& call) {
    const Guild guild = Guilds(call).need(player);
    Value summary = guild.summary(player.id());
    summary.set("note", guild.note());
    return done({{"surfaceInfo", summary}});
}

Value writeNote(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player, kLeader);
    const std::string note = call.params[0].toText();
    // A note that is too long is refused, not cut.
    if (engine::characterCount(note) > kLongestNote)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    guild.setNote(plainLine(note, kLongestNote));
    return done();
}

Value quit(Player& player, Call& call) {
    const Guilds guilds(call);
    Guild guild = guilds.need(player);
    if (guild.officeOf(player.id()) == kLeader) // A guild always has a leader.
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    // First out of the guild, then settle, which has to find the player without one.
    guild.remove(player.id());
    settle(player, guilds);
    return done();
}

Value dismiss(Player& player, Call& call) {
    Guilds guilds(call);
    // Only the leader is settled here; the other members follow in catchUp, before their next
    // batch.
    guilds.dismiss(guilds.need(player, kLeader));
    settle(player, guilds);
    return done();
}

} // namespace

void addGuildHall(Commands& commands) {
    using namespace param;
    commands.beforeBatch(catchUp);
    commands.add("UNIONS_INIT", list, {number, count});
    commands.add("UNIONS_SEARCH", search, {text});
    commands.add("UN_SEARCH", search, {text}); // For a guild to challenge.
    commands.add("UNIONS_APPLY", apply, {text});
    commands.add("UNIONS_SETUP", found, {text});
    commands.add("UNIONS_ENERT", enter);
    commands.add("UNIONS_ADD_NOTES", writeNote, {text});
    commands.add("UNIONS_QUIT", quit);
    commands.add("UNIONS_DISMISS", dismiss);
}

} // namespace server
