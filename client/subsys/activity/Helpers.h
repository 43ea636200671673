#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Basics.h"
#include "client/components/Pictures.h"
#include "client/components/ScreenFrame.h"
#include "client/components/TextureTextField.h"
#include "client/module/Command.h"
#include "client/utils/Hooks.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Tween.h"
#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace client::activity {

// What the hub, its activities and the arena have in common.

// The frame of a screen whose way back leads to the hub.
Ref<ScreenFrame> addFrame(engine::Container& screen, const ScreenFrame::Look& look);
// A number in the pictures of an atlas, in the middle of its place. Takes no touches.
Ref<TextureTextField> addGlyphs(engine::Container& parent, const engine::Rectangle& place,
                                const Pictures& pictures, std::string prefix);

Ref<engine::Tween> move(engine::DisplayObject& object, engine::TweenOptions options,
                        std::vector<engine::Goal> goals);
// On the game's clock, unless the owner has gone by then.
Ref<engine::DelayedCall> later(engine::Living& owner, double seconds, std::function<void()> call);
void onTouch(engine::DisplayObject& object, engine::TouchPhase phase, std::function<void()> call);

// For a "reward" that a result screen credits: credits it here only when the view has gone.
OnReply orCrediting(engine::Living& view, OnReply toView);

void spendEnergy(int amount); // Of the local record, until the server's figure comes.
std::string captainId();      // The source id; empty for an empty team.

} // namespace client::activity
