/*
 * Gives three feature screens a hint that is shown once. Each onShow asks beginsHint whether to
 * point at the first action; hooks for the actions that follow then remove the pointer, speak, or
 * offer the next screen. The callbacks handed to other objects go through whileAlive, because
 * those objects may call late.
 */
#include "client/managers/guide/panels/hints/FeatureHints.h"

#include "client/MenuBtnEnum.h"
#include "client/managers/guide/control/MutualMasker.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/subsys/skyArena/ChallengePanel.h"

#include <string_view>
#include <utility>

namespace client::guide {

namespace {

using namespace GuideType;

constexpr PointerPlace kAtChallenge{{543, 645}};
constexpr PointerPlace kAtWayHome{{56, 145}};
constexpr PointerPlace kAtTitleUpgrade{{505, 850}};
constexpr PointerPlace kAtFirstTower{{540, 855}};
constexpr double kSecondsToChallenge = 1.2;
constexpr double kSecondsAfterTitle = 1;

// True only once for a player.
bool beginsHint(std::string_view step) {
    // The step is marked when the hint begins, not when the player follows it, so leaving halfway
    // does not bring it back.
    const bool isDue = isHintDue(step);
    if (isDue)
        markSeen(step);
    return isDue;
}

} // namespace

void WeakSkyArenaPanel::onShow() {
    SkyArenaPanel::onShow();
    if (!beginsHint(SKYARENA_OPERATE))
        return;
    m_script->maskAfter(kSecondsToChallenge, MutualMasker::kNoCover, kAtChallenge);
    skyArena::ChallengePanel& challenges = *p_challengePanel;
    challenges.onStartFight = m_script->whileAlive([this] { m_script->removeMask(); });
    challenges.onVictoryAniComplete = m_script->whileAlive([this] { m_script->point(kAtWayHome); });
    // The first completed fight ends the hint: with both hooks cleared, later fights neither point
    // home nor repeat the offer.
    challenges.onFightComplete = m_script->whileAlive([this, &challenges] {
        m_script->offer("GUIDE_TO_UP_TITLE", MenuBtnEnum::TITLE);
        challenges.onVictoryAniComplete = challenges.onFightComplete = nullptr;
    });
}

void WeakTitlePanel::onShow() {
    TitlePanel::onShow();
    m_isHinting = beginsHint(TITLE_OPERATE);
    if (m_isHinting)
        m_script->point(kAtTitleUpgrade);
}

void WeakTitlePanel::onCloseAndGuide() {
    if (m_isHinting)
        m_script->lockFor(kSecondsAfterTitle, [this] { m_script->talk("chenghaowan"); });
}

void WeakGuidePrisonEscapePanel::onShow() {
    PrisonEscapePanel::onShow();
    m_isHinting = beginsHint(PRISONESCAPE_OPERATE);
    if (m_isHinting)
        m_script->point(kAtFirstTower);
}

void WeakGuidePrisonEscapePanel::onFightComplete() {
    PrisonEscapePanel::onFightComplete();
    // Clearing the flag as it is read limits the dialogue and the offer to the first fight after
    // the hint.
    if (!std::exchange(m_isHinting, false))
        return;
    m_script->talk("jianyuta", [this] {
        m_script->offer("GUIDE_TO_TRAIN", MenuBtnEnum::UPGRADE, Value::object({{"jumpToTrainGuide", true}}));
    });
}

} // namespace client::guide
