/*
 * Plays one visit to a board: the constructor enters it and keeps the reply in m_run, then walk()
 * lets the wanderer take turns until the run ends, energy falls short or he turns back. The
 * wanderer sends its commands through ask(), which hands them to submit() or fight(), or sends a
 * check. Those two credit goods, follow the team's health and write what has happened into m_run,
 * which the wanderer reads for its next choice.
 */
#include "tests/support/sensible/Journey.h"

#include "client/managers/CopyProgressManager.h"
#include "client/module/BattleModule.h"
#include "client/subsys/copy/utils/PropControl.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::sensible {

namespace {

using server::dungeon::CellType;
using server::dungeon::Point;

constexpr int kLossesToTurnBack = 3;
constexpr double kHealthToWalkOn = 0.75;
constexpr double kLeftByTrap = 0.8;
constexpr int kMedicinePrice = 500;
constexpr int kBestDie = 6;
// A member's row has its health at 9 and its greatest at 10 in the reply to the entry, but at 0
// and 1 in the replies to fights.
constexpr int kHealthInCard = 9;
constexpr int kRoll = 1, kStand = 3, kEventDone = 5, kChosenDie = 6; // Kinds of actions.
constexpr std::pair<CellType, std::string_view> kModifiers[] = {
    {CellType::Desert, "Desert"}, {CellType::Marsh, "Marsh"}, {CellType::Wind, "Wind"}};

Tile tileOf(const Value& pair) {
    return {pair[0].toInt(), pair[1].toInt()};
}

} // namespace

Journey::Journey(Session& session, std::string copy)
    : m_session(session),
      m_copy(std::move(copy)),
      m_board(session.tables(), m_copy),
      m_wanderer(session.tables(), m_copy, std::bind_front(&Journey::ask, this), [this] { return m_run; }) {
    const Value entry = session.ask(&BattleModule::EnterBigMission, m_copy);
    const Value& run = entry["d"];
    CopyProgressManager::instance().updateProgress(entry["p"]);
    takeHealth(entry["t"]["members"], kHealthInCard);
    m_run = Value::object({{"faces", run["roll"]},
                           {"rolls", run["rollindex"]},
                           {"buffs", run["buff"]},
                           {"rewards", run["rewardobj"]},
                           {"used", Value::object()}});
    for (const Value& tile : run["pickuped"].items())
        Value(m_run["used"]).set(Point::of(tile).key(), true);
    m_wanderer.standAtEntry(entry);
    if (m_wanderer.lastStand.tile == Point::of(run["rolepoint"]))
        m_wanderer.lastStand = {m_wanderer.lastStand.tile, Point::of(run["direction"]),
                                Point::of(run["lastdirection"])};
}

Journey::End Journey::walk(int energyARoll) {
    while (!m_hasEnded && user().energy >= energyARoll) {
        // The losses are tested first, so that he doesn't pay for medicine just before giving up.
        if (m_wanderer.fightsLost >= kLossesToTurnBack || !healIfHurt()) {
            m_session.ask(&BattleModule::GiveUpBattle, m_copy);
            return End::Beaten;
        }
        m_run.set("walker", m_wanderer.lastStand.toValue());
        m_wanderer.takeTurn(held(GoodsTypeEnum::DICE) > 0 ? kBestDie : 0);
    }
    return m_hasEnded ? End::Won : End::Tired;
}

Value Journey::ask(Command command, const Value& params) {
    if (command.row().name == "BA_VAIL")
        return submit(params[1]);
    if (command.row().name == "BA_FIGHTNPC")
        return fight(params);
    // Whatever is neither of the two named commands goes out as CheckActive, so a new command of
    // the wanderer needs a branch of its own.
    return m_session.await(
        [&](OnReply done) { BattleModule::instance().CheckActive(m_copy, tileOf(params[1]), done); });
}

Value Journey::fight(const Value& params) {
    const Value reply = m_session.await(
        [&](OnReply done) { BattleModule::instance().FightNpc(m_copy, tileOf(params[1]), params[2], done); });
    GoodsHelper::getGoods(reply["reward"]);
    takeHealth(reply["members"], 0);
    m_session.countFight(reply["win"] == 1);
    if (reply["win"] == 1)
        Value(m_run["used"]).set(Point::of(params[1]).key(), true);
    return reply;
}

