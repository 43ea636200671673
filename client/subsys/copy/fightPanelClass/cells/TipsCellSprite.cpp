/*
 * Shows an event's tip button and, on a tap, asks the server whether the event is active before it
 * picks a dialog. The tap leads through onTriggered() to onGetActiveResult(), and both demand an
 * idle board. Apart from that, createEffect() keeps the button twitching by starting itself again
 * after each pulse, until the button is hidden.
 */
#include "client/subsys/copy/fightPanelClass/cells/TipsCellSprite.h"

#include "client/components/Say.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/DialogControl.h"
#include "client/subsys/copy/fightPanelClass/cells/EventTileCell.h"
#include "client/subsys/copy/utils/TileInfo.h"
#include "engine/app/App.h"
#include "engine/base/Random.h"

namespace client::copy {

namespace {

constexpr double kRestingScale = 0.8;
constexpr double kPulseScale = 0.9;
constexpr double kPulseSeconds = 0.1;
constexpr int kPulseRuns = 4;
constexpr double kLeastPause = 2;
constexpr double kPauseSpread = 3;

} // namespace

// The tile is kept by reference, so it must outlive the button.
TipsCellSprite::TipsCellSprite(Ref<engine::Texture> picture, const TileInfo& eventTile)
    : GameButton(std::move(picture)), m_eventTile(eventTile) {
    setName("eventTip");
    // The pivot is the middle of the bottom edge, so the button swells upwards from its foot
    // instead of around its centre.
    setPivot({width() / 2, height()});
    createEffect();
}

void TipsCellSprite::setVisible(bool isVisible) {
    GameButton::setVisible(isVisible);
    // Stopping first breaks the chain of pulses when the button is hidden. It also keeps a second
    // setVisible(true) from running two chains side by side.
    engine::App::instance().gameClock().stopTweens(*this);
    if (isVisible)
        createEffect();
}

void TipsCellSprite::onTriggered() {
    GameButton::onTriggered();
    // Only while the board is idle: the tip's dialog would replace a cell's, which would then never complete.
    const BattleMap& map = fightPanel().mapPanel();
    if (!map.isIdle())
        return;
    ActionManager::instance().flush();
    BattleModule::instance().CheckTipsActive(
        map.copyid, m_eventTile.point.tile(),
        whileAlive([this](const Value& reply) { onGetActiveResult(reply); }));
}

void TipsCellSprite::onGetActiveResult(const Value& reply) {
    // The cast gives null when the tile has no cell or one of another class, and the reply is then
    // dropped.
    const auto* event = dynamic_cast<const EventTileCell*>(m_eventTile.tilecell.get());
    const BattleMap& map = fightPanel().mapPanel();
    // Idleness is tested again because the board may have started something between the tap and
    // the reply.
    if (!succeeded(reply) || !event || !map.isIdle())
        return;
    // The reply's second value selects the dialog; an empty result means there is none to show,
    // and the player gets an alert instead.
    const std::string dialog = event->GetTipsDialog(reply["a"][1].text());
    if (dialog.empty())
        say::alert("FIGHT_NOT_HAPPEN");
    else
        map.dialogControl().ShowDialog(dialog);
}

void TipsCellSprite::createEffect() {
    setScale(kRestingScale);
    // A fresh pause is drawn for each round, so several tips do not twitch in step. A draw of 0.5
    // gives 2 + 3 * 0.5 = 3.5 seconds.
    const double pause = kLeastPause + kPauseSpread * engine::Random::instance().real();
    engine::App::instance().gameClock().tween(*this,
                                              {.seconds = kPulseSeconds,
                                               .delay = pause,
                                               .runs = kPulseRuns,
                                               .thereAndBack = true,
                                               .onComplete = whileAlive([this] { createEffect(); })},
                                              {{engine::Property::Scale, kPulseScale}});
}

} // namespace client::copy
