#pragma once

#include "client/managers/guide/panels/GuideScript.h"
#include "client/subsys/mysteryShop/MysteryShopPanel.h"
#include "client/subsys/shop/ShopPanel.h"

namespace client::guide {

// The last lesson: a farewell on the VIP page.
class StrongGuideShop final : public shop::ShopPanel {
protected:
    void onShow() override;
    void skipToPanel(int index) override;

private:
    Ref<GuideScript> m_script = make<GuideScript>();
};

// Points once at the gift of a player with a VIP level. After a recharge, points at the tab with that gift.
class WeakGuideShop final : public shop::ShopPanel {
protected:
    void onShow() override;
    void skipToPanel(int index) override;

private:
    void onRecharged();

    Ref<GuideScript> m_script = make<GuideScript>();
    bool m_isHinting = false;
};

// The merchant greets a first visitor.
class WeakMysteryShop final : public mysteryShop::MysteryShopPanel {
protected:
    void onShow() override;
};

} // namespace client::guide
