#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace client {

// A plain bar of any size that is filled from 0 to 1.
class FillBar final : public engine::Container {
public:
    enum class Hue { Green, Gold, Blue, Red };
    explicit FillBar(engine::Size size, Hue hue = Hue::Green);

    void setShare(double share); // Limited to 0 to 1; not-a-number counts as 0.

private:
    Ref<engine::NineSlice> m_fill;
    engine::Size m_inner;
};

} // namespace client
