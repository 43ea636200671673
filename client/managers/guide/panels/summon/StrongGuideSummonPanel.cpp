/*
 * Leads a new player through one draw, step by step, with masks that leave one hole to tap,
 * pointers and locks. onShow locks the screen, and pointOnPage sets the first hole once both the
 * pictures and the entry data have arrived. The draw goes out through GuideSummonModule with the
 * guide step attached, and its result is followed from showCardView through the card panel to the
 * home button. When the step is not running, the overrides leave the work to SummonPanel or do
 * nothing.
 */
#include "client/managers/guide/panels/summon/StrongGuideSummonPanel.h"

#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/core/Steps.h"
#include "client/managers/guide/data/GuideType.h"
#include "client/managers/guide/panels/GuideModules.h"
#include "client/managers/guide/panels/Holes.h"
#include "client/net/Codes.h"
#include "client/subsys/summon/SummonNormalView.h"

namespace client::guide {

namespace {

// For each page: on the cards' page the single draw, on the others the way to the cards' page.
constexpr engine::Rectangle kHoleOfPage[] = {{574, 532, 65, 68}, {131, 777, 165, 75}, {3, 532, 65, 68}};
constexpr engine::Rectangle kCloseCard{247, 789, 170, 90};
constexpr PointerPlace kAtDrawnCard{{320, 585}};
constexpr double kMoment = 0.5;
constexpr double kSecondsToAdmire = 2;

} // namespace

void StrongGuideSummonPanel::onShow() {
    SummonPanel::onShow();
    m_isTeaching = isRunning(GuideType::SUMMON_OPERATE);
    if (!m_isTeaching)
        return;
    m_script->lock();
    p_normalView->onLoadedComplete = m_script->whileAlive([this] {
        m_hasPictures = true;
        pointOnPage();
    });
}

void StrongGuideSummonPanel::onTouchHome() {
    if (m_isTeaching)
        GuideManager::instance().completeStep(GuideType::SUMMON_OPERATE);
    else
        SummonPanel::onTouchHome();
}

void StrongGuideSummonPanel::onTouchRight() {
    // Before the prices arrive no page hole exists, and after the draw the masks belong to later
    // steps. In between, the old hole must go and the screen stay locked while the page moves;
    // onScrollComplete then points anew.
    if (m_isTeaching && m_hasPrices && !m_hasDrawn) {
        m_script->removeMask();
        m_script->lock();
    }
    SummonPanel::onTouchRight();
}

void StrongGuideSummonPanel::onScrollComplete() {
    SummonPanel::onScrollComplete();
    pointOnPage();
}

void StrongGuideSummonPanel::onSummonEnterData(const Value& reply) {
    SummonPanel::onSummonEnterData(reply);
    m_hasPrices = isDone(reply);
    pointOnPage();
}

void StrongGuideSummonPanel::startSummon(int kind, int count, OnReply onReply) {
    if (!m_isTeaching)
        return SummonPanel::startSummon(kind, count, std::move(onReply));
    // Holds off further taps until the reply has come and showCardView unlocks the screen.
    m_script->lock();
    GuideSummonModule::instance().SyncSummon(kind, count, GuideType::SUMMON_OPERATE, kComplete,
                                             std::move(onReply));
}

void StrongGuideSummonPanel::onSummonSuccess(const Value& reply) {
    // Set before anything else, so that a delayed callback of pointOnPage cannot lay a page hole
    // over the result.
    m_hasDrawn = isDone(reply);
    m_script->removeMask();
    SummonPanel::onSummonSuccess(reply);
}

void StrongGuideSummonPanel::showCardView() {
    SummonPanel::showCardView();
    m_script->unlock();
    if (!m_isTeaching)
        return;
    if (!p_summonViewControl) // The draw has brought nothing.
        return m_script->maskAfter(kMoment, holes::kHome);
    if (!hasDrawnCard()) // The result closes as it always does.
        return;
    p_summonViewControl->setHint("GUIDE_TAP_DRAWN_CARD"); // Here, only a tap on the card itself counts.
    m_script->point(kAtDrawnCard);
}

void StrongGuideSummonPanel::onCardPanelShow() {
    if (!m_isTeaching)
        return;
    m_script->removeMask();
    m_script->maskAfter(kSecondsToAdmire, kCloseCard);
}

void StrongGuideSummonPanel::onCardPanelHide() {
    if (!m_isTeaching)
        return;
    m_script->removeMask();
    // The result behind the card has to close too before the hole for the home button appears.
    closeResult();
    m_script->maskAfter(kMoment, holes::kHome);
}

void StrongGuideSummonPanel::onTouchHandler(const engine::Touch& touch) {
    // During the lesson a drawn card keeps touches from the usual handler.
    if (!m_isTeaching || !hasDrawnCard())
        SummonPanel::onTouchHandler(touch);
}

void StrongGuideSummonPanel::onTouchStage() {
    // showCardView sets no hole when the result has no drawn card, so the way home is shown from
    // here.
    if (m_isTeaching)
        m_script->maskAfter(kMoment, holes::kHome);
}

void StrongGuideSummonPanel::pointOnPage() {
    if (!m_isTeaching || !m_hasPictures || !m_hasPrices || m_hasDrawn)
        return;
    // The page is read only when the delay ends, so the hole fits the page then in view: with
    // p_viewPage at 1 it is {131, 777, 165, 75}. The index must stay within 0 to 2.
    m_script->lockFor(kMoment, [this] {
        if (!m_hasDrawn)
            m_script->mask(kHoleOfPage[p_viewPage]);
    });
}

} // namespace client::guide
