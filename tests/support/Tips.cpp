/*
 * Adds one more item to the rewards in a server's reply, and the same item to the player's store,
 * so that both sides agree only if the client reads the reply. kRows tells in which field a
 * command's goods lie. bringsTip() says whether a command has such a row, and addTip() relies on
 * that.
 */
#include "tests/support/Tips.h"

#include <algorithm>

#include "server/Goods.h"

namespace client {

namespace {

constexpr std::string_view kSections[] = {"user",   "item",  "frag",       "suit",
                                          "unions", "equip", "equip_frag", "other"};

// Where a command's reply has the goods that it hands over.
struct Row {
    // `inner` is set where the goods lie one level deeper: for BA_VAIL they are at
    // reply["d"]["reward"], for BA_PVP at reply["reward"].
    std::string_view command;
    std::string_view field;
    std::string_view inner = {};
};
constexpr Row kRows[] = {
    {"ACTIVATE_ONLINE", "reward"},
    {"ACT_BUY", "result"},
    {"ACT_GUESSREWARD", "reward"},
    {"ACT_RAVIKREWARD", "reward"},
    {"ACT_REWARD", "reward"},
    {"ACT_SELECT", "reward"},
    {"BA_FIGHTNPC", "reward"},
    {"BA_PVP", "reward"},
    {"BA_RAIDS", "reward"},
    {"BA_VAIL", "d", "reward"},
    {"CITY_GET_CITY_DAILY_REWARD", "reward"},
    {"DARK_FIGHT", "reward"},
    {"DARK_RAIDS", "reward"},
    {"DECOMPOSE_START", "reward"},
    {"EQUIP_COMPOSE", "add"},
    {"GS_BUY_LOTTO", "reward"},
    {"GS_BUY_SHIFT_WHEET", "reward"},
    {"GS_BUY_SHOP", "reward"},
    {"GS_CDK_GIFT", "gift"},
    {"GS_GET", "getobj"},
    {"GS_GET_VIP", "reward"},
    {"MAIL_ATTENT", "attach"},
    {"NEW_RAVIKREWARD", "reward"},
    {"P_FIGHT", "f", "reward"},
    {"P_REWARD", "f"},
    {"RAVIK_FIGHT", "reward"},
    {"SS_BUYITEM", "shop"},
    {"S_EQUIP", "reward"},
    {"S_SUMMON", "f"},
    {"TT_TITLE", "reward"},
    {"TT_TITLEREWARD", "reward"},
    {"UNIONS_DONATIONS", "reward"},
    {"UNIONS_SHOP_EXCHANGE_ITEM", "reward"},
};

// One filled section is enough. A refusal without goods, or an empty bundle, fails this and gets
// no trifle.
bool isReward(const Value& goods) {
    return std::ranges::any_of(kSections,
                               [&](std::string_view section) { return !goods[section].isEmpty(); });
}

void put(server::Player& receiver) {
    Value store = receiver.store("suit");
    store.set(kTrifle, store[kTrifle].toInt() + 1);
}

} // namespace

bool bringsTip(std::string_view command) {
    return std::ranges::find(kRows, command, &Row::command) != std::end(kRows);
}

void addTip(std::string_view command, const Value& params, const Value& reply, server::Player& receiver) {
    // This one is shown first, and then handed over without a word.
    const bool isOfTitle = command == "TT_TITLEREWARD";
    // The title reward takes two calls. The one with "1" adds to the store only, and the other
    // adds to the reply only, so together they count one trifle.
    if (isOfTitle && params[0] == "1" && reply["r"] == "0")
        return put(receiver);
    // The command must be one for which bringsTip() is true, as the row is used without a check.
    const auto row = std::ranges::find(kRows, command, &Row::command);
    const Value& found = row->inner.empty() ? reply[row->field] : reply[row->field][row->inner];
    // A single bundle becomes a list of one, so both forms take the same loop. Of three bundles
    // with one empty, two get a trifle and the store grows by two.
    const Value all = found.isList() ? found : Value::list({found});
    for (Value goods : all.items()) {
        if (!isReward(goods))
            continue;
        server::addGoods(goods, server::goodsOf("suit", kTrifle, 1));
        if (!isOfTitle)
            put(receiver);
    }
}

} // namespace client
