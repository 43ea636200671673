#pragma once

#include <array>

#include "client/components/PanelBase_SL.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TabRow.h"
#include "client/subsys/upgrade/IPanel.h"

namespace client::upgrade {

using UpgradeTabBar = TabRow;

// Where a card grows: a tab each for levels, stars, breaks and training.
class UpgradePanel : public PanelBase_SL {
public:
    enum Tab { kLevelup, kStarup, kBreak, kTrain, kTabCount };

    UpgradePanel();

    // Takes a `Value` whose key "jumpToTrainGuide" opens the training.
    void Show(const std::any& info = {}) override;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override {
        if (!p_currentPanel->isRunning())
            p_currentPanel->show();
    }
    void onDispose() override;

    virtual void homeHandler();
    virtual void tabBarChangeHandler();
    virtual void skipToPanel(int index);
    virtual void updateData();

    template <class Page>
    static Ref<IPanel> makePage() {
        return make<Page>();
    }

    Ref<UpgradeTabBar> p_tabBar;
    Ref<IPanel> p_currentPanel;
    bool p_isCreated = false;
    std::array<std::function<Ref<IPanel>()>, kTabCount> p_panelTypes; // May be replaced until `onShow`.

private:
    void build();

    Ref<ScreenFrame> m_frame;
    std::array<Ref<IPanel>, kTabCount> m_pages;
    bool m_opensTraining = false;
};

} // namespace client::upgrade
