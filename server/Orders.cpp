/*
 * Takes in payments in two steps. A report is checked for its payer, its ware and the price, then
 * stored under its receipt in the payer's data; delivery later walks over the stored orders and
 * hands out those without a "delivered" mark. The receipt as key keeps a repeated report from
 * being booked twice, and the mark keeps an order from being handed out twice. Price, diamonds and
 * month card are written into the order at booking, and delivery reads them from there.
 */
#include "server/Orders.h"

#include <algorithm>
#include <optional>

#include "engine/base/Text.h"
#include "server/Secrets.h"
#include "server/World.h"

namespace server {

namespace {

constexpr int kDiamondsPerMoney = 10;

struct MonthCard {
    std::string_view section; // Of the table "recharge".
    std::string_view figure;  // The days that are left.
};
constexpr MonthCard kMonthCards[] = {{"MONTH", "month"}, {"GOLD_POINT_MONTH", "goldpointMonth"}};

struct Ware {
    int money = 0;
    int diamonds = 0; // With the bonus.
    std::string_view monthCard = {};
};

std::optional<Ware> findWare(const World& world, std::string_view id) {
    const Value table = world.tables["recharge"];
    for (const Value& pack : table["GOODS_INFO"].items()) {
        if (pack["id"].toText() == id)
            return Ware{pack["num"].toInt(), pack["goldPoint"].toInt()};
    }
    // Reached only when no pack has the id, so a pack would win over a month card with the same
    // one.
    for (const auto& [section, figure] : kMonthCards) {
        if (const Value& card = table[section]; card["id"].toText() == id)
            return Ware{card["num"].toInt(), card["goldPoint"].toInt(), figure};
    }
    return std::nullopt;
}

// Splits first and decodes the values afterwards, so that an encoded "&" stays within its value:
// "a=1%262&b=x=y" gives "1&2" and "x=y". A part without "=" is passed over, and a name that comes
// twice keeps its last value.
Value fieldsOf(std::string_view query) {
    Value fields = Value::object();
    for (const std::string& field : engine::split(query, "&")) {
        if (const std::size_t equals = field.find('='); equals != field.npos)
            fields.set(field.substr(0, equals), engine::percentDecode(field.substr(equals + 1)));
    }
    return fields;
}

const Account* findPayer(const World& world, const Value& report) {
    // The "@" makes the whole number count: "@1" is not the end of a name that ends with "@11".
    const std::string end = "@" + report["uid"].toText();
    for (const auto& [name, account] : world.accounts.all()) {
        // Accounts of two machines that have been put together may have the same number.
        if (name.ends_with(end) && isSecretOf(account->data["secret"], report["token"].toText()))
            return account.get();
    }
    return nullptr;
}

// The experience is a running total that no level uses up, so one payment can pass several levels.
// If it reaches levels 3 and 4 from level 2, the player gets two gifts but only one push. The
// climb ends at the first level that is out of reach or not in the table.
void raiseVip(Player& player, Call& call, std::int64_t diamonds) {
    player.add("vipexp", diamonds);
    const Value levels = call.world.tables["uv"]["VIP_MAIN"];
    const std::int64_t before = player.amount("vipLv");
    for (std::int64_t next = before + 1; levels.has(std::to_string(next)); ++next) {
        if (levels[std::to_string(next)]["exp"].toInt64() > player.amount("vipexp"))
            break;
        player.set("vipLv", next);
        player.add("vipGifts", 1);
    }
    if (player.amount("vipLv") > before)
        call.push("NO_VIP", Value::object({{"nums", player.figure("vipGifts")}}));
}

void countDownMonthCards(Player& player, const World& world) {
    // Taken once, before the loop, so that both cards lose the same days. A card with 2 days left
    // stands at 0 after 5 days, not below.
    const int days = world.takeDays(player.data("monthCards"), "countedOn");
    for (const MonthCard& card : kMonthCards)
        player.set(card.figure, std::max<std::int64_t>(0, player.amount(card.figure) - days));
}

} // namespace

bool bookOrder(World& world, std::string_view query) {
    const Value report = fieldsOf(query);
    const std::string receipt = report["receipt"].toText();
    const std::vector<std::string> order = engine::split(report["order"].toText(), "-");
    const Account* payer = findPayer(world, report);
    // The number of parts is tested before the first is used. That part names the game server, on
    // which the account must have a player.
    if (!payer || receipt.empty() || order.size() != 4 || !payer->player(order[0]).isObject())
        return false;
    const std::optional<Ware> ware = findWare(world, order[1]);
    // Compared as text, so a price of 6 is met by "6" but not by "06" or "6.0".
    if (!ware || report["money"].toText() != std::to_string(ware->money))
        return false;
    Value orders = Player(payer->player(order[0])).data("orders");
    // A receipt that is known already changes nothing, yet the report still counts as booked, so
    // the channel may repeat it.
    if (!orders.has(receipt)) {
        orders.set(receipt, Value::object({{"order", report["order"]},
                                           {"goods", order[1]},
                                           {"money", ware->money},
                                           {"diamonds", ware->diamonds},
                                           {"monthCard", ware->monthCard}}));
        // Before the report is confirmed, so that a confirmed payment doesn't exist in memory
        // alone.
        world.save();
    }
    return true;
}

void deliverOrders(Player& player, Call& call) {
    countDownMonthCards(player, call.world); // First, so that no new card pays for past days.
    const Value orders = player.data("orders");
    for (const Value::Entry& entry : orders.entries()) {
        Value order = entry.value;
        if (order.has("delivered"))
            continue;
        // Marked before anything is handed out: if a later step throws, the next delivery passes
        // the order over instead of paying it again.
        order.set("delivered", call.world.now());
        player.add("goldpoint", order["diamonds"].toInt());
        // Added to what is left, so a second card bought early lengthens the first.
        if (const std::string figure = order["monthCard"].toText(); !figure.empty())
            player.add(figure, call.world.sharedRules("gifts")["monthCardDays"].toInt());
        // A price of 6 counts as 60 towards the VIP level, however many diamonds the ware brought.
        const int paidFor = order["money"].toInt() * kDiamondsPerMoney; // Bonus diamonds don't count here.
        raiseVip(player, call, paidFor);
        call.did(Deeds::kRecharged, paidFor,
                 Value::object({{"goods", order["goods"]}, {"monthCard", order["monthCard"]}}));
    }
}

// Orders are stored by receipt, so finding one by its own text takes a walk through them all. It
// counts as paid whether it is delivered or not.
bool isOrderPaid(Player& player, std::string_view order) {
    const Value orders = player.data("orders");
    for (const Value::Entry& entry : orders.entries()) {
        if (entry.value["order"] == order)
            return true;
    }
    return false;
}

} // namespace server
