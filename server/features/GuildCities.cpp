/*
 * Handles the players' side of a war for cities: guilds sign up for a city, members join and watch
 * the battles, and veterans of the guild that owns a city collect a daily income. visitFor wraps
 * each handler and builds a new Visit for each call, which holds the player, the guild and the
 * war. The war's entrants tie joining to watching: join stores the index of the battle that a
 * player sees next, nextBattle reads it and watch moves it on. Before each batch, catchUp looks at
 * the war and tells the player once a day that an income is waiting.
 */
#include <algorithm>

#include "server/Daily.h"
#include "server/Goods.h"
#include "server/guild/CityWar.h"

namespace server {

namespace {

using namespace guild;
using Phase = CityWar::Phase;

// Sent to the client as the city of a guild that has signed for none.
constexpr int kNoCity = -1;
constexpr std::string_view kOffices[] = {kLeader, kViceLeader, kElder}; // In the order of the incomes.

// The button that a city offers.
enum Action { Records, Enter, NoRecords };

// canClaim reads this counter and claim uses it up, so both must get it from here.
Daily claimsOf(Player& player, Call& call) {
    return {call.world, player, "city.income"};
}

// catchUp calls this without asking whether the guild owns a city, so a city that isn't there has
// to count as one without veterans.
bool canClaim(const CityWar& war, const Guild& guild, Player& player, Call& call) {
    return war.cities()[war.cityOwnedBy(guild)]["veterans"].has(player.id()) &&
           claimsOf(player, call).count() == 0;
}

// What every command of the war starts from.
struct Visit {
    Visit(Player& player, Call& call)
        : player(player), call(call), guilds(call), guild(guilds.need(player)), war(guilds) {}

    // Only for the commands in kOfACity: those in kOfTheWar are registered without a parameter.
    std::string cityId() const { return call.params[0].toText(); }
    // Only the last battle counts. It gets a "recid" once it has been fought, so a last battle
    // without one is still to come.
    bool hasBattleAhead() const {
        const std::vector<Value> battles = war.battlesOf(guild);
        return !battles.empty() && !battles.back().has("recid");
    }

