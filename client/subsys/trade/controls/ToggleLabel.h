#pragma once

#include "client/components/GameButton_kit.h"
#include "client/subsys/trade/Atlas.h"

namespace client::trade {

// The tick of a row.
class ToggleLabel final : public GameButton_kit {
public:
    ToggleLabel() : GameButton_kit(kTrade["toggle_btn"], kTrade["toggle_btn1"]) {}
};

} // namespace client::trade
