/*
 * Runs the card draws, the daily-priced event and the equipment draws, and tells clients their
 * prices and clocks. Whatever the kind, a request ends in drawFrom, which picks from a pool of the
 * rules, reports the deed and gives the goods; payment, limits and free-draw clocks are settled
 * before that. Prices go to clients undiscounted with the discount beside them, while the server
 * charges the discounted amount.
 */
#include <algorithm>

#include "server/Chance.h"
#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Days.h"
#include "server/Goods.h"

namespace server {

namespace {

constexpr int kForDiamonds = 1; // Kinds of card draws.
constexpr int kOfEvent = 3;
constexpr int kEquipmentPage = 2;
constexpr int kFree = 0; // How many.
constexpr int kOne = 1;
constexpr int kTen = 2;

// A pool of rules/summon.json. Its chances are rows {"weight", "color", "kind", "ids"}.
Value poolOf(World& world, const std::string& name) {
    return world.rules("summon")[name];
}

std::int64_t discounted(std::int64_t price, const Value& discount) {
    constexpr double kHair = 1e-6; // Rounds as the client does: 100 * 0.29 gives 29.
    return static_cast<std::int64_t>(static_cast<double>(price) * discount.toReal() + kHair);
}

// Refuses any count but one or ten, so callers need not check it again. Ten draws have a price of
// their own in the pool, which need not be ten times that of one.
void payFor(Player& player, const Value& pool, int count, const Value& discount) {
    if (count != kOne && count != kTen)
        throw Refusal(Codes::ERR_SUMMON_PARAMS);
    pay(player, "paygold", discounted(pool[count == kTen ? "ten" : "one"].toInt64(), discount));
}

// A fragment keeps no promise, whatever its colour.
bool keepsPromise(const Value& row, int color) {
    return color == 0 || (row["kind"] != "equip_frag" && row["color"].toInt() >= color);
}

// When no earlier draw has reached the promised colour, the last one does.
Value drawFrom(Player& player, Call& call, const Value& pool, int draws, int promisedColor = 0) {
    Value goods = Value::object();
    Value cards = Value::list();
    for (int left = draws; left > 0; --left) {
        Value rows = Value::list();
        for (const Value& row : pool["chances"].items()) {
            // All draws but the last choose from every row. The last one chooses only from rows
            // that keep the promise, so a pool that promises a colour must have at least one such
            // row. With no promise, colour 0 lets every row through.
            if (left > 1 || keepsPromise(row, promisedColor))
                rows.append(row);
        }
        // Two draws: first a row of the chances, then one of that row's ids.
        const Value row = draw(call.world.random, rows);
        const std::string id = draw(call.world.random, row["ids"]).toText();
        // A promise that is kept early is dropped. If 4 is promised and the third of ten draws has
        // colour 4 or better, the tenth is as free as the rest.
        if (keepsPromise(row, promisedColor))
            promisedColor = 0;
        addGoods(goods, goodsOf(row["kind"].text(), id, 1));
        // The deed counts all draws but lists only the ids of items, not those of fragments or
        // other kinds.
        if (row["kind"] == "item")
            cards.append(id);
    }
    call.did(Deeds::kSummoned, draws, Value::object({{"cards", cards}}));
    return give(call.world, player, goods);
}

Value drawCards(Player& player, Call& call) {
    const Value pool = poolOf(call.world, "cards");
    const int count = call.params[1].toInt();
    payFor(player, pool, count, pool["discount"]);
    if (count == kOne)
        return done({{"f", drawFrom(player, call, pool, 1)}});
    Value state = player.data("summon");
    // The first ten ever has its own promise, so the flag must be read before it is set. Single
    // draws leave it alone.
    const int promised = pool[state["hadTen"].isTrue() ? "bestOfTen" : "bestOfFirstTen"].toInt();
    state.set("hadTen", true);
    return done({{"f", drawFrom(player, call, pool, 10, promised)}});
}

// The summoning event is closed on one day a week, and every draw raises the price of the day's next one.
struct Event {
    // Adding 7 keeps the remainder from going negative: with a resting weekday of 3, weekday 5
    // gives (3 - 5 + 7) % 7 = 5 days to go. On the resting day itself the result is 0, and max
    // makes the clock run to the next midnight, when the event opens again.
    Event(World& world, Player& player)
        : pool(poolOf(world, "event")),
          drawsToday(world, player, "summon.event"),
          daysToRest((pool["restingWeekday"].toInt() - weekdayOf(world.now()) + 7) % 7),
          secondsLeft(startOfDay(dayOf(world.now()) + std::max(daysToRest, 1)) - world.now()) {}

    bool isOpen() const { return daysToRest > 0; }
    // With a first price of 100 and 20 dearer each time, the third draw of the day finds a count
    // of 2 and costs 140; a discount of 0.5 makes that 70.
    std::int64_t basePrice() const {
        return pool["one"].toInt64() + pool["dearerBy"].toInt64() * drawsToday.count();
    }
    std::int64_t price() const { return discounted(basePrice(), pool["discount"]); }

