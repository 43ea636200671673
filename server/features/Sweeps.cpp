/*
 * Lets players sweep journeys that they have cleared, end a sweep early for a price, and buy more
 * fights. Starting one does all the giving: it uses up a fight and energy, stores when the sweep
 * ends, and hands over the loot. What remains is a clock, which the other commands read through
 * Campaign. Ended sweeps are dropped when a client looks at a journey or logs in, after their
 * remaining time has been read.
 */
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/dungeon/Campaign.h"
#include "server/dungeon/Loot.h"
#include "server/features/Energy.h"

// A sweep pays at once what a run would give, and then keeps the team busy for a while. It is kept as
// {"end", "level", "autoBuy", "autoSell"} among the campaign's sweeps.
namespace server {

namespace {

using dungeon::Campaign;

constexpr std::int64_t kMinute = 60;
constexpr std::string_view kExpCardPrefix = "2100000";

const Value& levelsOf(World& world, const Campaign& campaign, std::string_view copy) {
    return world.sharedRules("sweeps")[campaign.isElite(copy) ? "pro" : "normal"];
}

Value needLevel(const Value& levels, const Value& id) {
    for (const Value& level : levels.items()) {
        if (level["id"] == id)
            return level;
    }
    throw Refusal(Codes::ERR_OUT_OF_RANGE);
}

// `kind` is "1" for an elite journey. The prologue can't be swept, as it is on no chart.
void needCleared(const Campaign& campaign, std::string_view copy, const Value& kind) {
    if (campaign.isElite(copy) != (kind == "1"))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    if (!campaign.isCleared(copy) || copy.starts_with('1'))
        throw Refusal(Codes::ERR_NOT_UNLOCK);
}

Value describe(Player& player, Call& call) {
    Campaign campaign(call.world, player);
    const std::string copy = call.params[0].toText();
    needCleared(campaign, copy, call.params[1]);
    Value reply = done({{"raidsConf", levelsOf(call.world, campaign, copy).deepCopy()}});
    // Both the entry and its remaining time are read before ended sweeps are forgotten below.
    if (const Value last = campaign.sweeps()[copy]; campaign.secondsOfSweep(copy) > 0) {
        reply.set("lastInfo", Value::object({{"laveDate", campaign.secondsOfSweep(copy)},
                                             {"selectId", last["level"]},
                                             {"autoBuy", last["autoBuy"]},
                                             {"autoSell", last["autoSell"]}}));
    }
    campaign.forgetEndedSweeps();
    return reply;
}

// Turns the experience cards into coins, and returns them.
Value sellExpCards(World& world, Value& loot) {
    // The coins go into `loot` itself, and the cards leave it, so that giving the loot later hands
    // over only the coins. The result merely lists what was sold.
    Value sold = Value::object();
    Value cards = loot["item"];
    // The loop goes over a copy, because it removes entries from `cards` on the way.
    const Value drawn = cards.copy();
    for (const auto& [id, number] : drawn.entries()) {
        if (!id.starts_with(kExpCardPrefix))
            continue;
        // The price of one card, taken as many times as there are cards: 3 cards at 50 add 150
        // coins.
        addGoods(loot, goodsOf("user", "gamepoint", world.tables["ci"][id]["sellprice"].toInt()),
                 number.toInt());
        addGoods(sold, goodsOf("item", id, number.toInt()));
        cards.remove(id);
    }
    return sold;
}

Value start(Player& player, Call& call) {
    World& world = call.world;
    Campaign campaign(world, player);
    const std::string copy = call.params[0].toText();
    const bool buysEnergy = call.params[2].toInt() == 1;
    const bool sellsCards = call.params[3].toInt() == 1;
    needCleared(campaign, copy, call.params[4]);
    const Value level = needLevel(levelsOf(world, campaign, copy), call.params[1]);
    // Everything that may refuse the sweep because of the journey, the level or the bag comes
    // before the fight is used up.
    campaign.needFreeToStart(copy);
    needRoomInBag(world, player);
    campaign.useFight(copy);
    // Buys one portion at a time until the level's cost is covered. Each purchase has to raise the
    // energy or throw, or this would not end.
    while (buysEnergy && player.amount("energy") < level["energy"].toInt())
        buyEnergy(player, call);
    pay(player, "energy", level["energy"].toInt());
    // The end is stored in steady time, and the choices along with it, since `describe` shows them
    // again while the sweep runs.
    campaign.sweeps().set(copy, Value::object({{"end", world.steadyNow() + level["date"].toInt()},
                                               {"level", level["id"]},
                                               {"autoBuy", int{buysEnergy}},
                                               {"autoSell", int{sellsCards}}}));
    Value loot = dungeon::Loot(world, copy).ofWholeRun();
    const Value sold = sellsCards ? sellExpCards(world, loot) : Value::object();
    Value reward = give(world, player, loot);
    addGoods(reward, sold); // Clients list the sold cards too, and know that they are gone.
    // A sweep counts as one cleared run, like a fought one.
    call.did(campaign.isElite(copy) ? Deeds::kEliteCleared : Deeds::kJourneyCleared, 1,
             Value::object({{"id", copy}}));
    return done({{"reward", reward}});
}

// A sweep that has just ended by itself costs nothing.
Value endEarly(Player& player, Call& call) {
    Campaign campaign(call.world, player);
    const std::string copy = call.params[0].toText();
    if (!campaign.isCleared(copy))
        throw Refusal(Codes::ERR_NOT_UNLOCK);
    // Rounds up to whole minutes: 61 seconds give (61 + 59) / 60 = 2, and 0 seconds give 0. The
    // level is looked up only while time is left, as an ended sweep may have no entry any more.
    if (const std::int64_t minutes = (campaign.secondsOfSweep(copy) + kMinute - 1) / kMinute; minutes > 0) {
        const Value level = needLevel(levelsOf(call.world, campaign, copy), campaign.sweeps()[copy]["level"]);
        pay(player, "paygold", minutes * level["price"].toInt());
    }
    campaign.sweeps().remove(copy);
    return done();
}

Value buyFights(Player& player, Call& call) {
    Campaign campaign(call.world, player);
    const std::string copy = call.params[1].toText();
    if (call.params[0].toInt() != 1 || !call.world.tables["ba"]["B"].has(copy))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    if (campaign.fightsLeft(copy) > 0) // The day has turned since the client looked: there is nothing to pay.
        return done();
    // Prices go by how many resets were bought before: after two, the row "3" applies. Buying ends
    // where the price table does or at the limit of the player's VIP row, whichever comes first.
    const int ordinal = campaign.resetsBought(copy) + 1;
    const Value offer = call.world.tables["uv"]["PVP_PRICE"][std::to_string(ordinal)];
    if (offer.isNull() || ordinal > call.world.vipRow(player)["risks"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_VIP_LV);
    pay(player, "paygold", offer["riskPrice"].toInt());
    campaign.resetFights(copy);
    return done();
}

// A sweep that ended during the absence is told once.
void announce(Player& player, Call& call) {
    Campaign campaign(call.world, player);
    Value timeouts = Value::object();
    // Running sweeps are listed too, with the time they still need. Ended ones must be collected
    // before they are forgotten, or they would never be told.
    for (const std::string& copy : campaign.sweeps().entries().keys())
        timeouts.set(copy, Value::object({{"laveDate", campaign.secondsOfSweep(copy)}}));
    campaign.forgetEndedSweeps();
    if (!timeouts.isEmpty())
        call.push("NO_BATTLE", Value::object({{"radisTimeouts", timeouts}}));
}

} // namespace

void addSweeps(Commands& commands) {
    using namespace param;
    commands.add("BA_RAIDSINIT", describe, {text, oneOf("0", "1")});
    commands.add("BA_RAIDS", start, {text, text, flag, flag, oneOf("0", "1")});
    commands.add("BA_CLEANCD", endEarly, {text});
    commands.add("BA_BUYRISK", buyFights, {oneOf(1), text});
    commands.atLogin(announce);
}

} // namespace server
