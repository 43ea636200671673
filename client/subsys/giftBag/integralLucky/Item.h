#pragma once

#include "client/configs/datas/IntegralShopConfigInfo.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::giftBag::integralLucky {

// One ware of the points shop; named "ware:" and its id.
class Item final : public engine::Container {
public:
    explicit Item(Ref<IntegralShopConfigInfo> ware);

    const IntegralShopConfigInfo& data() const { return *m_ware; }
    void setLeaveBuyCount(int count); // A ware without a limit stays so.

private:
    Ref<IntegralShopConfigInfo> m_ware;
    Ref<engine::TextField> m_left;
};

} // namespace client::giftBag::integralLucky
