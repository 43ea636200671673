#pragma once

#include "client/managers/guide/GuideManager.h"
#include "client/managers/guide/core/GuideStateHelper.h"

#include <functional>
#include <string_view>

namespace client::guide {

// What the tutorial's screens ask and say about steps, in short.

inline constexpr std::string_view kComplete = GuideStateHelper::SERVER_LINE_COMPLETE;

GuideStateHelper& steps();
bool isRunning(std::string_view step);
std::string_view firstRunning(std::initializer_list<std::string_view> candidates); // Empty when none runs.
std::string_view runningLesson();      // The step that is being taught; empty when none is.
bool isHintDue(std::string_view step); // The step's line is open, and the player has not seen the hint.

void markSeen(std::string_view key); // On the device.
void report(std::string_view key);   // On the device and to the server, whose reply does not matter.
// The step ends once the server has recorded it, even if the screen has closed by then. `onAnswer` is called
// also when it has not.
void reportThenComplete(std::string_view step, std::function<void()> onAnswer = {});

} // namespace client::guide
