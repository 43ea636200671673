#pragma once

#include <functional>

#include "client/components/OptimizeScrollContainer.h"
#include "client/managers/GameAssetManager.h"
#include "client/subsys/fight/PKResultInfo.h"

namespace client::fight {

// The goods of a battle, a head for each piece; a light runs over them, one after the other.
class RewardGrid final : public OptimizeScrollContainer {
public:
    RewardGrid();

    static Assets headsOf(const PKResultInfo& info);
    void show(const PKResultInfo& info, std::function<void()> onEnd);

private:
    void addHead(const PKResultInfo::Item& item, int count);
};

} // namespace client::fight
