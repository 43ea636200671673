#pragma once

#include <array>

#include "client/configs/datas/CardTrainConfigInfo.h"
#include "client/subsys/upgrade/AnimLayer.h"
#include "client/subsys/upgrade/HeadType1.h"
#include "client/subsys/upgrade/NumberLabel.h"
#include "client/subsys/upgrade/TargetPage.h"
#include "client/subsys/upgrade/TipSprite.h"
#include "client/subsys/upgrade/TrainCardPropertyItem.h"
#include "client/subsys/upgrade/TrainTypeBtnsGroup.h"

namespace client::upgrade {

// The tab on which training items and money change a card's three figures, by as much as luck wants.
class TrainPanel : public TargetPage {
public:
    void show() override;

protected:
    // For the tutorial.
    virtual void onRoleTableSelected() {}
    virtual void onConfirmSelectedCard() {}
    virtual void trainServer(const std::string& cardId, std::string_view mode, std::string_view currency,
                             OnReply done);
    virtual void onStartTarin() {} // Before the checks.

    bool p_isCreated = false;

private:
    void startSelectCard() final { onRoleTableSelected(); }
    bool isRunning() const final { return !m_canClick; }
    void onSelectRoleCardConfirm(const Ref<CardInfo>& card) final;

    void build();
    Ref<CardTrainConfigInfo> price() const; // What the chosen mode costs for the target.
    void onTrainTypeChanged();
    void startHandler();
    void onReply(const Value& reply);

    Ref<HeadType2> m_item;
    Ref<NumberLabel> m_cost;
    Ref<TrainTypeBtnsGroup> m_modes;
    std::array<Ref<TrainCardPropertyItem>, 3> m_rows;
    Ref<TrainAnimLayer> m_animLayer;
    Ref<TipSprite> m_tip;
    bool m_canClick = true;
};

} // namespace client::upgrade
