#pragma once

#include <vector>

#include "client/components/OptimizeScrollContainer.h"
#include "client/components/PanelBase_SL.h"
#include "client/net/RequestInfo.h"
#include "client/subsys/summon/DrawShow.h"
#include "client/subsys/summon/EquipmentPopUps.h"
#include "client/subsys/summon/SummonActivityView.h"
#include "client/subsys/summon/SummonNormalView.h"
#include "client/subsys/summon/SummonPlatinumView.h"
#include "client/subsys/summon/SummonViewControl.h"

namespace client::summon {

// Where the player draws equipment and cards, on three pages. SummonPanel.cpp has the pages, Drawing.cpp the
// way from a tap to the result.
class SummonPanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

    virtual void onTouchHome();
    virtual void onTouchRight();
    virtual void onScrollComplete();
    virtual void onSummonEnterData(const Value& reply);
    virtual void onSummon(int kind, int count);
    // `onReply` credits the cards, and then calls `onSummonSuccess`.
    virtual void startSummon(int kind, int count, RequestInfo::Callback onReply);
    virtual void onComplete(const Ref<AnimationSprite>& animation);
    virtual void showCardView();
    virtual void onCardPanelHide() {}
    virtual void onCardPanelShow() {}
    virtual void onTouchHandler(const engine::Touch& touch); // At any touch while the result is on top.
    virtual void onTouchStage() {}                           // A touch closes the result.
    virtual void onSummonSuccess(const Value& reply);

    void closeResult();
    bool hasDrawnCard() const; // Souls don't count, as there is nothing to look at.

    Ref<OptimizeScrollContainer> p_scrollContainer;
    Ref<SummonNormalView> p_normalView;
    Ref<SummonPlatinumView> p_platinumView;
    Ref<SummonActivityView> p_activityView;
    int p_viewPage = 0;
    int p_summonType = 0;
    bool p_isCreated = false;
    Ref<SummonViewControl> p_summonViewControl;

private:
    void build();
    void buildPager(engine::Container& content);
    void loadPage(); // The one in view.
    void turnTo(int page, double seconds);
    void showArrows();
    void showOffers(const Value& reply);
    void showFreeDraws(const Value& reply);

    void onEquipSummon(int pool, int count);
    void drawEquipment(int pool, int count);
    void onEquipmentDrawn(int pool, const Value& reply);
    void reveal(const Value& goods, std::string_view armature);
    void showCard(const std::string& id);
    void showEquipment(const std::string& id);
    void onEquipmentClosed();

    Ref<engine::Image> m_cardsGround;
    Ref<GameButton> m_left;
    Ref<GameButton> m_right;
    std::vector<GoodsItemData> m_drawn;
    Ref<DrawShow> m_show;
    Ref<EquipmentPopUps> m_equipment;
    bool m_isDrawing = false;
    bool m_isResultOnTop = false;
};

} // namespace client::summon
