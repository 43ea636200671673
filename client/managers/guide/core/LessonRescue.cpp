#include "client/managers/guide/core/LessonRescue.h"

#include <cmath>
#include <utility>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBox.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/control/GuideControlHelper.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/utils/TileInfo.h"
#include "engine/app/App.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/display/Stage.h"

namespace client::guide {

namespace {

constexpr double kMomentMilliseconds = 500;
constexpr int kMostTaps = 3;

// The lesson, and the place that its hand wants tapped; empty unless only that place is open. In a journey it
// is another wish wherever the captain stands: who has moved on has got on, though he taps the same button.
std::string wishOfHand() {
    const MutualMasker& masker = controls().masker();
    const engine::Rectangle& hole = masker.hole();
    if (runningLesson().empty() || !masker.parent() || !masker.isVisible() || !masker.darkens() ||
        hole.isEmpty())
        return {};
    std::string wish = std::string(runningLesson()) + " at " + std::to_string(std::lround(hole.x)) + ',' +
                       std::to_string(std::lround(hole.y));
    if (const copy::FightPanel* dungeon = Game::instance().fightPanel(); dungeon && dungeon->isRunning())
        wish += " from " + dungeon->mapPanel().role().standTile().point.joined(',');
    return wish;
}

bool isScreenFree() {
    return !MessageBoxManager::instance().topBox() && engine::App::instance().gameStage().isTouchable() &&
           LayerManager::instance().messageParent->isTouchable();
}

} // namespace

LessonRescue::LessonRescue() {
    engine::App::instance().gameStage().on(
        engine::event::kTouch,
        whileAlive([this](const engine::Event& event) { onTouch(*event.data<engine::Touch>()); }));
}

void LessonRescue::onTouch(const engine::Touch& touch) {
    if (touch.phase != engine::TouchPhase::Began || m_isLookDue || !isScreenFree())
        return; // Hasty taps count as one.
    const std::string wish = wishOfHand();
    if (wish.empty() ||
        !controls().masker().hole().contains(touch.positionIn(*LayerManager::instance().messageParent)))
        return;
    if (!m_taps.contains(wish)) { // The lesson gets on.
        for (auto& [other, taps] : m_taps)
            taps = 0;
    }
    ++m_taps[wish];
    lookSoon();
}

void LessonRescue::lookSoon() {
    if (!std::exchange(m_isLookDue, true))
        engine::Timers::instance().after(kMomentMilliseconds, whileAlive([this] {
                                             m_isLookDue = false;
                                             look();
                                         }));
}

void LessonRescue::look() {
    const auto wish = m_taps.find(wishOfHand());
    if (wish == m_taps.end() || wish->second < kMostTaps)
        return;
    if (!isScreenFree())
        return lookSoon();
    engine::trace("no way on: " + wish->first);
    m_taps.clear();
    say::ask("GUIDE_SKIP", whileAlive([this, lesson = std::string(runningLesson())] { skip(lesson); }),
             "GUIDE_SKIP_YES", "GUIDE_SKIP_NO");
}

// If the server doesn't hear of this, it has the lesson taught again at the next login. If it refuses, it
// would do so at every login: then the device remembers.
void LessonRescue::skip(const std::string& lesson) {
    GuideBattleModule::instance().SaveStep(lesson, kComplete, [lesson](const Value& reply) {
        if (!isDone(reply) && !isMissing(reply))
            markSeen(std::string(GuideStateHelper::kSkipped) + lesson);
        if (isRunning(lesson))
            GuideManager::instance().endStep(lesson);
        // The server may have given and opened what the next lesson needs.
        catchUp::doubtGoods();
        DarkProgressManager::instance().isInDoubt = true;
        Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    });
}

} // namespace client::guide
