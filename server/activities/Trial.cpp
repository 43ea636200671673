/*
 * Runs a player's trial of one card, from selectCard over any number of speed-ups to reward, which
 * pays out and ends it. The run is kept in the activity's state with its start and its clicks; the
 * time left is worked out from these whenever it is needed. Only one run can exist at a time, and
 * shortTime and reward refuse without one.
 */
#include "server/activities/Trial.h"

#include <algorithm>

#include "server/Chance.h"
#include "server/Goods.h"
#include "server/OwnedCard.h"
#include "server/World.h"

namespace server {

namespace {

// Clients count with the same figures.
constexpr std::int64_t kSeconds = 18000;
// Ten units make 18000 seconds, the whole run, so a tenfold speed-up finishes it from any point.
constexpr std::int64_t kSecondsAUnit = 1800;
constexpr double kChanceAUnit = 0.1;
constexpr int kTenfold = 10;

} // namespace

Trial::Trial(Player& player, Call& call)
    : m_player(player), m_call(call), m_activity(call.world, player, "trial") {}

Value Trial::info() {
    Value reply = done({{"laveNums", m_activity.triesLeft()}, {"cardUseInfo", m_activity.rules()["colors"]}});
    if (const Value run = m_activity.state()["run"]; run.isObject())
        reply.set("lastFBInfo",
                  Value::object(
                      {{"laveTime", secondsLeft(run)}, {"clicks", run["clicks"]}, {"card", run["card"]}}));
    return reply;
}

Value Trial::selectCard(const std::string& card) {
    m_activity.needOpen();
    m_activity.needTry();
    const std::string source = cardOfSource(m_player, card).source();
    // A card whose color has no terms in the rules can't be chosen, so the later steps can count
    // on finding them.
    if (m_activity.state().has("run") || termsOf(source).isNull())
        throw Refusal(Codes::ERR_NOT_CAN_OPERATE);
    m_activity.state().set(
        "run", Value::object({{"card", source}, {"start", m_call.world.steadyNow()}, {"clicks", 0}}));
    m_player.set("refineId", source); // Keeps it from being sold, fed or melted.
    return done();
}

Value Trial::shortTime(const std::string& card, int units) {
    Value run = running();
    if (run["card"] != card || (units != 1 && units != kTenfold))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    if (secondsLeft(run) == 0)
        throw Refusal(Codes::ERR_NO_CD_TIME);
    const Value& terms = termsOf(run["card"].toText());
    const double price =
        terms[units == 1 ? "goldpoint" : "goldpointTen"].toReal() * terms["discount"].toReal();
    // The first tenfold speed-up is free. This is noted beside the run, not in it, so it is free
    // once for the player and not once for each run. Otherwise the price is cut to a whole number:
    // 50 at a discount of 0.75 costs 37.
    if (Value state = m_activity.state(); units == kTenfold && !state["hadFreeSpeedUp"].isTrue())
        state.set("hadFreeSpeedUp", true);
    else
        pay(m_player, "paygold", static_cast<std::int64_t>(price));
    run.set("clicks", run["clicks"].toInt() + units);
    return done();
}

Value Trial::reward() {
    const Value run = running();
    const Value& rules = m_activity.rules();
    const std::string card = run["card"].toText();
    // Time skipped by clicks counts as well: 40 minutes and one click make 70 minutes. The click
    // then adds another 0.1 to the chance of the card. A run collected at once still counts as one
    // minute.
    const std::int64_t minutes = std::max<std::int64_t>((kSeconds - secondsLeft(run)) / 60, 1);
    Value goods =
        goodsOf("user", "gamepoint", rules["coins"].toInt() + minutes * rules["coinsAMinute"].toInt());
    if (happens(m_call.world.random,
                run["clicks"].toInt() * kChanceAUnit + minutes * termsOf(card)["probability"].toReal()))
        addGoods(goods, goodsOf("item", card, 1));
    m_activity.state().remove("run");
    m_player.set("refineId", "");
    // The try is used up on collecting, though selectCard asks for it, so a run counts for the day
    // on which it ends.
    m_activity.useTry();
    return done({{"reward", give(m_call.world, m_player, goods)}});
}

void Trial::announce() {
    if (const Value run = m_activity.state()["run"]; run.isObject())
        m_call.push("NO_ACTIVE",
                    Value::object(
                        {{"trail", Value::object({{"card", run["card"]}, {"laveTime", secondsLeft(run)}})}}));
}

Value Trial::running() {
    if (!m_activity.state().has("run"))
        throw Refusal(Codes::ERR_PLAYER_NOT_IN_MATCH);
    return m_activity.state()["run"];
}

std::int64_t Trial::secondsLeft(const Value& run) const {
    // The start was taken from steadyNow, so the present must be as well. Clicks can pass the end
    // of the run, and the clamp then gives 0.
    const std::int64_t passed =
        m_call.world.steadyNow() - run["start"].toInt64() + run["clicks"].toInt() * kSecondsAUnit;
    return std::clamp<std::int64_t>(kSeconds - passed, 0, kSeconds);
}

const Value& Trial::termsOf(const std::string& card) const {
    return m_activity.rules()["colors"][m_call.world.tables["ci"][card]["color"].toText()];
}

} // namespace server
