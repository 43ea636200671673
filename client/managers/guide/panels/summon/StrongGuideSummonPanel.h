/*
 * Declares the summon panel for the guide's first draw, whose overrides turn the panel's own
 * events into steps of the lesson and share four flags to know how far it has come.
 */
#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/module/Command.h"
#include "client/subsys/summon/SummonPanel.h"
#include "engine/display/Touch.h"

namespace client::guide {

// The first draw: turn to the cards, draw one, look at it, and go home.
class StrongGuideSummonPanel final : public summon::SummonPanel, public IStrongStepPanel {
protected:
    void onShow() override;
    void onTouchHome() override;
    void onTouchRight() override;
    void onScrollComplete() override;
    void onSummonEnterData(const Value& reply) override;
    void startSummon(int kind, int count, OnReply onReply) override;
    void onSummonSuccess(const Value& reply) override;
    void showCardView() override;
    void onCardPanelShow() override;
    void onCardPanelHide() override;
    void onTouchHandler(const engine::Touch& touch) override;
    void onTouchStage() override;

private:
    void pointOnPage();

    Ref<GuideScript> m_script = make<GuideScript>();
    bool m_isTeaching = false;
    // Pictures and prices come separately and in either order; pointOnPage waits for both.
    bool m_hasPictures = false;
    bool m_hasPrices = false;
    // From here on no page hole is set, even if the pages scroll again.
    bool m_hasDrawn = false;
};

} // namespace client::guide
