/*
 * Guides the player through one trial: pick a card, speed it up, claim the reward. updateDisplay
 * connects the game panel's hooks to the script and the picker guide, and pointAtNext derives the
 * next move from the trial's data instead of counting steps. Thus the lesson can resume at any
 * point, for instance when a card is already on its way.
 */
#include "client/managers/guide/panels/refineMeeting/StrongGuideRefineMeetingPanel.h"

#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/net/Codes.h"
#include "client/subsys/selectCardPanel/CardItem.h"

namespace client::guide {

namespace {

using GuideType::REFINE_MEETING_OPERATE;

constexpr engine::Rectangle kPickCard{62, 510, 241, 282};
constexpr engine::Rectangle kTenfoldSpeed{394, 820, 172, 110};
constexpr engine::Rectangle kReward{342, 510, 241, 282};
constexpr double kSecondsToPick = 0.5;
constexpr double kSecondsToSpeed = 0.7;
constexpr double kSecondsToReward = 1.5;

} // namespace

StrongGuideRefineMeetingPanel::StrongGuideRefineMeetingPanel() {
    // game() casts to this type without a check, so the base class must find this factory before
    // it builds its game panel.
    p_gamePanelClass = [] { return make<StrongGuideGamePanel>(); };
}

void StrongGuideRefineMeetingPanel::updateDisplay(const refineMeeting::RefineMeetingData& data) {
    RefineMeetingPanel::updateDisplay(data);
    if (!isRunning(REFINE_MEETING_OPERATE))
        return;
    game().setNamespace(PageMode::Tutorial);
    // Repeated at each update while the step runs; assigning the hooks again merely replaces them
    // with equal ones.
    followGame();
    if (!m_picker->isOpen() && !m_isClaimed) // Else news have come in the middle of a step.
        pointAtNext();
}

void StrongGuideRefineMeetingPanel::followGame() {
    StrongGuideGamePanel& trial = game();
    trial.onSelectCardPanelShow = [this] { m_picker->onShow(); };
    trial.onUpdateDataComplete = [this] { m_picker->onRowsBuilt(); };
    trial.onItemSelectStateChange = [this](const selectCardPanel::CardItem& row) {
        m_picker->onRowChanged(row);
    };
    trial.onSelectCardPanelHide = [this] { m_picker->onHide(); };
    // The server may take or refuse the card before or after the picker closes: check after each of these.
    trial.onSelectCardPanelHideComplete = trial.onCardSelect1 =
        trial.onSpeedComplete = [this] { pointAtNext(); };
    trial.onSpeedFailed = [this](const Value& reply) {
        // A missing reply leaves the speed-up on offer, while a refusal sends pointAtNext to the
        // reward, so the player is not stuck at a button that does not work.
        m_canSpeedUp = isMissing(reply); // It may still work, and an early claim brings little.
        pointAtNext();
    };
    trial.onSpeed = trial.onGetReward = [this] { m_script->removeMask(); };
    // Keeps updates that arrive during the reward animation from pointing at a new move.
    trial.onRewardGetted = [this] { m_isClaimed = true; };
    trial.onRewardGettedAnim = [this] {
        // The step is completed after the dialogue, not at the claim, because completing it leads
        // away from here.
        m_script->talk("shilianwan", [] { GuideManager::instance().completeStep(REFINE_MEETING_OPERATE); });
    };
}

void StrongGuideRefineMeetingPanel::pointAtNext() {
    struct Move {
        engine::Rectangle hole;
        double seconds;
    };
    // Evaluated twice: now for the delay, and after the lock for the hole, since the data may
    // change meanwhile. An empty cardId gives kPickCard after 0.5 s; a card with leaveTime 300
    // gives kTenfoldSpeed after 0.7 s, or kReward after 1.5 s if speeding up was refused. If
    // leaveTime drops to 0 during the 0.7 s, the hole is already the reward's.
    auto next = [this] {
        const refineMeeting::RefineMeetingData& trial = game().data();
        if (trial.cardId.empty())
            return Move{kPickCard, kSecondsToPick};
        return trial.leaveTime > 0 && m_canSpeedUp ? Move{kTenfoldSpeed, kSecondsToSpeed}
                                                   : Move{kReward, kSecondsToReward};
    };
    m_script->removeMask();
    m_script->lockFor(next().seconds, [this, next] { m_script->mask(next().hole); });
}

} // namespace client::guide
