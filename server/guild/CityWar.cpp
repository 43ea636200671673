/*
 * Brings the weekly war up to the present each time a CityWar is constructed. The shared state
 * holds the day being played and the phase `reached` on it; the constructor goes from day to day
 * with beginDay, and catchUp takes the steps that the clock has passed. A city's `signed` guilds
 * are turned into battles by pair, and fightDue fights each round that is due and pairs the
 * winners again, until conquer hands over the city. Values are handles onto that state, so a
 * change through a copy changes the war; deepCopy detaches one.
 */
#include "server/guild/CityWar.h"

#include <algorithm>
#include <array>
#include <bit>

#include "server/Chance.h"

namespace server::guild {

namespace {

constexpr std::string_view kFeature = "cities";
constexpr int kWeek = 7;

// When signing begins and ends, when the waiting rooms open, and when the first round is fought. The table
// has them in seconds since Monday.
std::array<int, 4> hoursOf(const Value& table) {
    std::array hours{table["SING_TIME"][0].toInt(), table["SING_TIME"][1].toInt(),
                     table["JOIN_BATTLE_TIME"].toInt(), table["FIGHT_START_TIME"].toInt()};
    // Only the time of day is kept: 244800, Wednesday 20:00, becomes 72000. The day itself is
    // taken from the first entry by isDayOfWar.
    for (int& hour : hours)
        hour %= kDay;
    return hours;
}

int daysSinceMonday(int day) {
    // Turns a week that starts with Sunday as 0 into one that starts with Monday as 0: 1 becomes
    // 0, and 0 becomes 6.
    return (weekdayOf(startOfDay(day)) + kWeek - 1) % kWeek;
}

bool holds(const Value& list, const Value& item) {
    return std::ranges::find(list.items(), item) != list.items().end();
}

} // namespace

CityWar::CityWar(const Guilds& guilds)
    : m_guilds(guilds),
      m_world(guilds.world()),
      m_rules(m_world.sharedRules("guildWar")["cities"]),
      m_table(m_world.tables["unions"]),
      m_state(m_world.shared(guilds.server(), kFeature)) {
    // At the first look, and after a long absence, no war before the latest is made up for.
    const int today = m_world.today();
    // Starts from yesterday, as the loop at the end reaches today by itself.
    int latest = today - 1;
    while (!isDayOfWar(latest))
        --latest;
    if (m_state.isEmpty())
        m_state.set("cities", Value::object());
    if (!m_state.has("day"))
        beginDay(latest);
    if (m_state["day"].toInt() > today) // The machine's clock was ahead, or is behind.
        beginDay(today);
    // The stored day is finished first, since beginDay clears its signed guilds and battles.
    catchUp();
    while (m_state["day"].toInt() < today) {
        // After a long absence this jumps to the latest war and then goes day by day: from day
        // 100, with the latest war on 126 and today 130, it plays 126, 127 and so on to 130.
        beginDay(std::max(m_state["day"].toInt() + 1, latest));
        catchUp();
    }
}

bool CityWar::exists(World& world, std::string_view server) {
    return !world.shared(server, kFeature).isEmpty();
}

CityWar::Phase CityWar::phase() const {
    if (!isDayOfWar(m_state["day"].toInt()))
        return Phase::Peace;
    // Each hour that has passed moves the phase on by one. With hours of 10:00, 18:00, 19:00 and
    // 20:00, two have passed at 18:30, which gives BeforeSigning + 2, BeforeEntry. Phase must keep
    // this order. For a stored day that is over, the clock is past all four, so its phase is
    // Fighting.
    const auto passed = std::ranges::count_if(hoursOf(m_table), [this](int hour) { return clock() >= hour; });
    return static_cast<Phase>(static_cast<int>(Phase::BeforeSigning) + passed);
}

std::int64_t CityWar::secondsOfPhase() const {
    for (int hour : hoursOf(m_table)) {
        if (clock() < hour)
            return hour - clock();
    }
    return 0;
}

std::int64_t CityWar::secondsUntil(int round) const {
    return hoursOf(m_table).back() + round * m_rules["roundSeconds"].toInt() - clock();
}

std::int64_t CityWar::secondsOfFighting() const {
    // The rounds that a full city needs when each halves the guilds: 8 guilds give bit_width(7), 3
    // rounds, and 5 give bit_width(4), also 3.
    const int rounds = std::bit_width(static_cast<unsigned>(m_rules["mostGuilds"].toInt() - 1));
    return phase() == Phase::Fighting ? std::max<std::int64_t>(0, secondsUntil(rounds)) : 0;
}

Value CityWar::schedule() const {
    int day = m_world.today();
    // Today is named if it is a day of war, even when its fighting has begun.
    while (!isDayOfWar(day))
        ++day;
    auto moment = [&](int second) {
        return Value::object({{"weekday", daysSinceMonday(day)}, {"hour", second / kHour}});
    };
    const auto [signing, closing, entry, fighting] = hoursOf(m_table);
    return Value::object(
        {{"sign", Value::list({moment(signing), moment(closing)})}, {"join", moment(entry)}});
}

Value CityWar::need(std::string_view city) const {
    if (!cities().has(city))
        throw Refusal(Codes::ERR_NOT_OPEN_CITY);
    return cities()[city];
}

std::string CityWar::cityOwnedBy(const Guild& guild) const {
    for (const auto& [id, city] : cities().entries()) {
        if (city["owner"] == guild.id())
            return id;
    }
    return {};
}

std::string CityWar::citySignedBy(const Guild& guild) const {
    for (const auto& [id, city] : cities().entries()) {
        if (holds(city["signed"], guild.id()))
            return id;
    }
    return {};
}

void CityWar::sign(const Guild& guild, std::string_view city) {
    Value signedUp = need(city)["signed"];
    if (phase() != Phase::Signing)
        throw Refusal(Codes::ERR_IS_NOT_IN_TIME);
    // One city for each guild: battlesOf looks only into the first that citySignedBy finds.
    if (!citySignedBy(guild).empty())
        throw Refusal(Codes::ERR_ALREADY_SIGN);
    if (std::ssize(signedUp.items()) >= m_rules["mostGuilds"].toInt())
        throw Refusal(Codes::ERR_CITY_UNIONS_SIGN_FULL);
    signedUp.append(guild.id());
}

std::vector<Value> CityWar::battlesOf(const Guild& guild) const {
    std::vector<Value> battles;
    for (const Value& battle : cities()[citySignedBy(guild)]["battles"].items()) {
        if (battle["top"] == guild.id() || battle["bottom"] == guild.id())
            battles.push_back(battle);
    }
    return battles;
}

// Players fight when they have entered; the crowd's strongest fill the ranks.
Army CityWar::armyOf(const Value& guildId) const {
    const std::optional<Guild> guild = m_guilds.find(guildId.toText());
    if (!guild)
        return {};
    std::vector<Person> fighters = guild->members();
    std::erase_if(fighters, [this](const Person& one) { return !one.isCrowd && !entrants().has(one.id); });
    // false sorts before true, so a player of power 100 stands before a crowd member of 900. The
    // cut below thus drops the crowd's weakest first, and players only if they alone are too many.
    std::ranges::stable_sort(fighters, {},
                             [](const Person& one) { return std::pair(one.isCrowd, -one.power); });
    if (const int most = m_rules["mostFighters"].toInt(); std::ssize(fighters) > most)
        fighters.erase(fighters.begin() + most, fighters.end());
    return {guild->id(), guild->name(), guild->size(), std::move(fighters)};
}

void CityWar::beginDay(int day) {
    m_state.set("day", day);
    // With this back at Peace, catchUp takes the new day's steps afresh.
    m_state.set("reached", static_cast<int>(Phase::Peace));
    m_state.set("entrants", Value::object());
    for (const Value& id : m_rules["open"].items()) {
        // An existing city is kept, so owner, veterans and the last war's records outlive the day;
        // only the two lists below start empty.
        Value city = cities().has(id.toText()) ? cities()[id.toText()] : Value::object();
        city.set("signed", Value::list());
        city.set("battles", Value::list());
        Value(cities()).set(id.toText(), city);
    }
}

void CityWar::catchUp() {
    for (const auto& [id, city] : cities().entries()) {
        Value signedUp = city["signed"];
        // From the back, so that a removal doesn't shift the places still to be visited.
        for (int place = static_cast<int>(signedUp.size()) - 1; place >= 0; --place) {
            if (!m_guilds.find(signedUp[place].toText())) // It has been dissolved.
                signedUp.remove(place);
        }
    }
    const auto reached = static_cast<Phase>(m_state["reached"].toInt());
    // True only in the first catchUp after a phase has begun. If nobody looked for hours, several
    // phases have begun at once, and their steps run in order in this one pass.
    auto hasBegun = [&](Phase one) { return reached < one && phase() >= one; };
    if (hasBegun(Phase::Signing))
        signCrowd(false, m_rules["crowdGuilds"].toInt());
    // A day of war comes again when the machine's clock is put right, but no war does.
    const int passed = m_world.daysPassed() - m_world.today() + m_state["day"].toInt();
    const bool isOfLastWar = m_state.has("lastWar") && passed - m_state["lastWar"].toInt() < kWeek / 2;
    if (hasBegun(Phase::BeforeEntry) && !isOfLastWar) {
        m_state.set("lastWar", passed);
        // The order decides who gets the places: owners, then guilds with players, then the rest
        // of the crowd. Pairing comes last, when the lists are final.
        signOwners();
        signCrowd(true, m_rules["mostGuilds"].toInt());
        signCrowd(false, m_rules["mostGuilds"].toInt());
        for (const auto& [id, city] : cities().entries())
            pair(city, city["signed"], 0);
    }
    // The larger of the two, so that a clock set back within the day doesn't repeat a step.
    m_state.set("reached", static_cast<int>(std::max(reached, phase())));
    for (const auto& [id, city] : cities().entries())
        fightDue(id);
}

// The crowd's own guilds don't defend, so that players find cities to take. If all places are taken, the
// first guild gives way: it is one of the crowd's.
void CityWar::signOwners() {
    for (const auto& [id, city] : cities().entries()) {
        const std::optional<Guild> owner = m_guilds.find(city["owner"].toText());
        if (!owner || !citySignedBy(*owner).empty() ||
            std::ranges::all_of(owner->members(), &Person::isCrowd))
            continue;
        Value signedUp = city["signed"];
        if (std::ssize(signedUp.items()) >= m_rules["mostGuilds"].toInt())
            signedUp.remove(0);
        signedUp.append(owner->id());
    }
}

// While players may choose, the crowd's guilds leave room in every city. After that, the crowd signs up those
// guilds with players that it leads, and then fills the places that are left.
void CityWar::signCrowd(bool withPlayers, int most) {
    std::vector<Guild> guilds = m_guilds.ranking();
    // Seeded by the day, so the order doesn't depend on when or how often somebody looks.
    engine::Random(seedOf(kFeature, m_state["day"].toInt())).shuffle(guilds);
    for (const Guild& guild : guilds) {
        const std::vector<Person> members = guild.members();
        const bool hasPlayers = !std::ranges::all_of(members, &Person::isCrowd);
        // all_of is true for no members, so an empty guild would pass as one of the crowd's; it is
        // ruled out before front() is read.
        if (hasPlayers != withPlayers || members.empty() || !members.front().isCrowd ||
            !citySignedBy(guild).empty())
            continue;
        for (const auto& [id, city] : cities().entries()) {
            if (std::ssize(city["signed"].items()) < most) {
                Value(city["signed"]).append(guild.id());
                break;
            }
        }
    }
}

// The owner defends, at the top.
void CityWar::pair(Value city, const Value& guildIds, int round) {
    // An odd guild out gets a null top, for which armyOf yields an empty army. Guilds A, B and C
    // make B against A and nobody against C. An owner without an opponent stays at the bottom.
    for (std::size_t first = 0; first < guildIds.size(); first += 2) {
        Value bottom = guildIds[first];
        Value top = guildIds[first + 1];
        if (bottom == city["owner"] && !top.isNull())
            std::swap(bottom, top);
        Value(city["battles"]).append(Value::object({{"round", round}, {"top", top}, {"bottom", bottom}}));
    }
}

void CityWar::fightDue(const std::string& cityId) {
    Value city = cities()[cityId];
    const Value battles = city["battles"];
    // Rounds are appended in order, so the last battle shows whether one is still open. The loop
    // fights several rounds if they are due, and ends when the final has added no new pair.
    while (!battles.isEmpty() && !battles.items().back().has("recid")) {
        const int round = battles.items().back()["round"].toInt();
        if (secondsUntil(round) > 0)
            return;
        Value winners = Value::list();
        for (const Value& battle : battles.items()) {
            if (battle["round"] == round) {
                fight(battle);
                winners.append(battle["winner"]);
            }
        }
        // Copied before the next round is paired, so `records` holds only fought battles; beginDay
        // doesn't clear it.
        city.set("records", battles.deepCopy());
        if (winners.size() > 1)
            pair(city, winners, round + 1);
        else
            conquer(cityId, winners[0]);
    }
}

void CityWar::fight(Value battle) {
    const Army top = armyOf(battle["top"]);
    const Army bottom = armyOf(battle["bottom"]);
    Value record = fightSiege(m_world, top, bottom);
    battle.set("recid", m_world.records.keep(record));
    battle.set("winner", record["w"]);
    // The names are stored with the battle, so they can still be read after a guild is dissolved.
    battle.set("topName", top.name);
    battle.set("bottomName", bottom.name);
}

// A guild holds one city: it gives up the one that it had.
void CityWar::conquer(const std::string& cityId, const Value& guildId) {
    const std::optional<Guild> guild = m_guilds.find(guildId.toText());
    if (!guild)
        return;
    // Comes before the new owner is set: a guild that defended its own city finds that very city
    // here, and would lose it in the other order. If the winner no longer exists, the city stays
    // as it was.
    if (const std::string former = cityOwnedBy(*guild); !former.empty())
        need(former).remove("owner");
    Value veterans = Value::object();
    for (const std::string& member : guild->memberIds())
        veterans.set(member, true);
    need(cityId).set("owner", guild->id());
    need(cityId).set("veterans", veterans);
}

bool CityWar::isDayOfWar(int day) const {
    // The first signing time in whole days: 244800 / 86400 is 2, Wednesday.
    return daysSinceMonday(day) == m_table["SING_TIME"][0].toInt() / kDay;
}

std::int64_t CityWar::clock() const {
    return clockOf(m_world.now()) - m_state["day"].toInt() * kDay;
}

} // namespace server::guild
