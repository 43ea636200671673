#pragma once

#include <array>

#include "client/Basics.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Container.h"

namespace client {

// Two restless arrows that tell where a list goes on.
class VScrollControl final : public engine::Container {
public:
    enum class Signal { Blink, Pulse }; // Arrows that can be tapped pulse: a button must stay in sight.
    VScrollControl(Ref<engine::DisplayObject> topControl, Ref<engine::DisplayObject> bottomControl,
                   Signal signal = Signal::Blink);
    ~VScrollControl() override;

    void setState(int value); // 0 none, 1 top, 2 bottom, 3 both.
    void updatePosition(double xTop, double yTop, double xBottom, double yBottom);

private:
    struct Arrow {
        Ref<engine::DisplayObject> picture;
        Ref<engine::Tween> motion = {};
    };
    void show(Arrow& arrow, bool isVisible);

    std::array<Arrow, 2> m_arrows;
    Signal m_signal;
};

} // namespace client
