#include <algorithm>

#include "server/Commands.h"
#include "server/Daily.h"
#include "server/Goods.h"

namespace server {

namespace {

constexpr std::string_view kClaim = "1";
constexpr int kFirstCostlyTitle = 23;

// Of the player's title, or of the one so many above it; null beyond the highest.
Value rowOf(const World& world, const Player& player, int above = 0) {
    return world.tables["ti"][std::to_string(player.amount("titlelv") + above)];
}

// `occasion` is "f" for reaching the title, "day" for holding it.
Value rewardOf(const Value& row, const std::string& occasion) {
    Value goods = Value::object();
    for (const std::string figure : {"gamepoint", "point"}) {
        if (const std::int64_t amount = row[occasion + "reward" + figure].toInt64(); amount > 0)
            addGoods(goods, goodsOf("user", figure, amount));
    }
    return goods;
}

Daily claims(World& world, Player& player) {
    return Daily(world, player, "title.reward");
}

bool isRewardWaiting(World& world, Player& player) {
    return !rewardOf(rowOf(world, player), "day").isEmpty() && claims(world, player).count() == 0;
}

bool canRise(const World& world, const Player& player) {
    const Value next = rowOf(world, player, 1);
    return next.isObject() && player.amount("exploit") >= next["needvalue"].toInt64();
}

// High titles cost exploit every day. The title itself is never lost.
void chargeDays(Player& player, Call& call) {
    const int days = call.world.takeDays(player.data("title"), "day");
    if (days > 0 && player.amount("titlelv") >= kFirstCostlyTitle) {
        const std::int64_t cost = days * rowOf(call.world, player)["decvalue"].toInt64();
        player.add("exploit", -std::min(cost, player.amount("exploit")));
    }
}

// Announces only what is new, since the client takes the badge away once the player has looked.
void announce(Player& player, Call& call) {
    const int mayRise = canRise(call.world, player);
    const int isWaiting = isRewardWaiting(call.world, player);
    Value told = player.told();
    if (mayRise > told["title"].toInt() || isWaiting > told["titleReward"].toInt())
        call.push("NO_TITLE", Value::object({{"canUpdate", mayRise}, {"isReward", isWaiting}}));
    told.set("title", mayRise);
    told.set("titleReward", isWaiting);
}

Value tellState(Player& player, Call& call) {
    return done({{"isReward", isRewardWaiting(call.world, player) ? "1" : "0"}});
}

Value dailyReward(Player& player, Call& call) {
    const Value reward = withTip(call.world, rewardOf(rowOf(call.world, player), "day"));
    if (call.params[0] != kClaim)
        return done({{"reward", reward}});
    if (reward.isEmpty())
        throw Refusal(Codes::ERR_NOT_UNLOCK);
    claims(call.world, player).useOnce();
    giveKnown(call.world, player, reward);
    return done();
}

// A new title needs exploit, but does not use it up.
Value rise(Player& player, Call& call) {
    if (!canRise(call.world, player))
        throw Refusal(rowOf(call.world, player, 1).isObject() ? Codes::ERR_NOT_UNLOCK
                                                              : Codes::ERR_LEVEL_IS_MAX);
    player.add("titlelv", 1);
    call.did(Deeds::kTitleGained, 1, Value::object({{"title", player.amount("titlelv")}}));
    return done({{"reward", give(call.world, player, rewardOf(rowOf(call.world, player), "f"))}});
}

} // namespace

void addTitles(Commands& commands) {
    using namespace param;
    commands.beforeBatch(chargeDays);
    commands.beforeBatch(announce);
    commands.add("TT_TITLEINIT", tellState);
    commands.add("TT_TITLEREWARD", dailyReward, {oneOf("-1", "1")});
    commands.add("TT_TITLE", rise);
}

} // namespace server
