#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TabPages.h"

namespace client::shop {

using ShopTabBar = TabRow;

// The store, diamonds for money, and the VIP levels. Its information is a `Value`: {"jump": tab}.
class ShopPanel : public PanelBase_SL {
public:
    enum Tab { kStoreTab, kRechargeTab, kVipTab };

    void Show(const std::any& info = {}) override;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    virtual void skipToPanel(int index); // Every change of tab comes through here.

    Ref<ShopTabBar> p_tabBar;
    Ref<engine::Container> p_curPanel;

private:
    void build();
    Ref<engine::Container> makeVipPage();
    void watchVipGifts();
    void showVipGifts(const Value& notice);

    Ref<ScreenFrame> m_frame;
    Ref<TabPages> m_pages;
    Value m_info;
};

} // namespace client::shop
