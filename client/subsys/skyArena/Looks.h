#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "client/components/Labels.h"
#include "engine/base/Timer.h"
#include "engine/display/Container.h"

namespace client::skyArena {

// What several views of the arena show in the same way.

std::string floorText(int floor);
// A medal for the first three, else the number.
void addRank(engine::Container& parent, const engine::Rectangle& place, int rank);
// Makes a speech bubble of an empty container, hidden until it pops. Its place is that of its tip.
Ref<engine::TextField> makeBubble(engine::Container& bubble, double fontSize);

// Slides a row in from the right edge to x 0. A higher `order` starts later, so rows come one by one.
void slideIn(engine::DisplayObject& row, int order);
// Grows out of nothing, and shrinks away after so many seconds. Ends an earlier pop of the same object.
void pop(engine::DisplayObject& object, double shrinkAfter,
         engine::Ease shrinking = engine::ease::easeInElastic);
// Runs the timer while the view is on the stage. The view stops it when it is disposed.
Ref<engine::Timer> tickOnStage(engine::DisplayObject& view, double milliseconds,
                               std::function<void()> onTick);

} // namespace client::skyArena
