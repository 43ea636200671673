/*
 * Runs a stall of offers for each player, drawn anew when a round of the clock begins or when the
 * player pays for it. Both commands reach the stall through `stallOf`, which checks that the
 * activity is open and replaces outdated offers first. Listing turns the stored offers into the
 * client's entries; buying finds an offer by its number, takes the price in up to four currencies
 * and lowers what is left of it.
 */
#include <algorithm>

#include "server/Chance.h"
#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"
#include "server/activities/Activity.h"

namespace server {

namespace {

constexpr std::string_view kForSouls = "1";
constexpr std::string_view kForDiamonds = "2";
constexpr std::string_view kForVouchers = "3";
constexpr std::string_view kTooFewVouchers = "9031"; // The usual code would speak of diamonds.

std::int64_t roundSeconds(World& world) {
    return world.sharedRules("merchant")["hours"].toInt() * kHour;
}

// The merchant's rounds begin at the same hours every day.
std::int64_t roundOf(World& world) {
    // With rounds of 6 hours, a clock at 50 hours is in round 8, which lasts from 48 to 54. The
    // starts stay at the same hours only while the length divides 24.
    return clockOf(world.now()) / roundSeconds(world);
}

// Every offer gets a new number, so that an order for an old offer can't buy the one in its place.
void drawOffers(World& world, Value stall) {
    Value offers = Value::list();
    for (const Value& shelf : world.sharedRules("merchant")["shelves"].items()) {
        // The copy is needed because the number and the stock are written into the offer, which
        // would otherwise change the shared rules.
        Value offer = draw(world.random, shelf).deepCopy();
        // The counter lives in the stall and isn't reset by a new round: after six offers numbered
        // 1 to 6, the next six are 7 to 12.
        stall.set("drawn", stall["drawn"].toInt() + 1);
        offer.set("NO", stall["drawn"].toText());
        offer.set("left", 1);
        offers.append(offer);
    }
    stall.set("offers", offers);
    // A paid refresh notes the present round, too, so its offers last only until that round ends.
    stall.set("round", roundOf(world));
}

Value stallOf(World& world, Player& player) {
    Activity(world, player, "mysteryShop").needOpen();
    Value stall = player.data("merchant");
    if (stall["round"].toInt64() != roundOf(world))
        drawOffers(world, stall);
    return stall;
}

// The price rises with the refreshes already counted, and the last one then stays. Prices of 10,
// 20 and 50 give 10 for the first refresh and 50 for the third and later ones. The list needs at
// least one price.
int refreshPrice(World& world, const Daily& refreshes) {
    const Value& prices = world.sharedRules("merchant")["refreshPrices"];
    return prices[static_cast<int>(std::min<std::int64_t>(refreshes.count(), prices.size() - 1))].toInt();
}

Value entryOf(const Value& offer) {
    Value introduce = Value::object();
    if (offer["goods"].has("item"))
        introduce.set("item", offer["goods"]["item"]);
    // `other` below is one number for two currencies, and this type tells which is meant, so an
    // offer should have diamonds or vouchers, not both.
    const std::string_view type = offer.has("diamonds")   ? kForDiamonds
                                  : offer.has("vouchers") ? kForVouchers
                                                          : kForSouls;
    return Value::object({{"NO", offer["NO"]},
                          {"img", offer["icon"]},
                          {"name", offer["name"]},
                          {"desc", offer["desc"]},
                          {"goldNums", offer["gold"].toInt()},
                          {"silverNums", offer["silver"].toInt()},
                          {"other", offer["diamonds"].toInt() + offer["vouchers"].toInt()},
                          {"laveNums", offer["left"]},
                          {"introduce", introduce},
                          {"buyType", type}});
}

Value listOffers(Player& player, Call& call) {
    World& world = call.world;
    const Value stall = stallOf(world, player);
    Daily refreshes(world, player, "merchant.refreshes");
    if (call.params[2].toText() == "1") {
        // The price is read before the refresh is counted, so the first one costs the first price.
        // The reply below then names the price of the next.
        pay(player, "paygold", refreshPrice(world, refreshes));
        refreshes.add();
        drawOffers(world, stall);
    }
    Value entries = Value::list();
    for (const Value& offer : stall["offers"].items())
        entries.append(entryOf(offer));
    // The time until the next round starts: at 50 hours on the clock, with round 9 starting at 54,
    // that is 4 hours.
    const std::int64_t left = momentOf((roundOf(world) + 1) * roundSeconds(world)) - world.now();
    return done({{"laveTime", left}, {"price", refreshPrice(world, refreshes)}, {"shop", entries}});
}

// Each kind of soul has a shortage code of its own, so the amount is checked here before `take`. A
// price of 0 passes.
void paySouls(Player& player, std::string_view kind, int number, std::string_view shortage) {
    if (player.store("other")[kind].toInt() < number)
        throw Refusal(shortage);
    take(player, goodsOf("other", kind, number));
}

Value sell(Player& player, Call& call) {
    // If a new round has begun since the client's list, this draws new offers, and the old number
    // is no longer found.
    const Value offers = stallOf(call.world, player)["offers"];
    const auto found = std::ranges::find_if(
        offers.items(), [&](const Value& offer) { return offer["NO"] == call.params[0].toText(); });
    if (found == offers.items().end())
        throw Refusal(Codes::ERR_ITEM_CAN_NOT_BUY);
    Value offer = *found;
    if (offer["left"].toInt() <= 0)
        throw Refusal(Codes::ERR_BEYOND_CURBUY_NUMS);
    // Room is checked before anything is paid.
    if (offer["goods"].has("item"))
        needRoomInBag(call.world, player);
    paySouls(player, "gold", offer["gold"].toInt(), Codes::ERR_NOT_ENOUGH_GOLDSOUL);
    paySouls(player, "silver", offer["silver"].toInt(), Codes::ERR_NOT_ENOUGH_SILVERSOUL);
    // Checked ahead of `pay` to answer with the vouchers' own code.
    if (player.amount("point") < offer["vouchers"].toInt())
        throw Refusal(kTooFewVouchers);
    pay(player, "point", offer["vouchers"].toInt());
    pay(player, "goldpoint", offer["diamonds"].toInt());
    offer.set("left", offer["left"].toInt() - 1);
    call.did(Deeds::kBought);
    return done({{"result", give(call.world, player, offer["goods"])}});
}

} // namespace

void addMerchant(Commands& commands) {
    using namespace param;
    commands.add("ACT_SHOP", listOffers, {count, count, orNone(oneOf("0", "1"))});
    commands.add("ACT_BUY", sell, {text});
}

} // namespace server
