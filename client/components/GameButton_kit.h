#pragma once

#include "client/Basics.h"
#include "client/components/IClickSound.h"
#include "engine/controls/Toggle.h"

namespace client {

// The button of switches and ticks: stays on or off, and raises "change" when that changes. Looks come from
// pictures or a skin for each state.
class GameButton_kit : public engine::Toggle, public IClickSound {
public:
    using engine::Toggle::Toggle;

    void playClickSound() override;

protected:
    void onTriggered() override;
};

} // namespace client
