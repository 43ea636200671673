/*
 * Decides which journeys and dark battles the simulated player takes on, when he repeats old ones
 * and which he has swept. The chart is read from the server into the shared progress manager by
 * openChart, and the public methods that set out or sweep call it first, because their checks rely
 * on it. Both journeys and dark battles pass through dares, which uses the team power noted in
 * m_beatenAt after a defeat to hold him back until he has grown. Dark battles keep their progress
 * in a manager of their own, which pressOn loads and each win updates.
 */
#include "tests/support/sensible/Adventures.h"

#include <algorithm>

#include "client/configs/CopyConfigManager.h"
#include "client/configs/DarkCopyConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/DarkProgressManager.h"
#include "client/module/BattleModule.h"
#include "client/module/DarkWorldMapModule.h"
#include "client/module/WorldMapModule.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/darkLand/DarkFightData.h"
#include "client/subsys/darkLand/DarkStarBar.h"
#include "client/subsys/darkLand/Tickets.h"
#include "client/subsys/worldMap/CopyLimits.h"
#include "client/subsys/worldMap/Sweeps.h"
#include "client/subsys/worldMap/WipeData.h"
#include "tests/support/sensible/Dressing.h"
#include "tests/support/sensible/Growing.h"
#include "tests/support/sensible/Journey.h"
#include "tests/support/sensible/Team.h"

