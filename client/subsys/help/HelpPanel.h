#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/subsys/PanelPage.h"

namespace client::help {

// The help pages, under a title bar with the way home.
class HelpPanel : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

private:
    Ref<PanelPage> m_webView;
};

} // namespace client::help
