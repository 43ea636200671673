#include <algorithm>

#include "engine/base/Text.h"
#include "server/Commands.h"
#include "server/Goods.h"
#include "server/battle/Battle.h"

// Commands that clients know and no screen sends. None of them is a way round the game's rules.
namespace server {

namespace {

constexpr int kFaces = 6;
constexpr std::size_t kLongestReport = 200; // Characters.

// A round of a journey, for practice: it costs nothing, and gives nothing.
Value spar(Player& player, Call& call) {
    World& world = call.world;
    const std::string round = call.params[0].toText();
    const Value rounds = world.tables["ba"]["M"][round.substr(0, round.find('_'))]["round"];
    if (std::ranges::count(rounds.items(), round, &Value::text) == 0)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    const battle::Outcome outcome =
        battle::fight(world, battle::sideOf(world, player), battle::sideOfRound(world, round),
                      {.land = battle::landOfRound(world, round)});
    return done({{"rid", round},
                 {"recid", outcome.recordId},
                 {"reward", Value::object({{"iswin", int{outcome.isWon}}})}});
}

// The latest is kept, for whoever looks into the account.
Value reportBattle(Player& player, Call& call) {
    if (!call.world.records.find(call.params[0].toText()))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    Value report = player.data("battleReport");
    report.set("recid", call.params[0].toText());
    report.set("text", engine::characters(call.params[1].text(), 0, kLongestReport));
    return done();
}

Value claimNextDayGift(Player& player, Call& call) {
    if (call.world.today() == player.firstDay())
        throw Refusal(Codes::ERR_TASK_NOT_FINISH);
    if (player.data("life").has("nextDayGift"))
        throw Refusal(Codes::ERR_IS_ALREADY_GET);
    player.data("life").set("nextDayGift", call.world.now());
    return done({{"reward", give(call.world, player, call.world.rules("newplayer")["nextDayGift"])}});
}

// This roll moves nobody: the dice of a run are drawn when it begins.
Value rollDie(Player&, Call& call) {
    return done({{"d", call.world.random.integer(1, kFaces + 1)}});
}

// Every fight hands over its reward at once, so none is ever waiting.
Value tellWaitingReward(Player&, Call&) {
    return done({{"reward", Value::object()}});
}

// Training is kept as soon as it is done.
Value keepTraining(Player& player, Call& call) {
    return done({{"i", cardOf(player, call.params[0].toText()).array().deepCopy()}});
}

// Payments raise the VIP level by themselves; this only tells it.
Value tellVipLevel(Player& player, Call&) {
    return done({{"vipLv", player.figure("vipLv")}});
}

Value tellMonthCards(Player& player, Call&) {
    return done({{"month", player.figure("month")}, {"goldpointMonth", player.figure("goldpointMonth")}});
}

// Only the channel sells them: see Orders.h.
Value sellMonthCard(Player&, Call&) {
    throw Refusal(Codes::ERR_ITEM_CAN_NOT_BUY);
}

// No boss has a mini game, and a client's word about its result would decide nothing.
Value hearGameResult(Player&, Call&) {
    throw Refusal(Codes::ERR_PLAYER_NOT_IN_MATCH);
}

} // namespace

void addSundries(Commands& commands) {
    using namespace param;
    commands.add("BA_FIGHT", spar, {text});
    commands.add("BA_SAVE_ERROR", reportBattle, {text, text});
    commands.add("BA_ROLL", rollDie);
    commands.add("BA_REWARD", tellWaitingReward);
    commands.add("ACTIVATE_CARD", claimNextDayGift);
    commands.add("CS_SAVETRAIN", keepTraining, {text});
    commands.add("U_VIP", tellVipLevel);
    commands.add("SS_CAN_BUY_MONTH", tellMonthCards);
    commands.add("SS_MONTH", sellMonthCard, {text});
    commands.add("ACT_EQT", hearGameResult, {number});
}

} // namespace server
