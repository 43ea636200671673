/*
 * Lists the shop's wares page by page, shows what a bundle holds, and sells. Listing stores the
 * price of each entry on the page it returns, and a sale compares today's price with that record
 * before it takes payment. Both work prices out through priceOf, so the list and the till agree as
 * long as the day's discount stays the same.
 */
#include <algorithm>
#include <cmath>

#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"
#include "server/Pages.h"

namespace server {

namespace {

constexpr int kMostAtOnce = 99;
constexpr int kFirstSortKey = 11; // Clients compare them as texts: all have two digits.
constexpr std::string_view kPriceChanged = "9030";

const Value& waresOf(World& world) {
    return world.sharedRules("shop")["wares"];
}

Value wareOf(World& world, const Value& id) {
    for (const Value& ware : waresOf(world).items()) {
        if (ware["id"] == id)
            return ware;
    }
    throw Refusal(Codes::ERR_ITEM_CAN_NOT_BUY);
}

// A sale lasts from midnight to midnight.
bool isOnSale(const World& world, const Value& ware) {
    return std::ranges::any_of(ware["sale"]["weekdays"].items(),
                               [&](const Value& day) { return day.toInt() == weekdayOf(world.now()); });
}

// A factor, not a reduction: 0.8 takes a fifth off, and 1 leaves the price as it is.
double discountOf(const World& world, const Value& ware) {
    return isOnSale(world, ware) ? ware["sale"]["discount"].toReal() : 1;
}

// Rounds the price of a single piece, before any multiplying: 99 at 0.8 is 79.2, so 79, and ten
// pieces cost 790, not 792.
int priceOf(const World& world, const Value& ware) {
    return static_cast<int>(std::lround(ware["price"].toInt() * discountOf(world, ware)));
}

// `place` counts from 0 over the whole list, not over a page. Places 0 to 88 give the sort keys 11
// to 99; one more would give 100, which as a text sorts before 11.
Value entryOf(const World& world, const Value& ware, int place) {
    std::string description = ware["desc"].toText();
    if (ware.has("aDay"))
        description += "\n每日限购" + ware["aDay"].toText() + "份。";
    return Value::object(
        {{"id", ware["id"]},
         {"cardId", ware["icon"]},
         {"name", ware["name"]},
         {"des", description},
         {"isHot", ware.has("hot")},
         {"reprice", ware["price"]},
         {"price", priceOf(world, ware)},
         {"discount", discountOf(world, ware)},
         {"time", isOnSale(world, ware) ? startOfDay(dayOf(world.now()) + 1) - world.now() : 0},
         {"isGiftBag", ware.has("shows")},
         {"ispoint", !ware.has("diamondsOnly")},
         {"sort", kFirstSortKey + place}});
}

Value listWares(Player& player, Call& call) {
    Value all = Value::list();
    for (const Value& ware : waresOf(call.world).items())
        all.append(entryOf(call.world, ware, static_cast<int>(all.size())));
    const Value page = pageOf(all, call.params[0].toInt(), call.params[1].toInt());
    // Only the returned page counts as shown, so wares on other pages keep the price recorded
    // earlier, or none.
    for (const Value& entry : page.items())
        player.data("shownPrices").set(entry["id"].toText(), entry["price"]);
    return done({{"list", page}, {"itemcount", static_cast<int>(all.size())}});
}

Value showContents(Player&, Call& call) {
    const Value ware = wareOf(call.world, call.params[0]);
    if (!ware.has("shows"))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    return done({{"l", ware["shows"]}});
}

Value sell(Player& player, Call& call) {
    World& world = call.world;
    const Value ware = wareOf(world, call.params[0]);
    const std::string id = ware["id"].toText();
    const int count = call.params[1].toInt();
    if (count < 1 || count > kMostAtOnce)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // The command names no price, so make sure that nobody pays more than he was shown.
    const int price = priceOf(world, ware);
    // A ware that was never listed has no record and is sold at today's price. If 79 was shown and
    // the sale has since ended, 99 is refused; if 99 was shown and 79 is due now, the player
    // simply pays 79.
    if (const Value shown = player.data("shownPrices")[id]; !shown.isNull() && shown.toInt() < price)
        throw Refusal(kPriceChanged);
    if (ware.has("aDay"))
        Daily(world, player, "shop." + id).use(ware["aDay"].toInt(), Codes::ERR_BEYOND_CURBUY_NUMS, count);
    if (ware["goods"].has("item"))
        needRoomInBag(world, player);
    // The ware decides the currency, whatever the command names. Widening the price first keeps
    // the product from overflowing an int.
    pay(player, ware.has("diamondsOnly") ? "goldpoint" : "paygold", std::int64_t{price} * count);
    Value goods = Value::object();
    addGoods(goods, ware["goods"], count);
    call.did(Deeds::kBought, count);
    return done({{"shop", give(world, player, goods)}});
}

} // namespace

void addShop(Commands& commands) {
    using namespace param;
    commands.add("SS_GINFO", listWares, {count, count});
    commands.add("SS_DETAIL", showContents, {text});
    commands.add("SS_BUYITEM", sell, {text, count, oneOf("goldpoint")});
}

} // namespace server