namespace client::sensible {

namespace {

// After a defeat at a team power of 1000 he tries that battle again from 1040.
constexpr double kGrowthToTryAgain = 1.04;
constexpr int kRollsOfAWalk = 20;
constexpr int kHuntsAVisit = 8;
constexpr int kLeastSweepEnergy = 15;
constexpr std::string_view kNormal = "0"; // The kind of sweep. The chart offers none of elite journeys.
constexpr int kFirstJourney = 60001;
constexpr int kFirstElite = 80001;

CopyProgressManager& progress() {
    return CopyProgressManager::instance();
}

// Only the first digit tells the kinds apart: ids that begin with 6 are counted for 60001, those
// with 8 for 80001.
int clearedFrom(int first) {
    int count = 0;
    for (const Ref<BattleConfigInfo>& copy : progress().koBattles())
        count += copy->id[0] == std::to_string(first)[0];
    return count;
}

// The chart offers nothing new for a journey that is under way or being swept.
bool canBegin(const std::string& id) {
    return progress().getWipingBattleID(id).empty() && !progress().isBattleFighting(id) &&
           progress().getLaveFightTimes(id) > 0;
}

Ref<DarkBattleConfigInfo> darkBattle(const std::string& id) {
    return DarkCopyConfigManager::instance().getBattleInfoByID(id);
}

} // namespace

void Adventures::pressOn() {
    openChart();
    for (const int first : {kFirstJourney, kFirstElite}) {
        // Walks up the ids until one is missing from the table, so the ids of a kind must follow
        // each other without a gap.
        for (int id = first;
             const auto copy = CopyConfigManager::instance().getBattleInfoByID(std::to_string(id)); ++id) {
            // setOut reads the chart again after a walk, so a journey opened by a win can still be
            // taken in this same loop.
            if (copy->copyStatus == CopyStatusEnum::NEW_OPEN && dares(*copy))
                setOut(*copy);
        }
    }
    DarkProgressManager& dark = DarkProgressManager::instance();
    const Value reply = m_session.ask(&DarkWorldMapModule::GetProcess);
    dark.updateProgress(reply["d"]);
    dark.vipTicket = reply["laveNums"].toInt();
    for (int id = Value(DarkCopyConfigManager::FIRST_COPY_ID).toInt();
         const auto battle = darkBattle(std::to_string(id)); ++id) {
        // Goes past battles already won and stops at the first that he does not dare or does not
        // win, so later ones are not tried.
        if (battle->copyStatus != CopyStatusEnum::KO && !(dares(*battle) && fightInTheDark(battle->id)))
            break;
    }
}

void Adventures::hunt() {
    for (const std::string& id : wantedMaterials(m_session))
        huntFor(id);
    // The wanted fragments are listed anew for each hunt, since the last one may have brought
    // some. none_of stops at the first id for which he really went out, so one pass makes at most
    // one hunt.
    for (int hunt = 0; hunt < kHuntsAVisit && m_session.habits.equips; ++hunt) {
        if (std::ranges::none_of(wantedFragments(), [this](const std::string& id) { return huntFor(id); }))
            return;
    }
}

void Adventures::walkAgain() {
    const std::vector<std::string> wanted = wantedMaterials(m_session);
    openChart();
    const auto isWanted = [&](const std::string& id) { return std::ranges::count(wanted, id) > 0; };
    Ref<BattleConfigInfo> best;
    // Starts from the highest journey, which stays the choice if none drops a wanted material.
    // Each lower one that does replaces it: with 4 the highest and drops in 3 and 1, the choice
    // ends at 1.
    for (int journey = eliteJourneys() - 1; journey >= 0; --journey) {
        const auto copy =
            CopyConfigManager::instance().getBattleInfoByID(std::to_string(kFirstElite + journey));
        // A journey already on file is taken up again before a new one is considered.
        if (progress().fileRecord().has(copy->id))
            return setOut(*copy);
        if (canBegin(copy->id) && (!best || std::ranges::any_of(copy->dropCards, isWanted)))
            best = copy;
    }
    if (best)
        setOut(*best);
}

void Adventures::startSweeps(Sweep length) {
    openChart();
    // The highest journeys come first, as energy may run out before the lower ones get their turn.
    for (int journey = journeys() - 1; journey >= 0; --journey)
        sweep(std::to_string(kFirstJourney + journey), length);
}

int Adventures::journeys() {
    return clearedFrom(kFirstJourney);
}

int Adventures::eliteJourneys() {
    return clearedFrom(kFirstElite);
}

int Adventures::darkBattles() {
    int count = 0;
    for (const auto& [id, deaths] : DarkProgressManager::instance().copyProgress().entries())
        count += darkBattle(id)->copyStatus == CopyStatusEnum::KO;
    return count;
}

std::string Adventures::obstacle() const {
    // Three cleared journeys make 60004 the next. This holds as long as they are cleared in order.
    const auto next =
        CopyConfigManager::instance().getBattleInfoByID(std::to_string(kFirstJourney + journeys()));
    if (!next)
        return "";
    if (next->needlv > user().level())
        return "level " + std::to_string(next->needlv);
    // Energy is the answer left over when neither the level nor a noted defeat explains the halt.
    return m_beatenAt.contains(next->id) ? "the monsters" : "energy";
}

void Adventures::openChart() {
    const Value reply = m_session.ask(&BattleModule::GetProcess);
    progress().updateProgress(reply["d"]);
    progress().foughtTimes = reply["fights"];
    progress().boughtInfos = reply["buys"];
}

bool Adventures::dares(const CampaignBattle& battle) const {
    const auto beaten = m_beatenAt.find(battle.id);
    return (beaten == m_beatenAt.end() || teamPower() >= beaten->second * kGrowthToTryAgain) &&
           chart::checkLevel(battle, "");
}

// Does nothing if the energy would not last for 20 rolls, which is 20 on a normal journey and 40
// on another. A journey on file may go on even where canBegin would refuse a new one.
void Adventures::setOut(const BattleConfigInfo& copy) {
    const int energyARoll = copy.isNormal() ? 1 : 2;
    if (user().energy < kRollsOfAWalk * energyARoll ||
        !(progress().fileRecord().has(copy.id) || canBegin(copy.id)) || !worldMap::checkReadyToSetOut(copy))
        return;
    // Only a defeat is noted, with the power he had then. Other endings leave him free to try
    // again at once.
    if (Journey(m_session, copy.id).walk(energyARoll) == Journey::End::Beaten)
        m_beatenAt[copy.id] = teamPower();
    openChart();
}

bool Adventures::fightInTheDark(const std::string& id) {
    if (!chart::checkRoomInBag() || !darkLand::checkEnergy(id, 1))
        return false;
    // Each round is a request of its own, named by the battle and the round, as in "7_1" and
    // "7_2". Only the reply that ends the chain brings the reward and the result, so the whole
    // chain counts as one fight.
    for (int round = 1;; ++round) {
        const darkLand::DarkFightData fight(
            m_session.ask(&DarkWorldMapModule::Fight, id + "_" + std::to_string(round)));
        if (!fight.endsChain())
            continue;
        GoodsHelper::getGoods(fight.reward);
        m_session.countFight(fight.iswin == 1);
        if (fight.iswin == 1)
            DarkProgressManager::instance().recordWin(id, fight.dieNum);
        else
            m_beatenAt[id] = teamPower();
        return fight.iswin == 1;
    }
}

// Fights in the battle that drops it most likely, of those that list it.
bool Adventures::huntFor(const std::string& id) {
    Ref<DarkBattleConfigInfo> best;
    for (const std::string& place : DarkProgressManager::instance().copyProgress().entries().keys()) {
        const auto battle = darkBattle(place);
        // The fewer cards a battle lists, the likelier each is taken to be. With lists of 4, 3 and
        // 3 the last one wins, because an equal length replaces the earlier choice.
        if (battle->copyStatus == CopyStatusEnum::KO && std::ranges::count(battle->dropCards, id) > 0 &&
            dares(*battle) && (!best || battle->dropCards.size() <= best->dropCards.size()))
            best = battle;
    }
    if (!best || !chart::checkRoomInBag() || !darkLand::checkEnergy(best->id, 1))
        return false;
    // With full stars and a ticket the battle is swept instead of fought.
    if (DarkProgressManager::instance().getCopyStar(best->id) == darkLand::DarkStarBar::kMostStars &&
        darkLand::ticketsHeld() > 0)
        darkLand::creditSweep(m_session.ask(&DarkWorldMapModule::startWipe, best->id, 1, 0));
    else
        fightInTheDark(best->id);
    // Means that he went, not that he won. After a defeat dares holds him back from that battle,
    // so the next hunt may choose another.
    return true;
}

void Adventures::sweep(const std::string& id, Sweep length) {
    // The cheap checks come first and spare a request. The true cost is known only from the offer,
    // so energy is compared once more below.
    if (!progress().isDone(id) || !canBegin(id) || !worldMap::checkFreePlace(id) ||
        !chart::checkRoomInBag() || user().energy < kLeastSweepEnergy)
        return;
    const worldMap::WipeItemData offer =
        worldMap::WipeData(m_session.ask(&WorldMapModule::initWipe, id, kNormal))
            .level(static_cast<int>(length));
    if (user().energy < offer.energyCost)
        return;
    m_session.gain("reward", &WorldMapModule::startWipe, id, offer.id, 0, 0, kNormal);
    // Uses the time level of the same offer that was just started, so the client's own record
    // agrees with the request.
    worldMap::sweeps::begin(id, offer.timeLevel);
}

} // namespace client::sensible
