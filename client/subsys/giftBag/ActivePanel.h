#pragma once

#include "client/subsys/giftBag/ActiveCountDown.h"
#include "client/subsys/giftBag/IPanel.h"

namespace client::giftBag {

// The opening event: its poster, its time, and the way to recharge.
class ActivePanel final : public engine::Container, public IPanel {
public:
    static constexpr std::string_view kKey = "open";

    ActivePanel();

    void initData() override;

private:
    Ref<ActiveCountDown> m_clock;
    Ref<engine::DisplayObject> m_recharge;
    Ref<engine::DisplayObject> m_tip;
};

} // namespace client::giftBag