    // secondsLeft is worked out from daysToRest, and that from the pool, so the order of these
    // fields matters.
    Value pool;
    Daily drawsToday;
    int daysToRest;
    std::int64_t secondsLeft; // Until it closes, or opens again.
};

Value describeEvent(Player& player, Call& call) {
    const Event event(call.world, player);
    return done({{"info", Value::object({{"status", event.isOpen() ? 1 : 0},
                                         {"price", event.basePrice()},
                                         {"discount", event.pool["discount"]},
                                         {"laveTime", event.secondsLeft},
                                         {"image", event.pool["image"]}})}});
}

Value drawOfEvent(Player& player, Call& call) {
    Event event(call.world, player);
    if (call.params[1].toInt() != kOne)
        throw Refusal(Codes::ERR_SUMMON_PARAMS);
    if (!event.isOpen())
        throw Refusal(Codes::ERR_NO_IN_ACT_TIME);
    // Taken before the draw is counted, as counting it raises the price. The reply below asks
    // again, and so names the price of the next draw.
    const std::int64_t price = event.price();
    event.drawsToday.use(event.pool["mostADay"].toInt64(), Codes::ERR_SUMMON_TIMES);
    pay(player, "paygold", price);
    return done({{"f", drawFrom(player, call, event.pool, 1)}, {"price", event.price()}});
}

Value summon(Player& player, Call& call) {
    const int kind = call.params[0].toInt();
    if (kind != kForDiamonds && kind != kOfEvent)
        throw Refusal(Codes::ERR_SUMMON_PARAMS);
    needRoomInBag(call.world, player);
    return kind == kOfEvent ? drawOfEvent(player, call) : drawCards(player, call);
}

// Calls to the event, on every day of it, only players who can pay for a draw.
void announceEvent(Player& player, Call& call) {
    if (player.told()["summoning"] == call.world.today())
        return;
    // Marked before the conditions are checked: whoever can't pay at this moment is not looked at
    // again on the same day while the mark stands.
    player.told().set("summoning", call.world.today());
    const Event event(call.world, player);
    const bool canPay = player.amount("point") + player.amount("goldpoint") >= event.price();
    if (event.isOpen() && event.drawsToday.count() == 0 && canPay)
        call.push("NO_SUMMON", Value::object({{"act", 1}}));
}

std::int64_t secondsToFreeDraw(Player& player, const World& world, const std::string& pool) {
    // What is stored is the moment of the next free draw, not of the last one. If it was set to
    // 1600, 400 seconds are left at 1200, and from 1600 on the answer stays 0.
    return std::max<std::int64_t>(0, player.data("summon")[pool].toInt64() - world.steadyNow());
}

Value withFreeDraws(Value reply, Player& player, const World& world) {
    reply.set("commonTime", secondsToFreeDraw(player, world, "equipment1"));
    reply.set("rareTime", secondsToFreeDraw(player, world, "equipment2"));
    return reply;
}

Value drawEquipment(Player& player, Call& call) {
    // The number becomes part of the pool's name, so one for which the rules have no pool is
    // refused below.
    const std::string name = "equipment" + std::to_string(call.params[0].toInt());
    const Value pool = poolOf(call.world, name);
    const int count = call.params[1].toInt();
    if (!pool.isObject())
        throw Refusal(Codes::ERR_SUMMON_PARAMS);
    if (count != kFree) {
        payFor(player, pool, count, poolOf(call.world, "equipmentDiscount"));
    } else if (secondsToFreeDraw(player, call.world, name) > 0) {
        // Not thrown: the client sets its clocks by this refusal.
        return withFreeDraws(Value::object({{"r", Codes::ERR_SUMMON_NOT_CD}}), player, call.world);
    } else {
        // The free draw starts its clock again here; paid draws don't touch it.
        player.data("summon").set(name, call.world.steadyNow() + pool["freeAfter"].toInt64());
    }
    // A free draw has the count 0 and so falls to the single draw. Only ten draws carry a promise.
    const Value reward = count == kTen ? drawFrom(player, call, pool, 10, pool["bestOfTen"].toInt())
                                       : drawFrom(player, call, pool, 1);
    return withFreeDraws(done({{"reward", reward}}), player, call.world);
}

Value pricesOf(const Value& pool) {
    return Value::object({{"one", goodsOf("user", "paygold", pool["one"].toInt64())},
                          {"ten", goodsOf("user", "paygold", pool["ten"].toInt64())}});
}

Value enter(Player& player, Call& call) {
    const Value rules = call.world.rules("summon");
    const Value cards =
        Value::object({{"discount", rules["cards"]["discount"]}, {"1", pricesOf(rules["cards"])}});
    const Value equipment = Value::object({{"discount", rules["equipmentDiscount"]},
                                           {"1", pricesOf(rules["equipment1"])},
                                           {"2", pricesOf(rules["equipment2"])}});
    return withFreeDraws(
        done({{"f", Value::list({kEquipmentPage})}, {"summonConfig", cards}, {"squipConfig", equipment}}),
        player, call.world);
}

} // namespace

void addSummoning(Commands& commands) {
    using namespace param;
    commands.beforeBatch(announceEvent);
    commands.add("S_ENTERSUMMON", enter);
    commands.add("S_SUMMON", summon, {number, number});
    commands.add("S_EQUIP", drawEquipment, {number, number});
    commands.add("S_ACT_SUMMON_INIT", describeEvent);
}

} // namespace server
