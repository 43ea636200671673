/*
 * Lists members and applicants, and lets those in office admit, refuse, remove, promote and
 * demote. Rights are checked in two steps: need asks for the least office that a command takes,
 * then subordinate makes sure that the member concerned stands below the caller. listOffices and
 * changeOffice share officesOnOffer, so a choice is tested against the same rules as the list the
 * client was shown. Changes to other players are made in the guild only, not in those players' own
 * data.
 */
#include <algorithm>

#include "server/guild/Guilds.h"

namespace server {

namespace {

using namespace guild;

// The flag that asks for higher offices; the other value asks for lower ones.
constexpr int kPromote = 1;

Value rowOf(const Person& person) {
    return Value::object({{"uid", person.id},
                          {"name", person.name},
                          {"master", person.captain},
                          {"lv", person.level},
                          {"isVip", person.vip},
                          {"title", person.title}});
}

Value pageWithSummary(const Value& rows, const Guild& guild, const Player& player, const Call& call) {
    Value reply = pagedReply(rows, call.params[0].toInt(), call.params[1].toInt());
    const Value summary = guild.summary(player.id());
    // The summary is merged into the page's own object, so a key that both have ends up with the
    // summary's value.
    for (const auto& [key, value] : summary.entries())
        reply.set(key, value);
    return reply;
}

enum class Span { Ever, Week };

// Ever keeps the guild's own order and shows all donations; Week shows and sorts by those of the
// week. As a template argument, the span gives each command a plain handler of its own.
template <Span span>
Value listMembers(Player& player, Call& call) {
    const Guild guild = Guilds(call).need(player);
    const auto donations = [&](const Person& person) {
        return span == Span::Week ? guild.weeklyDonationsOf(person.id) : guild.donationsOf(person.id);
    };
    std::vector<Person> members = guild.members();
    // Highest first, and stable: weekly donations of 5, 9 and 5 become 9, 5, 5, with the two equal
    // members still in the guild's order.
    if (span == Span::Week)
        std::ranges::stable_sort(members, std::greater(), donations);
    Value rows = Value::list();
    for (const Person& member : members) {
        Value row = rowOf(member);
        row.set("offical", guild.officeOf(member.id));
        row.set("donations", donations(member));
        // Taken before the row is added, so the first member has rank 1. Ranks are set before the
        // paging and therefore run on from page to page.
        row.set("rank", rows.size() + 1);
        rows.append(row);
    }
    return pageWithSummary(rows, guild, player, call);
}

Value listApplicants(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player, kElder);
    const Value applications = guild.applications();
    Value rows = Value::list();
    for (const std::string& id : applications.entries().keys()) {
        // An applicant who can't be found is left out of the list, but the application itself
        // stays.
        if (const std::optional<Person> person = findPerson(call.world, call.server, id))
            rows.append(rowOf(*person));
    }
    return pageWithSummary(rows, guild, player, call);
}

Value accept(Player& player, Call& call) {
    Guilds guilds(call);
    Guild guild = guilds.need(player, kElder);
    const int before = guild.size();
    for (const Value& id : call.params[0].items()) {
        if (guild.applications().has(id.text())) // Another guild may have been quicker.
            guilds.admit(guild, id.text());
    }
    // One admitted player is enough for success, and ids without an application are passed over.
    // Only a call that changes nothing is refused.
    if (guild.size() == before)
        throw Refusal(Codes::ERR_NOT_IN_OFFICALS_LAVE_LIST);
    return done();
}

Value refuse(Player& player, Call& call) {
    // Nothing writes this value back later, so the removals below have to reach the guild's own
    // list through it.
    Value applications = Guilds(call).need(player, kElder).applications();
    const std::size_t before = applications.size();
    for (const Value& id : call.params[0].items())
        applications.remove(id.text());
    if (applications.size() == before)
        throw Refusal(Codes::ERR_NOT_IN_OFFICALS_LAVE_LIST);
    return done();
}

// The id of a member whose office is below the player's.
std::string subordinate(const Guild& guild, const Player& player, const Value& id) {
    const std::string member = id.toText();
    if (!guild.has(member))
        throw Refusal(Codes::ERR_NOT_IN_OFFICALS_LAVE_LIST);
    // Equal offices are refused too, which also keeps players from using these commands on
    // themselves.
    if (guild.officeOf(member) >= guild.officeOf(player.id()))
        throw Refusal(Codes::ERR_NOT_ENOUGH_AUTHOR);
    return member;
}

// The command sends a name beside the id: both must belong to the same player.
void needName(Call& call, const Value& id, const Value& name) {
    const std::optional<Person> member = findPerson(call.world, call.server, id.text());
    // A client that still shows an old name is refused as well, and has to load the list again.
    if (!member || member->name != name.text())
        throw Refusal(Codes::ERR_NOT_IN_OFFICALS_LAVE_LIST);
}

Value kick(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player, kViceLeader);
    needName(call, call.params[0], call.params[1]);
    // The removed player's own figures stay as they are until their next batch, when catchUp in
    // the guild hall settles them and tells them.
    guild.remove(subordinate(guild, player, call.params[0]));
    return done();
}

