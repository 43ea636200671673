#pragma once

#include "client/subsys/giftBag/ActiveCountDown.h"
#include "client/subsys/giftBag/IPanel.h"
#include "client/subsys/giftBag/weal/Wheel.h"

namespace client::giftBag::integralLucky {

class ConfirmPanel;
class ShopPanel;

// The wheel whose spins cost diamonds, and earn points for its shop.
class IntegralLuckyPanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "200006";

    IntegralLuckyPanel();
    ~IntegralLuckyPanel() override;

    void initData() override;

private:
    void onStartHandler();
    void spin(int times);
    void onSpun(const Value& reply, int times);
    void showRewards(const Value& prizes, int first);
    void onShowShopHandler();
    void updateIntegral();
    void onDispose() override;

    Ref<Wheel> m_wheel;
    Ref<ActiveCountDown> m_clock;
    Ref<engine::TextField> m_integralLabel;
    Ref<ConfirmPanel> m_choice;
    Ref<ShopPanel> m_shop;
    Value m_terms; // The page's reply; null until it is there.
    int m_freeSpins = 0;
    int m_integral = 0;
};

} // namespace client::giftBag::integralLucky
