/*
 * Plays the part of the crowd, the characters without an account, in the guilds of a game server.
 * foundCrowdGuilds splits the crowd into guilds by the rules' plans; liveThroughDay lets its
 * members donate and its leaders spend points, give offices and drop idle players.
 * handleApplications answers for guilds that the crowd leads and sends applicants to those that
 * players lead. Chance is seeded by member, guild, day or turn, so the same inputs draw the same
 * result.
 */
#include "server/guild/CrowdLife.h"

#include <algorithm>

#include "server/Chance.h"

namespace server::guild {

namespace {

const Value& rulesOf(const Guilds& guilds) {
    return guilds.world().sharedRules("guilds");
}

bool isCrowd(const Guilds& guilds, std::string_view player) {
    return std::ranges::none_of(guilds.world().accounts.all(), [&](const auto& entry) {
        return entry.second->player(guilds.server())["user"]["uid"].text() == player;
    });
}

// The skills for battle come first: spread over all eight, the points would be felt in none.
void research(const Guilds& guilds, Guild& guild) {
    const Value order = guilds.world().tables["unions"]["KILL_CFG"]["SORT"];
    Value skills = guild.skills();
    for (const Value& key : order.items()) {
        // The points are asked for anew before each level, so skills early in the order are raised
        // as far as they go before later ones get a turn.
        for (int level = 1; level <= guild.level(); ++level) {
            const std::string_view skill = key.text();
            if (skills[skill].toInt() < level && level <= guild.highestLevelOf(skill) &&
                guild.skillPoints() > 0)
                skills.set(skill, level);
        }
    }
}

void lead(const Guilds& guilds, Guild& guild) {
    research(guilds, guild);
    std::vector<std::string> ids = guild.memberIds();
    // The largest donors come first, so they get the offices with few seats.
    std::ranges::stable_sort(ids, std::greater(),
                             [&](const std::string& id) { return guild.donationsOf(id); });
    for (const std::string& id : ids) {
        for (const auto& [office, donations] : rulesOf(guilds)["earnedOffices"].entries()) {
            // Offices only rise here; nobody is demoted to make room.
            if (guild.officeOf(id) < office && guild.donationsOf(id) >= donations.toInt() &&
                guild.hasSeatFor(office))
                guild.setOffice(id, office);
        }
    }
}

void donateFor(const Guilds& guilds, Guild& guild, const std::string& member, int day) {
    // Zeal depends on the member alone and stays the same, while mood changes by the day. With a
    // `crowdDonation` of 100, zeal 0.5 and mood 0.4, it is 20 diamonds and a donation of 40.
    const double zeal = engine::Random(seedOf(member)).real();
    const double mood = engine::Random(seedOf(member, day)).real();
    const int diamonds = static_cast<int>(rulesOf(guilds)["crowdDonation"].toInt() * zeal * mood);
    guild.donate(member, 2 * diamonds, day);
}

void foundOne(Guilds& guilds, const Value& plan, std::vector<Person> people) {
    constexpr int kLongAgo = 30; // Days; what they gave before doesn't count for this week.
    const int today = guilds.world().today();
    // The strongest founds the guild. `people` must not be empty, which foundCrowdGuilds ensures
    // by its check of the count.
    std::ranges::stable_sort(people, std::greater(), &Person::power);
    Guild guild = guilds.found(plan["name"].text(), people.front().id);
    guild.setNote(wordsAbout(guilds.world(), "welcome", guild.name()));
    double power = 0;
    for (const Person& person : people)
        power += person.power;
    for (const Person& person : people) {
        if (!guild.has(person.id))
            guilds.admit(guild, person.id);
        // Shares follow power: of 1000, members with 300 and 100 give 750 and 250.
        guild.donate(person.id, plan["donations"].toInt() * (person.power / power), today - kLongAgo);
        donateFor(guilds, guild, person.id, today);
    }
    // Last, because offices are earned by the donations just made.
    lead(guilds, guild);
}

void answer(Guilds& guilds, Guild& guild) {
    const std::int64_t due = guilds.world().steadyNow() - rulesOf(guilds)["answerSeconds"].toInt();
    // A copy, since the loop removes applications from the original.
    const Value waiting = guild.applications().copy();
    for (const auto& [player, since] : waiting.entries()) {
        if (since.toInt64() > due)
            continue;
        // Removed even if the guild is full, so an applicant without a place doesn't wait on.
        guild.applications().remove(player);
        if (guild.size() < guild.capacity())
            guilds.admit(guild, player);
    }
}

// A few come at once to a new guild, and then one every few hours.
void attract(Guilds& guilds, Guild& guild) {
    const Value& rules = rulesOf(guilds);
    const std::int64_t turn = guilds.world().steadyNow() / (rules["applicantHours"].toInt() * kHour);
    Value callers = guild.data("callers");
    // One applicant for each turn since the last visit: with 4 hours to a turn, three turns later
    // 3 are due. Within the same turn it is 0 and nobody comes.
    std::int64_t due =
        callers.has("turn") ? turn - callers["turn"].toInt64() : rules["firstApplicants"].toInt();
    if (due <= 0)
        return;
    // Stored before the search, so applicants who find no room aren't made up for later.
    callers.set("turn", turn);
    std::vector<Person> crowd = crowdOf(guilds.world(), guilds.server());
    engine::Random(seedOf(guild.id(), turn)).shuffle(crowd);
    Value applications = guild.applications();
    for (const Person& person : crowd) {
        if (due == 0 || std::ssize(applications.entries()) >= rules["mostApplicants"].toInt())
            return;
        if (!applications.has(person.id) && !guilds.of(person.id)) {
            applications.set(person.id, guilds.world().steadyNow());
            --due;
        }
    }
}

} // namespace

void foundCrowdGuilds(Guilds& guilds) {
    const std::vector<Person>& crowd = crowdOf(guilds.world(), guilds.server());
    auto next = crowd.begin();
    for (const Value& plan : rulesOf(guilds)["crowd"].items()) {
        const int count = plan["members"].toInt();
        // Plans take consecutive stretches, so nobody lands in two guilds. The first plan that
        // can't be filled ends it: a crowd of 50 fills two plans of 20, and a third is left out
        // with the 10 people.
        if (count < 1 || count > crowd.end() - next)
            return;
        foundOne(guilds, plan, {next, next + count});
        next += count;
    }
}

void liveThroughDay(Guilds& guilds, int day) {
    for (Guild& guild : guilds.ranking()) {
        const bool isLedByCrowd = isCrowd(guilds, guild.leaderId());
        for (const std::string& id : guild.memberIds()) {
            if (isCrowd(guilds, id))
                donateFor(guilds, guild, id, day);
            else if (isLedByCrowd && guilds.world().daysPassed() - guild.record(id)["seen"].toInt() >
                                         rulesOf(guilds)["idleDays"].toInt())
                guild.remove(id);
        }
        // After the donations, so that the day's gifts count towards offices.
        if (isLedByCrowd)
            lead(guilds, guild);
    }
}

void handleApplications(Guilds& guilds) {
    for (Guild& guild : guilds.ranking()) {
        if (isCrowd(guilds, guild.leaderId()))
            answer(guilds, guild);
        else
            attract(guilds, guild);
    }
}

std::string wordsAbout(World& world, std::string_view key, std::string_view guildName) {
    constexpr std::string_view kPlace = "{0}";
    std::string words = world.sharedRules("guilds")[key].toText();
    // Only the first place is filled; a text without one is returned as it is.
    if (const std::size_t at = words.find(kPlace); at != std::string::npos)
        words.replace(at, kPlace.size(), guildName);
    return words;
}

} // namespace server::guild
