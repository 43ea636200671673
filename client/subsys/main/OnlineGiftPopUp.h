#pragma once

#include "client/Basics.h"
#include "client/subsys/main/TimeGiftItem.h"

namespace client::goodsPanels::type {
class GoodsInfoPanel;
}
namespace client::goodsPanels::type1 {
class AnimRewardPanel;
}

namespace client::main {

// Shows what the next online gift holds, and claims it when it is due. The clock is the home screen's.
class OnlineGiftPopUp final : public engine::Living {
public:
    explicit OnlineGiftPopUp(Ref<TimeGiftItem> clock);
    ~OnlineGiftPopUp() override;

    void open();

protected:
    void onDispose() override;

private:
    void build();
    void claim();
    void onClaimed(const Value& reply);

    Ref<TimeGiftItem> m_clock;
    Ref<goodsPanels::type::GoodsInfoPanel> m_panel; // Null until it is first opened.
    Ref<goodsPanels::type1::AnimRewardPanel> m_rewards;
};

} // namespace client::main
