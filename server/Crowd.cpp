/*
 * Makes up the other players of a game from rules and a seed, so that the same rules and days give
 * the same crowd. Crowd::after takes the names, builds a player from each, lets chooseCaptains
 * compare them all and then wraps them as Person. A player's nature and taste in cards come from
 * the name and seed alone, while the days move level, titles and coins. The order of the random
 * draws is part of the result: one more draw in between changes everybody.
 */
#include "server/Crowd.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>

#include "engine/base/Digest.h"
#include "server/Become.h"
#include "server/Chance.h"
#include "server/battle/Lineups.h"

namespace server {

namespace {

// In the order in which they are filled: the first card goes to slot 0, the second to slot 2.
constexpr int kTeamSlots[] = {0, 2, 4, 3, 5}; // Nobody can stand in slot 1.
constexpr int kMostStars = 5;
constexpr int kLastStage = 9;
constexpr int kFewestColours = 3;

// What never changes about one player of the crowd.
struct Nature {
    // The members take their draws in the order of their declaration, so moving one changes the
    // whole crowd. With levels from 10 to 50, a draw of 0.25 becomes 0.125 and gives a first level
    // of 15.
    Nature(const Value& rules, engine::Random& random)
        : firstLevel(rules["levels"][0].toReal() +
                     (rules["levels"][1].toReal() - rules["levels"][0].toReal()) *
                         std::pow(random.real(), 1.5)),
          zeal(random.real()),
          wealth(std::pow(random.real(), 3)) {}