Value stepBack(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player, kLeader);
    needName(call, call.params[0], call.params[1]);
    // The successor comes first: subordinate compares with the caller's office, so a caller who
    // had already stepped down would be refused here, and the guild would be without a leader in
    // between.
    guild.setOffice(subordinate(guild, player, call.params[0]), kLeader);
    guild.setOffice(player.id(), kMember);
    return done();
}

// The offices that the named member can get: higher or lower ones, as the call says.
std::vector<Value> officesOnOffer(const Guild& guild, const Player& player, const Call& call) {
    const std::string held = guild.officeOf(subordinate(guild, player, call.params[1]));
    std::vector<Value> offices;
    // The leader's office is not on offer; it changes hands through stepBack.
    for (std::string_view office : {kViceLeader, kElder, kMember}) {
        // Offices are compared as text, so their values have to sort in the order of rank. An
        // elder can be offered only vice leader when promoted and only member when demoted, and in
        // each case only if a seat is free.
        if ((call.params[0] == kPromote ? office > held : office < held) && guild.hasSeatFor(office))
            offices.emplace_back(office);
    }
    if (offices.empty())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    return offices;
}

Value listOffices(Player& player, Call& call) {
    const Guild guild = Guilds(call).need(player, kLeader);
    return done({{"officalTitles", Value::list(officesOnOffer(guild, player, call))}});
}

Value changeOffice(Player& player, Call& call) {
    Guild guild = Guilds(call).need(player, kLeader);
    needName(call, call.params[1], call.params[2]);
    // Worked out anew instead of relying on the earlier list, because a seat may have been taken
    // since then.
    const std::vector<Value> offices = officesOnOffer(guild, player, call);
    const auto chosen = std::ranges::find(offices, call.params[3]);
    if (chosen == offices.end())
        throw Refusal(Codes::ERR_NOT_IN_OFFICALS_LAVE_LIST);
    guild.setOffice(call.params[1].toText(), chosen->text());
    return done();
}

} // namespace

void addGuildMembers(Commands& commands) {
    using namespace param;
    commands.add("UNIONS_MEMBERS", listMembers<Span::Ever>, {number, count});
    commands.add("UNIONS_MEMBERS_RANK", listMembers<Span::Week>, {number, count});
    commands.add("UNIONS_ADDMEMBERS_INIT", listApplicants, {number, count});
    commands.add("UNIONS_ADDMEMBERS", accept, {listOf(text)});
    commands.add("UNIONS_DELAPPLYMEMBERS", refuse, {listOf(text)});
    commands.add("UNIONS_KICK", kick, {text, text});
    commands.add("UNIONS_STEPPEDBACK", stepBack, {text, text});
    commands.add("UNIONS_PROMOTION_INIT", listOffices, {flag, text});
    commands.add("UNIONS_PROMOTION", changeOffice, {flag, text, text, text});
}

} // namespace server
