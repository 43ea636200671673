/*
 * Runs three event games: a daily wheel without a price, a wheel that also earns points for a
 * shop, and a machine whose rounds are played in order. A handler first builds a Game, which
 * refuses when the event is not running, then takes the price or the day's spin, draws, and gives
 * the prize. Prizes of the games are also noted in the player's "draws", moved on by one step at
 * each batch, so that a login can show what the client may have missed. The machine's wins are
 * shared by the players of a server.
 */
#include "server/Chance.h"
#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"
#include "server/People.h"
#include "server/gifts/Contents.h"
#include "server/gifts/Season.h"

namespace server {

using namespace gifts;

namespace {

// These keys pick the rules, the season and the daily count of a game, and the GS_ENTER handler
// that opens it.
constexpr std::string_view kWelfare = "100003";
constexpr std::string_view kIntegral = "200006";
constexpr std::string_view kMachine = "200007";
// The one number of spins accepted besides a single spin.
constexpr int kManySpins = 10;
constexpr int kMostAtOnce = 99;
// Length of the machine's list of winners, both as stored and as shown.
constexpr std::size_t kWinnersShown = 8;
constexpr int kRewardAlert = 1;

// One game of content/rules/draws.json, while its event runs.
struct Game {
    // The check comes last, once the season is built, and throws. No handler can therefore hold a
    // Game whose event is not running, not even one that just shows it.
    Game(Player& player, Call& call, std::string_view key)
        : rules(call.world.sharedRules("draws")[key]),
          season(call.world, player, key),
          spins(call.world, player, "draws." + std::string(key)) {
        season.needRunning();
    }

