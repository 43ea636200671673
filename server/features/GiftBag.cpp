/*
 * Serves the gift screen: its tabs, the goals and rations behind them, the fund, gift codes and
 * the daily bank exchange. Opening a tab goes to a handler chosen by the tab's key, and tabs
 * without one of their own are treated as lists of goals. Goals and rations keep their own
 * progress, while codes, the fund and the bank are settled here. Several answers carry a fresh
 * badge count as "new", so the client can update its marks.
 */
#include <algorithm>
#include <cctype>

#include "engine/base/Text.h"
#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"
#include "server/Pages.h"
#include "server/gifts/Badges.h"
#include "server/gifts/Rations.h"

namespace server {

using namespace gifts;

namespace {

constexpr std::string_view kGift = "1"; // As the claim's kind.
constexpr std::string_view kBank = "100005";
// Shared by showBank and exchange, which must count the same thing.
constexpr std::string_view kExchanges = "bank.exchanges";
constexpr std::string_view kUnknownCode = "-2";

Value listTabs(Player& player, Call& call) {
    Value info = Value::object();
    // Every event of the calendar is listed, with 0 for those not running.
    for (const std::string& event : call.world.sharedRules("calendar").entries().keys())
        info.set(event, Value::object({{"isOpen", Season(call.world, player, event).isRunning() ? 1 : 0}}));
    return done({{"info", info}, {"new", countBadges(call.world, player)}});
}

Value listGoals(Player& player, Call& call) {
    const Goals goals(call.world, player, call.params[0].text());
    // Refuses a season that is not running before any goal is read.
    goals.season().needRunning();
    const Value all = goals.entries();
    // "list" is one page, while "itemcount" covers all entries so that the client can work out the
    // pages.
    Value page = Value::object({{"list", pageOf(all, call.params[1].toInt(), call.params[2].toInt())},
                                {"itemcount", all.size()},
                                {"laveTime", goals.season().secondsLeft()},
                                {"nums", goals.total()},
                                {"new", countBadges(call.world, player)}});
    // Only the fund's tab tells whether it is bought, its price and the VIP level it needs.
    if (call.params[0] == kFund) {
        page.set("cityerFund", goals.isBought());
        page.set("conf", Value::object({{"price", goals.rules()["price"]}, {"vip", goals.rules()["vip"]}}));
    }
    return done({{"ret", page}});
}

Value showMeal(Player& player, Call& call) {
    const std::vector<Ration> meals = rationsOf(call.world, player, kMeals);
    const auto due = std::ranges::find_if(meals, &Ration::isDue);
    // Shows the first meal that is due, or the first of all when none is. There must be at least
    // one meal, as front() needs an element.
    return done({{"ret", (due == meals.end() ? meals.front() : *due).entry()}});
}

Value showMonthCards(Player& player, Call& call) {
    Value cards = Value::list();
    for (const Ration& card : rationsOf(call.world, player, kMonthCards))
        cards.append(card.entry());
    return done({{"ret", cards}, {"new", countBadges(call.world, player)}});
}

Value claimGift(Player& player, Call& call) {
    const ClaimId id = ClaimId::of(call.params[0]);
    // The key picks the source: meals and month cards are rations, and any other key is taken as
    // goals.
    const Value goods = id.key == kMeals || id.key == kMonthCards
                            ? takeRation(call.world, player, id)
                            : Goals(call.world, player, id.key).claim(id.index);
    // Counted after the claim, so the badge for what was just taken is already settled.
    return done({{"getobj", goods}, {"new", countBadges(call.world, player)}});
}

Value buyFund(Player& player, Call& call) {
    Goals fund(call.world, player, kFund);
    if (fund.isBought())
        throw Refusal(Codes::ERR_YOU_HAVE_BOUGHT_ONCE);
    if (player.amount("vipLv") < fund.rules()["vip"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_VIP_LV);
    take(player, fund.rules()["price"]);
    // Marked only after the price is taken, so a payment that throws leaves the fund unbought.
    fund.markBought();
    return done();
}

Value redeemCode(Player& player, Call& call) {
    // Spaces around the code and the case of its letters don't matter: " ab12 " becomes "AB12".
    // Codes in the rules therefore have to be in capitals to match.
    std::string typed(engine::trim(call.params[0].toText()));
    for (char& letter : typed)
        letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
    for (const Value& code : call.world.sharedRules("gifts")["codes"].items()) {
        if (code["code"].text() != typed)
            continue;
        if (player.data("codes").has(typed))
            throw Refusal(Codes::ERR_USED);
        // Limits a code to a player's first days: with "days" 7 and a first day of 100, day 106 is
        // accepted and day 107 refused.
        if (code.has("days") && call.world.today() - player.firstDay() >= code["days"].toInt())
            throw Refusal(Codes::ERR_NO_TIME);
        // Keeps the code from being redeemed twice by this player; the check above looks for this
        // entry.
        player.data("codes").set(typed, call.world.now());
        return done({{"gift", give(call.world, player, code["goods"])}});
    }
    throw Refusal(kUnknownCode);
}

int exchangesADay(const Player& player, const Call& call) {
    return call.world.vipRow(player)["oldMan"].toInt();
}

Value showBank(Player& player, Call& call) {
    const Value& bank = call.world.sharedRules("gifts")["bank"];
    const std::int64_t left = Daily(call.world, player, kExchanges).left(exchangesADay(player, call));
    return done({{"curInfo", Value::object({{"lave", left},
                                            {"price", bank["price"]},
                                            {"reward", withTip(call.world, bank["goods"])}})}});
}

Value exchange(Player& player, Call& call) {
    const Value& bank = call.world.sharedRules("gifts")["bank"];
    // Uses up one of the day's exchanges, or refuses with the given code, before the price is
    // taken.
    Daily(call.world, player, kExchanges).use(exchangesADay(player, call), Codes::ERR_BANK_NOT_ENOUGH);
    take(player, bank["price"]);
    // Built by the same call as the reward in showBank; change both together.
    giveKnown(call.world, player, withTip(call.world, bank["goods"]));
    return done();
}

} // namespace

void addGiftBag(Commands& commands) {
    using namespace param;
    commands.add("GS_INIT", listTabs);
    commands.add("GS_ENTER", listGoals, {text, number, count});
    // The pair names a parameter's position and the value it must have for this handler to be used
    // instead of listGoals.
    commands.add("GS_ENTER", {0, kMeals}, showMeal, {text, number, number});
    commands.add("GS_ENTER", {0, kMonthCards}, showMonthCards, {text, number, number});
    commands.add("GS_ENTER", {0, kBank}, showBank, {text, number, number});
    commands.add("GS_GET", {1, kGift}, claimGift, {text, count});
    commands.add("GS_CITYER_FUND", buyFund);
    commands.add("GS_CDK_GIFT", redeemCode, {text});
    commands.add("GS_OLD_MAN", exchange);
}

} // namespace server
