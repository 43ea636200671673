#pragma once

#include <array>

#include "client/configs/datas/StarConfigInfo.h"
#include "client/subsys/goodsPanels/type2/ItemDetailPanel.h"
#include "client/subsys/upgrade/AnimLayer.h"
#include "client/subsys/upgrade/HeadType1.h"
#include "client/subsys/upgrade/NumberLabel.h"
#include "client/subsys/upgrade/StarsBar.h"
#include "client/subsys/upgrade/TargetPage.h"
#include "client/subsys/upgrade/TipSprite.h"

namespace client::upgrade {

// The tab on which a card gains a star for its own souls, suit items and coins, with luck.
class StarupPanel : public TargetPage {
public:
    StarupPanel();

protected:
    // For the tutorial.
    virtual void onCardPanelShow() {}
    virtual void confirmStart() {} // The checks have passed.
    virtual void starupServer(const std::string& cardId, int safeCards, OnReply done);
    virtual void startupCompleteHandler() {} // The new star is in its place.

private:
    bool isRunning() const final { return !m_isStarUpFinish; }
    void onSelectRoleCardConfirm(const Ref<CardInfo>& card) final;

    void buildSlots();
    void showNoNeeds(int suitNeed);
    void showSouls(const StarConfigInfo& step);
    void showSuit(const StarConfigInfo& step);
    void showCard();
    void showItem(const std::string& id);
    AnimLayer::Slots items() const; // The soul slot, then the suit slots.

    enum class Team { Stays, Leaves };
    void startHandler();
    void request(Team team);
    void onReply(int run, const Ref<CardInfo>& card, const Value& reply);
    void celebrate(int run, const Ref<CardInfo>& card);
    void finish(int run);

    Ref<HeadType1> m_soulItem;
    std::array<Ref<HeadType1>, 5> m_suitItems;
    Ref<HeadType1> m_fragItem; // Shows the fragments instead, if there are too few souls.
    Ref<NumberLabel> m_costLabel;
    Ref<StarupAnimLayer> m_animLayer;
    Ref<StarsBar> m_starAnimation;
    Ref<TipSprite> m_tipSprite;
    Ref<goodsPanels::type2::ItemDetailPanel> m_detailPanel;
    bool m_isStarUpFinish = true;
    int m_runs = 0; // Numbers the star-ups, to recognise a show that ends late.
};

} // namespace client::upgrade
