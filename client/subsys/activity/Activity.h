#pragma once

#include "client/Basics.h"
#include "client/components/ScreenFrame.h"

// What the activities of the hub have in common.
namespace client::activity {

// The frame of a screen whose way back leads to the hub.
Ref<ScreenFrame> addFrame(engine::Container& screen, const ScreenFrame::Look& look);

} // namespace client::activity
