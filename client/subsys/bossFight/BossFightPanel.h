#pragma once

#include <array>
#include <functional>

#include "client/Basics.h"
#include "client/components/PanelBase_SL.h"
#include "client/subsys/bossFight/IPanel.h"
#include "engine/display/Container.h"

namespace client::bossFight {

// The hunt for the island's beast, and its rules.
class BossFightPanel : public PanelBase_SL {
public:
    BossFightPanel();

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;
    virtual void closeHandler();
    virtual void skipToPanel(int index);

    std::array<Ref<IPanel>, 2> p_panels; // By tab; the first is there once `onShow` has returned.
    bool p_isCreated = false;
    std::array<std::function<Ref<IPanel>()>, 2> p_panelTypes; // Read when a tab is first chosen.

private:
    void build();

    Ref<engine::Container> m_pages;
};

} // namespace client::bossFight