    double firstLevel; // Low ones are more common.
    double zeal;       // This and the next: 0 to 1.
    double wealth;
};

// Players of the crowd level up quickly at first, then ever more slowly.
int levelAfter(const Value& rules, const Nature& nature, int days) {
    // With a first level of 10, a pace of 4 and a zeal of 0.5, this is 20 after 25 days and 30
    // after 100.
    const double level = nature.firstLevel + rules["pace"].toReal() * nature.zeal * std::sqrt(days);
    return std::min(static_cast<int>(level), rules["highestLevel"].toInt());
}

// The cards that such a player would like to field, the most wanted first.
std::vector<std::string> favourites(const World& world, const Value& rules, const Nature& nature,
                                    engine::Random& random) {
    // Uses the first level, not the present one, so the wanted cards stay the same as days pass. A
    // first level of 30 at 20 levels a colour and a wealth of 0.6 give 3 + 2 = 5.
    const int bestColour =
        kFewestColours +
        static_cast<int>(nature.firstLevel / rules["levelsAColour"].toReal() + nature.wealth);
    const Value rows = world.tables["ci"];
    std::vector<std::string> cards;
    for (const auto& [source, row] : rows.entries()) {
        // Lets through the best colour and the two below it: for 5, the colours 3 to 5.
        const int below = bestColour - row["color"].toInt();
        if (source.starts_with("13") && below >= 0 && below < kFewestColours)
            cards.push_back(source);
    }
    random.shuffle(cards);
    return cards;
}

void raiseTeam(World& world, const Value& rules, const Nature& nature, Player& player,
               const std::vector<std::string>& cards) {
    // From 0.8 to 1.2 times the level, which must already be set on the player.
    const double effort = world.levelOf(player) * (0.8 + 0.25 * nature.zeal + 0.15 * nature.wealth);
    const int star = std::min(static_cast<int>(effort / rules["levelsAStar"].toReal()), kMostStars);
    const int stage = std::min(static_cast<int>(effort / rules["levelsAStage"].toReal()), kLastStage);
    const Value growth =
        Value::object({{"level", static_cast<int>(effort)}, {"star", star}, {"stage", stage}});
    Value team = Value::list();
    Value grown = Value::object();
    int leadership = world.leadershipOf(player);
    for (const std::string& source : cards) {
        const int cost = world.tables["ci"][source]["starleader"][star].toInt();
        // A card that costs too much is skipped, and a cheaper one may still follow: with a
        // leadership of 10 and costs of 6, 5 and 4, the first and third are fielded.
        if (cost > leadership || grown.size() == std::size(kTeamSlots))
            continue;
        leadership -= cost;
        // grown.size() is the number of the next free place, so the slot is set before the card is
        // added to grown.
        team.set(kTeamSlots[grown.size()], source);
        grown.set(source, growth);
    }
    become(world, player, Value::object({{"cards", grown}, {"team", team}}));
}

Player makePlayer(World& world, const Value& rules, const std::string& name, int days) {
    // The days are left out of this seed, so that the player stays the same person from day to
    // day.
    engine::Random random(seedOf(name, rules["seed"].toInt64()));
    const Nature nature(rules, random);
    const int level = levelAfter(rules, nature, days);
    const double grown = double(level) / rules["highestLevel"].toInt();
    const Value titles = world.tables["ti"];
    // At most nine tenths of the way up the list. With 21 titles, half the highest level and a
    // zeal of 0.5, it is 20 * 0.5 * 0.6 = 6.
    const int title = static_cast<int>(double(titles.size() - 1) * grown * (0.3 + 0.6 * nature.zeal));
    const int vip =
        static_cast<int>(double(world.tables["uv"]["VIP_MAIN"].size()) * nature.wealth * std::sqrt(grown));
    // A generator of its own, so the daily luck doesn't disturb the draws of the other one.
    const double luck = engine::Random(seedOf(name, days)).real(); // Coins go up and down.
    const double coins = rules["coins"].toReal() * level * level * (0.2 + nature.wealth + 0.5 * luck);

    Player player(Value::object());
    const Value figures =
        Value::object({{"uid", engine::md5("crowd/" + name)},
                       {"nick", name},
                       {"titlelv", title},
                       {"exploit", titles[title]["needvalue"].toInt() + random.integer(0, 50)},
                       {"gamepoint", static_cast<std::int64_t>(coins)}});
    // The level comes first, because raiseTeam reads it back from the player.
    become(world, player, Value::object({{"level", level}, {"vip", vip}, {"user", figures}}));
    raiseTeam(world, rules, nature, player, favourites(world, rules, nature, random));
    return player;
}

// Neighbours on the lists of the rich shouldn't share a face: each is led by the card of his team that has
// led nobody for the longest. Those that every player starts with step back.
void chooseCaptains(World& world, std::vector<Player>& players) {
    std::vector<Player*> byWealth;
    for (Player& player : players)
        byWealth.push_back(&player);
    // Stable, so that players with equal coins keep their order and the captains come out the same
    // each time.
    std::ranges::stable_sort(byWealth, std::greater{},
                             [](const Player* player) { return player->amount("gamepoint"); });
    // The turn in which a card last led; 0 for one that has not. Starters begin at the number of
    // players, which no turn exceeds.
    std::map<std::string, std::size_t> lastLed;
    const Value starters = world.sharedRules("newplayer")["starters"];
    for (const Value& starter : starters.items())
        lastLed[starter.toText()] = players.size();
    for (std::size_t turn = 1; Player * player : byWealth) {
        std::vector<std::string> team;
        for (const Value& member : player->team()["members"].items()) {
            if (const std::string source = member.toText(); !source.empty())
                team.push_back(source);
        }
        if (team.empty())
            continue;
        const std::string& captain =
            *std::ranges::min_element(team, {}, [&](const std::string& source) { return lastLed[source]; });
        player->team().set("master", captain);
        // The maximum keeps a starter that has led at its late number. If A leads in turn 1 and C
        // in turn 2, a third team of A and C is led by A.
        lastLed[captain] = std::max(lastLed[captain], turn++);
    }
}

} // namespace

Person::Person(World& world, Player given)
    : player(std::move(given)),
      id(player.id()),
      name(player.name()),
      title(player.figure("titlelv").toInt()),
      vip(player.figure("vipLv").toInt()),
      coins(player.amount("gamepoint")),
      exploit(player.amount("exploit")) {
    const battle::Side side = battle::sideOf(world, player);
    captain = side.captain;
    level = side.level;
    power = side.power();
}

const std::vector<Person>& Crowd::after(World& world, int days) {
    // The whole crowd is rebuilt at once, since captains depend on the other players. They are
    // chosen before any Person is made, because a Person copies its captain on construction.
    // m_days is set last: if something throws, the next call tries again.
    if (days != m_days) {
        const Value& rules = world.sharedRules("crowd");
        std::vector<Player> players;
        for (const std::string& name : names(rules))
            players.push_back(makePlayer(world, rules, name, days));
        chooseCaptains(world, players);
        std::vector<Person> people;
        for (const Player& player : players)
            people.emplace_back(world, player).isCrowd = true;
        m_people = std::move(people);
        m_days = days;
    }
    return m_people;
}

std::vector<std::string> Crowd::names(const Value& rules) {
    std::vector<std::string> names;
    for (const Value& first : rules["firstWords"].items()) {
        for (const Value& last : rules["lastWords"].items())
            names.push_back(first.toText() + last.toText());
    }
    // The full list is shuffled before it is cut, so a higher count adds names behind the same
    // earlier ones.
    engine::Random(rules["seed"].toInt64()).shuffle(names);
    names.resize(std::min<std::size_t>(names.size(), rules["count"].toInt()));
    return names;
}

} // namespace server
