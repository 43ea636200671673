/*
 * Leads the player through a first battle in the dark land and then towards the equipment.
 * `onShow` picks the running step, and `m_stepName` steers the later hooks until `onFinishFight`.
 * A battle of two rounds is scripted: recorded fights replace the server's for display, while the
 * win is still read from `p_fightData`. The battle's field comes from a factory in a shared
 * manager, so the screen must put the plain one back when the battle or the screen ends.
 */
#include "client/managers/guide/panels/dark/StrongGuideDark.h"

#include "client/components/Labels.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideFightRecord.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/Holes.h"
#include "client/managers/guide/panels/dark/GuideFightField.h"
#include "client/subsys/darkLand/DarkWorldMap.h"
#include "client/subsys/darkLand/WorldMapBtn.h"
#include "client/subsys/fight/AttackMoviePlayManager.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Timer.h"
#include "engine/display/Quad.h"

#include <utility>

namespace client::guide {

namespace {

using namespace GuideType;
using fight::AttackMoviePlayManager;

constexpr engine::Rectangle kChallenge{142, 671, 125, 65};
constexpr engine::Rectangle kHomeMenu{0, 847, 113, 115};
constexpr double kBattlePadding = 10;
constexpr double kPause = 1;
constexpr int kScriptedRounds = 2;

constexpr engine::Rectangle kDefeatText{0, 350, 640, 200};
constexpr double kDefeatTextSize = 32;
constexpr double kMillisecondsToDefeat = 100;
constexpr double kMillisecondsToHope = 1500;

bool isWon(std::string_view battle) {
    // A battle counts as won once the progress holds some text under its index.
    return !DarkProgressManager::instance().copyProgress()[battle].toText().empty();
}

void reportFirstBattle() {
    reportThenComplete(DARK_FIGHT, [] {
        // `onLineComplete` takes no name, so check that this line is still the running one before
        // completing it.
        if (!isRunning(DARK_FIGHT))
            steps().onLineComplete();
    });
}

} // namespace

void StrongGuideDark::onShow() {
    DarkWorldMapPanel::onShow();
    // Empty when neither step is running; `onFinishFight` then leaves the player alone.
    m_stepName = firstRunning({DARK_FIGHT, Use_EQUIP});
    if (m_stepName != DARK_FIGHT)
        return;
    const auto& page = static_cast<darkLand::DarkWorldMap&>(*p_chapterMaps->findPage(0));
    const darkLand::WorldMapBtn& first = *page.btnList.front();
    if (!isWon(first.p_index))
        return m_script->maskAround(first.main(), kBattlePadding);
    // The battle was won, but the game ended before that was reported. It can't be fought twice: report it.
    reportFirstBattle();
    // Also clears the step, and points the way on as after a real battle.
    onFinishFight();
}

void StrongGuideDark::onDispose() {
    if (m_defeat)
        m_defeat->dispose();
    // The manager outlives this screen. If the player leaves in mid-battle, later battles would
    // otherwise get the tutorial's field.
    restoreField();
    DarkWorldMapPanel::onDispose();
}

void StrongGuideDark::addSelectPanel() {
    if (m_stepName == Use_EQUIP && m_hasShownPopUp && p_fightData)
        return; // After the battle, the pop-up would cover the way back to the equipment.
    DarkWorldMapPanel::addSelectPanel();
    if (m_stepName == DARK_FIGHT)
        m_script->lockFor(kPause,
                          [this] { m_script->talk("nian2", [this] { m_script->mask(kChallenge); }); });
    else if (m_stepName == Use_EQUIP && !std::exchange(m_hasShownPopUp, true))
        m_script->maskAfter(kPause, kChallenge);
}

void StrongGuideDark::onStartFight() {
    m_script->removeMask();
    // Only the last round goes on from here. With two rounds, the first call returns at `curRound`
    // 1, and the second shows the defeat and reports the win.
    if (m_stepName != DARK_FIGHT || p_fightData->curRound < p_fightData->totalRound)
        return;
    if (isScripted())
        showDefeat();
    // The result is known before the last round is played, so it is reported now rather than after
    // the replay.
    if (p_fightData->iswin == 1) // Else he fights it again: the next lesson needs what it brings.
        reportFirstBattle();
}

void StrongGuideDark::playerEnter(const std::string& leader, const std::string& enemy) {
    // The rounds shown are recorded ones, so the enemy's leader is replaced along with them.
    DarkWorldMapPanel::playerEnter(leader,
                                   isScripted() ? std::string(GuideFightRecord::kDarkCaptain) : enemy);
}

void StrongGuideDark::playFight(const Value& record, const BattlePlayer::PlayOptions& options) {
    if (!isScripted())
        return DarkWorldMapPanel::playFight(record, options);
    // Round 1 plays the defeat on a new field. Round 2 plays the victory with `isNew` false, since
    // `GuideFightField` tells its rounds apart by what it kept from the first.
    const bool isFirst = p_fightData->curRound == 1;
    if (isFirst) {
        AttackMoviePlayManager::instance().SetFightFieldNull();
        AttackMoviePlayManager::instance().fightFieldClass = [] { return make<GuideFightField>(); };
        // Tells `restoreField` that there is a factory to put back.
        m_hasOwnField = true;
    }
    GuideFightRecord& records = GuideFightRecord::instance();
    records.setCurRecordId(isFirst ? GuideFightRecord::kDarkDefeat : GuideFightRecord::kDarkVictory);
    DarkWorldMapPanel::playFight(records.getGuideRecord(), {.isNew = isFirst, .showSpeedUp = true});
}

void StrongGuideDark::onFinishFight() {
    if (m_stepName.empty())
        return;
    if (m_stepName == DARK_FIGHT)
        m_stepName = {};
    m_script->lockFor(kPause, [this] {
        restoreField();
        // If the battle could not be reported, the way through the home screen leads here again.
        m_script->mask(isRunning(DARK_FIGHT) ? kHomeMenu : holes::kEquipMenu);
    });
}

bool StrongGuideDark::isScripted() const {
    // The step alone isn't enough: a battle with another number of rounds has no matching records
    // and plays as the server sent it.
    return m_stepName == DARK_FIGHT && p_fightData->totalRound == kScriptedRounds;
}

void StrongGuideDark::showDefeat() {
    m_defeat = make<engine::Container>();
    m_defeat->add<engine::Quad>({}, DesignSurface::kSize.width, DesignSurface::kSize.height, engine::kBlack);
    addLabel(*m_defeat, kDefeatText, LanguageHelper::T("敌人过于强大，我们的队伍全灭！！"),
             centred(kDefeatTextSize));
    // These timers count in milliseconds, unlike the script's `after`. Both start now, so the text
    // goes up at 100 and comes down at 1500, about 1.4 seconds later. Disposing of the view
    // earlier, as `onDispose` does, cancels what is left.
    engine::Timers::instance().after(kMillisecondsToDefeat, m_defeat->whileAlive([view = m_defeat.get()] {
        MessageBoxManager::instance().AddObject(view, {.x = 0, .y = 0, .hasEffect = false});
    }));
    engine::Timers::instance().after(kMillisecondsToHope,
                                     m_defeat->whileAlive([view = m_defeat.get()] { view->dispose(); }));
}

void StrongGuideDark::restoreField() {
    // May be called repeatedly: after a battle and again on leaving, only the first call changes
    // the manager.
    if (!std::exchange(m_hasOwnField, false))
        return;
    AttackMoviePlayManager::instance().SetFightFieldNull();
    AttackMoviePlayManager::instance().fightFieldClass = AttackMoviePlayManager::makePlainField;
}

} // namespace client::guide
