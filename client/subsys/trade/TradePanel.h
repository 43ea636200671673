#pragma once

#include <map>
#include <vector>

#include "client/components/PanelBase_SL.h"
#include "client/subsys/trade/events/TradeEvent.h"

namespace client {
class ScreenFrame;
}

namespace client::trade {

class IPanel;

// The guild screen: a frame around one view at a time, with a way back through those that led to it.
class TradePanel : public PanelBase_SL {
public:
    TradePanel();
    ~TradePanel() override;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

private:
    void showView(const PanelRequest& request);
    void goBack();
    void followOffice(const std::string& office);
    IPanel& current() const;

    Ref<ScreenFrame> m_frame;
    int m_officeListener = 0;
    std::map<View, Ref<engine::Container>> m_views;
    std::vector<View> m_way; // The views that led here; the last one is on display.
};

} // namespace client::trade