    Value rules;
    Season season;
    Daily spins; // Those without a price.
};

// Notes a prize until the next batch of this session shows that the client knows of it.
const Value& noted(Player& player, const Value& goods) {
    // Prizes of the same batch add up in one heap. The argument is returned by reference so that
    // the call can be wrapped in that of give; the result is valid just as long as the argument,
    // so use it within the same expression.
    Value draws = player.data("draws");
    Value told = draws["told"].isObject() ? draws["told"] : Value::object();
    addGoods(told, goods);
    draws.set("told", told);
    return goods;
}

// A prize noted in one batch sits in "toldLast" during the next and is gone in the one after. The
// copy is made even when nothing was told, which is what clears older prizes.
void beginBatch(Player& player, Call&) {
    Value draws = player.data("draws");
    draws.set("toldLast", Value(draws["told"]));
    draws.remove("told");
}

// Reads "toldLast" and not "told", so it counts on beginBatch having run for the batch of the
// login. The goods were given when they were drawn; this just shows them.
void showUnheardPrizes(Player& player, Call& call) {
    if (const Value prizes = player.data("draws")["toldLast"]; prizes.isObject())
        call.push("NO_ALERT", Value::list({kRewardAlert, prizes}));
}

Value slotsOf(const World& world, const Game& wheel) {
    Value slots = Value::list();
    for (const Value& slot : wheel.rules["slots"].items()) {
        // A slot is shown by the first thing among its goods. Ids count from 1, while "sort" in
        // the replies to spins is an index from 0.
        const Value thing = contentsOf(world, slot["goods"])[0];
        slots.append(Value::object({{"id", slots.size() + 1},
                                    {"icon", thing["icon"]},
                                    {"parmas", thing["num"].toText() + "|" + thing["desc"].toText()}}));
    }
    return slots;
}

Value showWelfare(Player& player, Call& call) {
    const Game wheel(player, call, kWelfare);
    return done({{"laveTime", wheel.season.secondsLeft()},
                 {"laveNums", wheel.spins.left(wheel.rules["spinsADay"].toInt())},
                 {"reward", slotsOf(call.world, wheel)}});
}

Value spinWelfare(Player& player, Call& call) {
    Game wheel(player, call, kWelfare);
    if (call.world.levelOf(player) < wheel.rules["level"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_LEVEL);
    // Takes one of the day's spins or refuses when none is left. The level is tested before, so a
    // player below it loses no spin.
    wheel.spins.use(wheel.rules["spinsADay"].toInt(), Codes::ERR_NO_LEFTTIMES);
    // The index both tells the client where the wheel stops and picks the goods, so the two cannot
    // differ.
    const int slot = drawIndex(call.world.random, wheel.rules["slots"]);
    return done({{"sort", slot},
                 {"laveNums", wheel.spins.left(wheel.rules["spinsADay"].toInt())},
                 {"reward", give(call.world, player, noted(player, wheel.rules["slots"][slot]["goods"]))}});
}

// Points outlast the season in which they were earned.
std::int64_t addPoints(Player& player, std::int64_t more) {
    // A negative number spends points. The balance is stored after the test, so it cannot fall
    // below zero: 50 points and a price of 80 are refused with the 50 untouched.
    const std::int64_t points = player.data("draws")["points"].toInt64() + more;
    if (points < 0)
        throw Refusal(Codes::ERR_INTEGRAL_NOT_ENOUGH);
    player.data("draws").set("points", points);
    return points;
}

Value showIntegral(Player& player, Call& call) {
    const Game wheel(player, call, kIntegral);
    return done({{"laveTime", wheel.season.secondsLeft()},
                 {"frees", wheel.spins.left(wheel.rules["freeADay"].toInt())},
                 {"point", player.data("draws")["points"].toInt64()},
                 {"addPoint", wheel.rules["points"]},
                 {"price", wheel.rules["price"]},
                 {"reward", slotsOf(call.world, wheel)}});
}

Value spinIntegral(Player& player, Call& call) {
    Game wheel(player, call, kIntegral);
    const int times = call.params[0].toInt();
    const int free = wheel.rules["freeADay"].toInt();
    if (times != 1 && times != kManySpins)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // The free spins serve single spins alone. Ten at once cost ten times the price, even with a
    // free spin left.
    if (times == 1 && wheel.spins.left(free) > 0)
        wheel.spins.add();
    else
        pay(player, "goldpoint", wheel.rules["price"]["user"]["goldpoint"].toInt64() * times);
    // Free spins earn points as well.
    addPoints(player, wheel.rules["points"].toInt64() * times);
    Value slots = Value::list();
    Value prizes = Value::list();
    // Each spin is drawn and given by itself, which keeps the slots and the prizes in step: entry
    // 3 of one list belongs to entry 3 of the other.
    for (int spin = 0; spin < times; ++spin) {
        const int slot = drawIndex(call.world.random, wheel.rules["slots"]);
        slots.append(slot);
        prizes.append(give(call.world, player, noted(player, wheel.rules["slots"][slot]["goods"])));
    }
    return done({{"sort", slots}, {"reward", prizes}, {"frees", wheel.spins.left(free)}});
}

// A negative limit means no limit and is passed on as it is. A limit of 5 with 3 bought leaves 2.
int purchasesLeft(const Value& bought, const Value& row) {
    const int limit = row["limits"].toInt();
    return limit < 0 ? limit : limit - bought[row["id"].toText()].toInt();
}

Value showShop(Player& player, Call& call) {
    const Value bought = Game(player, call, kIntegral).season.state();
    const Value rows = call.world.tables["gift"]["SHOP"];
    Value left = Value::object();
    for (const auto& [id, row] : rows.entries())
        left.set(id, purchasesLeft(bought, row));
    return done({{"ret", left}});
}

Value buyForPoints(Player& player, Call& call) {
    // What was bought is kept in the state of the season, unlike the points. The set below must
    // reach that state, as nothing is stored back.
    Value bought = Game(player, call, kIntegral).season.state();
    const std::string id = call.params[0].toText();
    const Value row = call.world.tables["gift"]["SHOP"][id];
    const int count = call.params[1].toInt();
    // A count below 1 has to be refused here: a negative one would turn the price into a gain in
    // addPoints.
    if (row.isNull() || count < 1 || count > kMostAtOnce)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    if (row["limits"].toInt() >= 0 && count > purchasesLeft(bought, row))
        throw Refusal(Codes::ERR_BEYOND_CURBUY_NUMS);
    // Refuses when the points do not suffice, so it must run before the purchase is counted.
    const std::int64_t points = addPoints(player, -row["point"].toInt64() * count);
    bought.set(id, bought[id].toInt() + count);
    return done(
        {{"point", points},
         {"laveNums", purchasesLeft(bought, row)},
         {"reward", give(call.world, player, goodsOf(row["type"].text(), row["parmas"].text(), count))}});
}

// Draws a range first and then a whole number within it, both ends included: 10 to 19 gives 10
// plus a share of 10 numbers. The added 1 is what lets "most" come up.
int winOf(engine::Random& random, const Value& round) {
    const Value range = draw(random, round["wins"]);
    const int least = range["least"].toInt();
    return least + static_cast<int>(random.real() * (range["most"].toInt() - least + 1));
}

// The latest wins of players with an account; wins made up for the crowd fill the rest.
Value winnersOf(Call& call, const Value& rounds) {
    const Value latest = call.world.shared(call.server, "draws")["winners"];
    // A copy, so that the made-up wins below never enter the list shared by the server.
    Value winners = latest.isList() ? latest.copy() : Value::list();
    const std::vector<Person>& crowd = crowdOf(call.world, call.server);
    // Seeded by the day, so the made-up part does not change with every look while the crowd and
    // the real wins stay the same.
    engine::Random luck(seedOf("machine", call.world.today()));
    // With 3 real wins, 5 are made up. An empty crowd leaves the list short instead of looping
    // forever.
    while (winners.size() < kWinnersShown && !crowd.empty()) {
        const Person& winner = crowd[static_cast<std::size_t>(luck.real() * crowd.size())];
        winners.append(Value::object({{winner.name, winOf(luck, draw(luck, rounds))}}));
    }
    return winners;
}

Value showMachine(Player& player, Call& call) {
    const Game machine(player, call, kMachine);
    // Rounds are numbered from "1" for the client, which matches "round" in the reply: the pulls
    // made plus 1.
    Value prices = Value::object();
    for (const Value& round : machine.rules["rounds"].items())
        prices.set(std::to_string(prices.size() + 1), Value::object({{"needPoint", round["price"]}}));
    return done({{"info", prices},
                 {"round", machine.season.state()["pulls"].toInt() + 1},
                 {"laveTime", machine.season.secondsLeft()},
                 {"range", winnersOf(call, machine.rules["rounds"])}});
}

Value pullLever(Player& player, Call& call) {
    const Game machine(player, call, kMachine);
    Value state = machine.season.state();
    // The number of pulls made so far is the index of the next round. Past the last round the row
    // is null, so each round can be played once in a season.
    const Value round = machine.rules["rounds"][state["pulls"].toInt()];
    if (round.isNull())
        throw Refusal(Codes::ERR_NO_LEFTTIMES);
    pay(player, "goldpoint", round["price"].toInt());
    state.set("pulls", state["pulls"].toInt() + 1);
    const int win = winOf(call.world.random, round);
    Value shared = call.world.shared(call.server, "draws");
    // The new win goes first and earlier ones follow up to the limit, so the oldest drops off once
    // 8 are stored.
    Value winners = Value::list({Value::object({{player.name(), win}})});
    for (const Value& earlier : shared["winners"].items()) {
        if (winners.size() < kWinnersShown)
            winners.append(earlier);
    }
    shared.set("winners", winners);
    const Value prize = goodsOf("user", "goldpoint", win);
    return done({{"reward", giveKnown(call.world, player, noted(player, prize))}}); // Clients only show it.
}

} // namespace

void addDraws(Commands& commands) {
    using namespace param;
    commands.beforeBatch(beginBatch);
    commands.atLogin(showUnheardPrizes);
    // One command opens all three games; its first parameter, the key, chooses the handler.
    commands.add("GS_ENTER", {0, kWelfare}, showWelfare, {text, number, number});
    commands.add("GS_ENTER", {0, kIntegral}, showIntegral, {text, number, number});
    commands.add("GS_ENTER", {0, kMachine}, showMachine, {text, number, number});
    commands.add("GS_BUY_LOTTO", spinWelfare);
    commands.add("GS_BUY_SHIFT_WHEET", spinIntegral, {count});
    commands.add("GS_SHIFT_WHEET_SHOP_INIT", showShop);
    commands.add("GS_BUY_SHOP", buyForPoints, {text, count});
    commands.add("LABA_INIT", showMachine);
    commands.add("LABA_START", pullLever);
}

} // namespace server