Value Journey::submit(const Value& actions) {
    const Value reply = m_session.await(
        [&](OnReply done) { BattleModule::instance().SubmitLocalData(m_copy, actions, done); });
    // Emptying the list while reading it keeps a gift from being credited again with the next
    // batch.
    for (const std::string& gift : std::exchange(m_wanderer.giftsHeard, {}))
        GoodsHelper::getGoods(m_run["rewards"][gift]);
    for (const Value& action : actions.items()) {
        const int kind = action["t"].toInt();
        if (kind == kRoll)
            m_run.set("rolls", m_run["rolls"].toInt() + 1);
        // A modifier lasts until the next die. With a roll and then a stand on a marsh in one
        // batch, the buffs become empty and then hold Marsh, so the actions must be replayed in
        // their order.
        if (kind == kRoll || kind == kChosenDie)
            m_run.set("buffs", Value::object());
        else if (kind == kStand && action["a"].isTrue())
            standOn(Point::of(action["p"]));
        else if (kind == kEventDone && action["a"]["i"].isTrue())
            Value(m_run["used"]).set(Point::of(action["a"]["p"]).key(), true);
    }
    const Value& outcome = reply["d"];
    // A bought die was not in the bag, so one comes out of it just when the reply says 0.
    if (outcome["isBuyDice"] == 0)
        copy::removeUsedProp(GoodsTypeEnum::DICE);
    if (outcome["fight"].isTrue()) {
        GoodsHelper::getGoods(outcome["reward"]);
        takeHealth(outcome["members"], 0);
    }
    if (outcome["pvp"].isObject()) {
        const Tile tile = tileOf(m_wanderer.lastStand.tile.toValue());
        m_session.countFight(m_session.gain("reward", &BattleModule::FightPVP, m_copy, tile,
                                            outcome["pvp"]["uid"].toText())["iswin"] == 1);
    }
    m_hasEnded = outcome["end"].isTrue();
    return reply;
}

void Journey::standOn(Point tile) {
    const CellType type = m_board.findCell(tile)->type;
    Value(m_run["used"]).set(tile.key(), true);
    for (const auto& [cell, key] : kModifiers) {
        if (cell == type)
            Value(m_run["buffs"]).set(key, 1);
    }
    if (type == CellType::Trap) {
        // From 0.9 a trap leaves 0.72, which is under the 0.75 to walk on, so he heals before the
        // next turn.
        m_health *= kLeftByTrap;
    } else if (type == CellType::Healer) {
        m_health = 1;
    } else if (type == CellType::Lucky) { // The first card is free.
        const Value prizes = m_session.ask(&BattleModule::GetLuckDrawItems, m_copy)["f"];
        m_session.ask(&BattleModule::GetLuckDrawItem, m_copy);
        GoodsHelper::getGoods(prizes[0]["reward"]);
    } else if (type != CellType::Fight) {
        GoodsHelper::getGoods(m_run["rewards"][tile.key()]);
    }
}

// The team counts as one body: rows of 300 of 400 and 0 of 200 give 300 / 600 = 0.5. The sums are
// doubles, so the share isn't cut to a whole number. There must be a member whose greatest health
// is above zero.
void Journey::takeHealth(const Value& members, int place) {
    double health = 0;
    double greatest = 0;
    for (const Value& member : members.items()) {
        health += member[place].toInt();
        greatest += member[place + 1].toInt();
    }
    m_health = health / greatest;
}

bool Journey::healIfHurt() {
    if (m_health >= kHealthToWalkOn)
        return true;
    if (held(GoodsTypeEnum::HEALING) == 0 && user().gamePoint < kMedicinePrice)
        return false;
    // The reply tells whether coins were paid; if not, the medicine came from the bag and must
    // leave it here too.
    if (m_session.ask(&BattleModule::UseMedicine, m_copy)["isBuy"] != 1)
        copy::removeUsedProp(GoodsTypeEnum::HEALING);
    m_health = 1;
    return true;
}

} // namespace client::sensible
