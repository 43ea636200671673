#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace client {

// The stock frames of dialogs, new ones with each call.
class Frame {
public:
    static Ref<engine::NineSlice> frameBg(double width = 511, double height = 312);
    static Ref<engine::Container> frame1(double width = 511, double height = 312);
    static Ref<engine::Container> frame2(); // 570 by 680
    static Ref<engine::Container> frame3(); // 625 by 815
    static Ref<engine::Container> frame4(); // 570 by 680
    static Ref<engine::Container> frame5(); // 605 by 815
    static Ref<engine::Container> frame6(); // 450 by 520
    static Ref<engine::Container> frame7(double height, double width = 520);
};

} // namespace client
