#pragma once

#include <array>

#include "client/Basics.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Container.h"

namespace client {

// Two blinking arrows that tell where a list goes on.
class VScrollControl final : public engine::Container {
public:
    VScrollControl(Ref<engine::DisplayObject> topControl, Ref<engine::DisplayObject> bottomControl);
    ~VScrollControl() override;

    void setState(int value); // 0 none, 1 top, 2 bottom, 3 both.
    void updatePosition(double xTop, double yTop, double xBottom, double yBottom);

private:
    struct Arrow {
        Ref<engine::DisplayObject> picture;
        Ref<engine::Tween> blink = {};
    };
    void show(Arrow& arrow, bool isVisible);

    std::array<Arrow, 2> m_arrows;
};

} // namespace client
