#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/subsys/goodsPanels/type/GoodsInfoPanel.h"
#include "engine/text/TextField.h"

namespace client {
class GameButton;
}

namespace client::playerPanel {
class TitleBadge;
}

namespace client::title {

class AdditionPropertyPanel;
class DailyReward;
class LoopingLight;

// Where the player rises in title once he has the exploit for it.
class TitlePanel : public PanelBase_SL {
public:
    TitlePanel();
    ~TitlePanel() override;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

    virtual void homeHandler();
    virtual void onUpgradeBtnClick() {} // The command has been sent.
    virtual void onCloseAndGuide() {}   // The list of what the new title brought has been closed.

    bool p_isCreate = false;

private:
    void build();
    void buildCaptain(engine::Container& content);
    void updateDisplay();
    void upgrade();
    void onUpgraded(const Value& reply);
    void showFirstReward(const Value& reward);

    Ref<engine::Container> m_light; // Behind captain and title.
    Ref<AdditionPropertyPanel> m_bonuses;
    Ref<playerPanel::TitleBadge> m_logo;
    Ref<GameButton> m_upgrade;
    Ref<LoopingLight> m_readyLight;
    Ref<DailyReward> m_daily;
    Ref<engine::TextField> m_dayCost;
    Ref<goodsPanels::type::GoodsInfoPanel> m_firstReward;
    bool m_isHighest = false;
    bool m_canRise = false;
};

} // namespace client::title
