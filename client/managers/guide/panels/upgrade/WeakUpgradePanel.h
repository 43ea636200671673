#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/managers/guide/panels/upgrade/GuidePages.h"
#include "client/subsys/upgrade/UpgradePanel.h"

namespace client::guide {

// Card growth with the tutorial's pages.
class GuideUpgradePanel : public upgrade::UpgradePanel {
protected:
    GuideUpgradePanel();

    template <class Page>
    Page& shown() const {
        return dynamic_cast<Page&>(*p_currentPanel);
    }

    Ref<GuideScript> p_script = make<GuideScript>();
};

// Keeps stars and training closed until their lines open, and shows once how to train.
class WeakUpgradePanel final : public GuideUpgradePanel {
protected:
    void onShow() override;
    void tabBarChangeHandler() override;
    void skipToPanel(int index) override;

private:
    void hintAtTraining();

    int m_shownTab = kLevelup;
    bool m_isHinting = false; // Until the start button has been pressed.
};

} // namespace client::guide
