#pragma once

#include "client/configs/datas/VipConfigInfo.h"
#include "engine/display/Container.h"

namespace client::shop {

// What one VIP level brings, and what it takes. Named "vip:LEVEL".
class VipInfoSprite final : public engine::Container {
public:
    VipInfoSprite(int level, const VipConfigInfo& row);
};

} // namespace client::shop