    // Members are initialized in this order, whatever the constructor's list says: guilds has to
    // stay above guild and war, which are built from it.
    Player& player;
    Call& call;
    const Guilds guilds;
    const Guild guild;
    CityWar war;
};

Value incomeOf(const Visit& visit, const std::string& cityId) {
    // The position picks the reward column: the leader has 0 and gets "reward1", an elder has 2
    // and gets "reward3". For a plain member find returns the end, 3, which leads to "reward4".
    const auto office = std::ranges::find(kOffices, visit.guild.officeOf(visit.player.id())) - kOffices;
    for (const Value& row : visit.call.world.tables["unions"]["CITY_REWARDDESC_INFO"].items()) {
        if (row["cityID"] != cityId)
            continue;
        // The row's rewardDesc leads to a pair in the rules that says what kind of goods to give;
        // the row itself has only the amounts.
        const Value& kind = visit.war.rules()["income"][row["rewardDesc"].text()];
        return goodsOf(kind[0].text(), kind[1].text(), row["reward" + std::to_string(office + 1)].toInt());
    }
    throw Refusal(Codes::ERR_OUT_OF_RANGE);
}

// Null for a guild that can't be found any more. enter leaves such owners out, while listSigned
// and listPairings pass the null on in its place.
Value named(const Visit& visit, const Value& guildId) {
    const std::optional<Guild> guild = visit.guilds.find(guildId.toText());
    return guild ? Value::object({{"unionsName", guild->name()}, {"lv", guild->level()}}) : Value();
}

Value standing(const Visit& visit) {
    const std::string city = visit.war.citySignedBy(visit.guild);
    const bool isFighting = visit.war.phase() == Phase::Fighting && visit.hasBattleAhead();
    return done({{"signgeCity", city.empty() ? kNoCity : Value(city).toInt()},
                 {"isInCityBattle", isFighting ? 1 : 0}});
}

Value enter(Visit& visit) {
    Value owners = Value::object();
    for (const auto& [id, city] : visit.war.cities().entries()) {
        if (const Value owner = named(visit, city["owner"]); !owner.isNull())
            owners.set(id, owner);
    }
    Value reply = standing(visit);
    reply.set("cityStatus", owners);
    // A deep copy, so that the reply shares nothing with the rules of the war.
    reply.set("canJoinCity", visit.war.rules()["open"].deepCopy());
    if (const std::string own = visit.war.cityOwnedBy(visit.guild); !own.empty()) {
        const bool isDue = canClaim(visit.war, visit.guild, visit.player, visit.call);
        Value city =
            Value::object({{"id", own}, {"nextReward", incomeOf(visit, own)}, {"canget", isDue ? 1 : 0}});
        // nextReward goes out for any owned city, but reward only while the player can still claim
        // today.
        if (isDue)
            city.set("reward", incomeOf(visit, own));
        reply.set("mycity", city);
    }
    return reply;
}

Value claim(Visit& visit) {
    const std::string own = visit.war.cityOwnedBy(visit.guild);
    if (own.empty() || own != visit.cityId())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    if (!visit.war.need(own)["veterans"].has(visit.player.id()))
        throw Refusal(Codes::ERR_NOT_JOIN_FIGHT);
    // Used up before anything is given, so a second claim on the same day ends here without goods.
    claimsOf(visit.player, visit.call).useOnce();
    return done({{"reward", give(visit.call.world, visit.player, incomeOf(visit, own))}});
}

Value look(Visit& visit) {
    const CityWar& war = visit.war;
    const Value city = war.need(visit.cityId());
    // The city counts as on during the entry and for as long as any fighting time is left, even if
    // the phase is another one.
    const bool isOn = war.phase() == Phase::Entry || war.secondsOfFighting() > 0;
    const Value schedule = war.schedule();
    Value reply = standing(visit);
    reply.set("cityCfg", Value::list({city["signed"].size(), war.rules()["mostGuilds"]}));
    // The client gets the bare number of the phase, and of the action below, so reordering either
    // enum changes what it reads.
    reply.set("cdtype", static_cast<int>(war.phase()));
    reply.set("cdtime", war.secondsOfPhase());
    reply.set("acttype", static_cast<int>(isOn ? Enter : city["records"].isEmpty() ? NoRecords : Records));
    reply.set("sign", schedule["sign"]);
    reply.set("join", schedule["join"]);
    return reply;
}

Value sign(Visit& visit) {
    visit.guild.needOffice(visit.player.id(), kViceLeader);
    visit.war.sign(visit.guild, visit.cityId());
    return done();
}

Value listSigned(Visit& visit) {
    const Value city = visit.war.need(visit.cityId());
    Value rows = Value::list();
    for (const Value& guild : city["signed"].items())
        rows.append(named(visit, guild));
    return done({{"data", rows}});
}

Value listRecords(Visit& visit) {
    const Value city = visit.war.need(visit.cityId());
    Value rows = Value::list();
    for (const Value& battle : city["records"].items()) {
        // Takes the name stored with the battle instead of looking the guild up, so old records
        // don't depend on the guild still being there. A side without a name becomes null.
        auto side = [&](const std::string& key) {
            const Value& name = battle[key + "Name"];
            return name.isTrue() ? Value::object({{"unionsId", battle[key]}, {"unionsName", name}}) : Value();
        };
        rows.append(Value::list({side("top"), side("bottom"), battle["recid"], battle["winner"]}));
    }
    return done({{"data", rows}});
}

// Between two rounds, those who are still in the war can come back to it.
Value listPairings(Visit& visit) {
    const Value city = visit.war.need(visit.cityId());
    const bool takesPart = visit.hasBattleAhead() && visit.war.citySignedBy(visit.guild) == visit.cityId();
    Value rows = Value::list();
    for (const Value& battle : city["battles"].items()) {
        // Lists only battles still to be fought. Here "0" is the bottom side and "1" the top one,
        // the other way round than in listRecords.
        if (!battle.has("recid")) {
            rows.append(Value::object({{"0", named(visit, battle["bottom"])},
                                       {"1", named(visit, battle["top"])},
                                       {"id", visit.cityId()}}));
        }
    }
    // An end of 0 keeps those who take part from being told to wait for the end of the fighting.
    return done({{"end", takesPart ? 0 : visit.war.secondsOfFighting()}, {"data", rows}});
}

// The first battle that the player has not watched; null once the war is over for them.
Value nextBattle(const Visit& visit) {
    const std::vector<Value> battles = visit.war.battlesOf(visit.guild);
    const Value watched = visit.war.entrants()[visit.player.id()];
    // The entry is both the number of battles done with and the index of the next: with three
    // battles, 2 gives the last one and 3 gives null. A player who never joined has no entry and
    // gets null too.
    return !watched.isNull() && watched.toInt() < std::ssize(battles) ? battles[watched.toInt()] : Value();
}

Value waitingRoom(Visit& visit) {
    const Value battle = nextBattle(visit);
    // Without a next battle the reply has a start of 0 and no info.
    if (battle.isNull())
        return done({{"start", 0}});
    return done({{"info", Value::object({{"top", visit.war.armyOf(battle["top"]).toValue()},
                                         {"bottom", visit.war.armyOf(battle["bottom"]).toValue()}})},
                 {"start", visit.war.secondsUntil(battle["round"].toInt())}});
}

Value lookIntoRoom(Visit& visit) {
    const std::string city = visit.war.citySignedBy(visit.guild);
    // Only a guild signed for another city is refused; one that has signed for none may look.
    if (!city.empty() && city != visit.cityId())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    return waitingRoom(visit);
}

Value join(Visit& visit) {
    CityWar& war = visit.war;
    // Compares phases by their order. Joining stays possible after the entry phase, as long as the
    // guild's last battle has not been fought.
    if (war.phase() < Phase::Entry || !visit.hasBattleAhead() ||
        war.citySignedBy(visit.guild) != visit.cityId())
        throw Refusal(Codes::ERR_NOT_IN_JOIN_TIME);
    // Points at the guild's last battle, so a late player skips the earlier ones: with three
    // battles the entry is 2. hasBattleAhead has made sure that there is at least one, so the
    // subtraction can't go below zero.
    war.entrants().set(visit.player.id(), war.battlesOf(visit.guild).size() - 1);
    // Counted after the player was added, so joining again doesn't count twice. With a limit of
    // 10, the eleventh member makes 11 and is refused, and the refusal has to undo the entry.
    // Players who have left the guild take up no place.
    const auto entered = std::ranges::count_if(visit.guild.memberIds(),
                                               [&](const std::string& id) { return war.entrants().has(id); });
    if (entered > war.rules()["mostFighters"].toInt())
        throw Refusal(Codes::ERR_CITY_SIGN_FULL);
    return waitingRoom(visit);
}

Value watch(Visit& visit) {
    const Value battle = nextBattle(visit);
    Value entrants = visit.war.entrants();
    // A battle that has not been fought yet doesn't move the entry on, so the client can ask for
    // it again.
    if (battle.has("recid"))
        entrants.set(visit.player.id(), entrants[visit.player.id()].toInt() + 1);
    // Asks again after the step: once the only battle has been watched, the entry goes from 0 to
    // 1, nothing is left and end is 0. The recid below still comes from the battle found before
    // the step.
    Value reply = done({{"end", nextBattle(visit).isNull() ? 0 : 1}});
    if (battle.has("recid"))
        reply.set("recid", battle["recid"]);
    return reply;
}

// Fights all battles that are due before any command: if a command fought them, its refusal would undo them.
void catchUp(Player& player, Call& call) {
    if (!CityWar::exists(call.world, call.server))
        return;
    const Guilds guilds(call);
    const std::optional<Guild> guild = guilds.of(player.id());
    if (!guild)
        return;
    // canClaim has to stay first. It is the only step here that touches the war, so with the tests
    // swapped a player who was told today would leave the war as it was.
    if (!canClaim(CityWar(guilds), *guild, player, call) || player.told()["income"] == call.world.today())
        return;
    player.told().set("income", call.world.today());
    call.push("UNIONS_REWARD", Value::object({{"reward", 1}}));
}

using Answer = Value (*)(Visit&);
constexpr std::pair<std::string_view, Answer> kOfTheWar[] = {{"CITY_ENTER", enter},
                                                             {"CITY_GET_CUR_FIGHT", watch}};
constexpr std::pair<std::string_view, Answer> kOfACity[] = {
    {"CITY_GET_CITY_DAILY_REWARD", claim},
    {"CITY_LOOK_ONE_CITY", look},
    {"CITY_SIGN", sign},
    {"CITY_SIGNLIST", listSigned},
    {"CITY_JOIN", join},
    {"CITY_JOINLIST", lookIntoRoom},
    {"CITY_GETRECORD", listRecords},
    {"CITY_FIGHTVS", listPairings},
};

Commands::Handler visitFor(Answer answer) {
    // The Visit lives for one call only, so handlers can't carry anything over to the next one.
    return [answer](Player& player, Call& call) {
        Visit visit(player, call);
        return answer(visit);
    };
}

} // namespace

void addGuildCities(Commands& commands) {
    commands.beforeBatch(catchUp);
    for (const auto& [name, answer] : kOfTheWar)
        commands.add(name, visitFor(answer));
    for (const auto& [name, answer] : kOfACity)
        commands.add(name, visitFor(answer), {param::text});
}

} // namespace server
