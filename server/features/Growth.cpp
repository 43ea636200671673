/*
 * Carries out the commands that grow a card: feeding, breaking, adding stars, training its figures
 * and undoing a break. Each finds its card through the first parameter. Feeding, breaking and
 * stars are handed on to the shared card growth code, while training and undoing are worked out
 * here. Training first settles mode, VIP level and currency, then charges, and only then draws the
 * gains.
 */
#include <algorithm>
#include <cmath>

#include "server/CardGrowth.h"
#include "server/Goods.h"
#include "server/Tutorial.h"
#include "server/World.h"

namespace server {
namespace {

// Ties one figure's key in the card table and the answer to its limit flag and its field in
// Training, so one loop can treat all figures alike.
struct Stat {
    std::string_view key;
    std::string_view atLimit;
    int OwnedCard::Training::*trained;
};
constexpr Stat kStats[] = {{"com", "isComMax", &OwnedCard::Training::com},
                           {"str", "isStrMax", &OwnedCard::Training::str},
                           {"int", "isIntMax", &OwnedCard::Training::intelligence}};

OwnedCard target(Player& player, const Call& call) {
    return cardOf(player, call.params[0].toText());
}

Value undoBreak(Player& player, Call& call) {
    const Tables& tables = call.world.tables;
    OwnedCard card = target(player, call);
    std::vector<int> breaks = card.breaks();
    if (breaks.empty())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    breaks.pop_back();
    // The row is numbered by the breaks that remain: undoing the third of 3 reads row "2".
    const Value row = tables["cb"][card.row(tables)["color"].toText()][std::to_string(breaks.size())];
    pay(player, "paygold", row["cancelGoldPoint"].toInt());
    giveKnown(call.world, player, goodsOf("user", "gamepoint", row["returnGamePoint"].toInt()));
    card.setBreaks(breaks);
    // Follows setBreaks so that levelLimit is asked of the card with its new breaks. Experience
    // above that level is cut off; less than that is kept.
    card.setExp(std::min(card.exp(), card.expOfLevel(tables, card.levelLimit())));
    return done({{"b", card.packedBreaks()}});
}

// Gains and the limit are shares of the card's own figure; the limit grows with its level and the VIP's.
Value trainStats(World& world, Player& player, OwnedCard card, const Value& mode) {
    const Value& rule = world.sharedRules("growth")["training"]["limit"];
    // With a share of 0.2, 0.01 a level, level 30 and a VIP factor of 1 the limit share is 0.5, so
    // a figure of 85 allows 43 after rounding up.
    const double limitShare =
        (rule["share"].toReal() + rule["perLevel"].toReal() * card.level(world.tables)) *
        world.vipRow(player)["train"].toReal();
    OwnedCard::Training training = card.training();
    Value outcome = Value::object();
    bool hasRoom = false;
    for (const Stat& stat : kStats) {
        const double figure = card.row(world.tables)[stat.key].toReal();
        const int limit = static_cast<int>(std::ceil(figure * limitShare));
        // Refers to the local copy of the training; the card changes only at setTraining, after
        // all figures are done.
        int& trained = training.*stat.trained;
        // Taken before the gain, so a figure that reaches its limit in this draw is reported as
        // full only the next time.
        const bool isAtLimit = trained >= limit;
        const double share = std::lerp(mode["least"].toReal(), mode["most"].toReal(), world.random.real());
        const int drawn = static_cast<int>(std::ceil(figure * share));
        // Keeps the sum between 0 and the limit: at 40 of 43 a draw of 5 gives 3, and at 1 a draw
        // of -4 gives -1. A figure at its limit gains and loses nothing.
        const int gain = isAtLimit ? 0 : std::clamp(drawn, -trained, limit - trained);
        trained += gain;
        outcome.set(stat.key, gain);
        outcome.set(stat.atLimit, isAtLimit);
        hasRoom |= !isAtLimit;
    }
    // Refused only when every figure is full; one with room is enough.
    if (!hasRoom)
        throw Refusal(Codes::ERR_LEVEL_IS_MAX);
    card.setTraining(training);
    return outcome;
}

// Parameters: the card, the mode, and the currency that the table asks for.
Value train(Player& player, Call& call) {
    World& world = call.world;
    const OwnedCard card = target(player, call);
    const Value mode = world.sharedRules("growth")["training"]["modes"][call.params[1].toText()];
    if (mode.isNull())
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    if (player.amount("vipLv") < mode["vip"].toInt())
        throw Refusal(Codes::ERR_NOT_ENOUGH_VIP_LV);
    const Value price = world.tables["ct"][mode["row"].toText()][card.row(world.tables)["color"].toText()];
    // The table row decides the currency: coins if it asks for any, otherwise diamonds.
    const bool isForCoins = price["needpoint"].toInt() > 0;
    // The client names the currency it showed, and a name that disagrees with the table is refused
    // before anything is taken. "goldpoint" is the client's word for what is paid as "paygold".
    if (call.params[2] != (isForCoins ? "gamepoint" : "goldpoint"))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // Training items are taken whichever currency is used.
    take(player, goodsOf("other", "train", price["train"].toInt()));
    if (isForCoins)
        pay(player, "gamepoint", price["needpoint"].toInt());
    else
        pay(player, "paygold", price["needmoney"].toInt());
    const Value outcome = trainStats(world, player, card, mode);
    call.did(Deeds::kCardTrained, 1, Value::object({{"card", card.source()}}));
    return done({{"p", outcome}});
}

Value feed(Player& player, Call& call) {
    return feedCard(player, call, target(player, call), call.params[1]);
}

Value breakOne(Player& player, Call& call) {
    return breakCard(player, call, target(player, call));
}

// The second parameter counts safety cards, but nobody has any.
Value star(Player& player, Call& call) {
    // At this step of the tutorial the star cannot fail.
    const bool isLesson = tutorial::isAt(call.world, player, "fragOperation3");
    return starCard(player, call, target(player, call), isLesson ? Luck::Sure : Luck::ByChance);
}

} // namespace

void addGrowth(Commands& commands) {
    using namespace param;
    commands.add("CS_LEVEL", feed, {text, counts});
    commands.add("CS_BREAK", breakOne, {text});
    commands.add("CS_STAR", star, {text, oneOf(0)});
    commands.add("CS_UNBREAK", undoBreak, {text, oneOf("point")});
    commands.add("CS_TRAIN", train, {text, text, oneOf("gamepoint", "goldpoint")});
}

} // namespace server
