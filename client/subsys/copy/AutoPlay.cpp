/*
 * Plays the map by itself on a timer. Each tick first raises `AUTO_CLICK` for whatever waits for a
 * tap, then lets `onCheckSelfMotion` heal the team or roll, unless a message is open. The running
 * timer doubles as the sign that automatic play is on.
 */
#include "client/subsys/copy/AutoPlay.h"

#include "client/managers/AutoClickManager.h"
#include "client/managers/LayerManager.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/copy/ui/popup/SelfMotionDiceTipPanel.h"

namespace client::copy {

namespace {

constexpr double kTickMilliseconds = 2000;

} // namespace

AutoPlay::AutoPlay(FightPanel& screen) : m_screen(screen), m_timer(make<engine::Timer>(kTickMilliseconds)) {
    m_timer->on(engine::event::kTimer, screen.whileAlive([this] { onTick(); }));
}

AutoPlay::~AutoPlay() = default;

void AutoPlay::start() {
    m_awake.set(true);
    // Forgotten at each start, so that a player who still has to act is told again.
    m_isUpToPlayer = false;
    m_timer->start();
    // The first check doesn't wait for the timer.
    onCheckSelfMotion();
}

void AutoPlay::stop() {
    m_awake.set(false);
    m_timer->stop();
}

bool AutoPlay::usesMedicine() const {
    return m_timer->isRunning() && FightPanel::popupHelper()->selfMotionTip().isSelect();
}

void AutoPlay::onTick() {
    AutoClickManager::instance().raise(AutoClickEvent::AUTO_CLICK);
    // The signal may have answered a pop-up, and that may have ended automatic play, or the run.
    if (m_timer->isRunning() && LayerManager::instance().messageParent->childCount() == 0)
        onCheckSelfMotion();
}

void AutoPlay::onCheckSelfMotion() {
    BattleMap& map = m_screen.mapPanel();
    const auto warning = m_screen.uiLayer().teamBar->checkIsHaveWarn();
    if (map.canRoll() && usesMedicine() && warning.isAny())
        m_screen.useMedicine();
    // `isIdle` without `canRoll` means a fork; a team that is all down needs healing.
    const bool isUpToPlayer = map.isIdle() && (!map.canRoll() || warning.isAllDown());
    // True only from the second such check in a row. The first reaches `DoRoll` and its notice,
    // later ones stay quiet, and once the player has acted rolling goes on.
    const bool isTold = std::exchange(m_isUpToPlayer, isUpToPlayer) && isUpToPlayer;
    if (!isTold) // `DoRoll` tells him.
        map.DoRoll();
}

} // namespace client::copy
