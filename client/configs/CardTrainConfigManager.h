#pragma once

#include "client/configs/datas/CardTrainConfigInfo.h"

namespace client {

// The training table "ct".
class CardTrainConfigManager final {
public:
    static CardTrainConfigManager& instance();

    // `trainType`: 1 general, 2 strong, 3 extreme.
    Ref<CardTrainConfigInfo> GetTrainConfig(int colour, int trainType) const;
};

} // namespace client
