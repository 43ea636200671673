#pragma once

#include <string>

#include "client/managers/CountDownBase.h"

// The sweeps under way, whichever view is open: their records in the progress store, and their count-downs,
// whose end reminds the player on the home screen.
namespace client::worldMap::sweeps {

// Notes a sweep that the server has just begun: it uses a fight of the day, and is counted down.
void begin(const std::string& copyId, double seconds);
void record(const std::string& copyId, double secondsLeft);
void forget(const std::string& copyId);
bool forgetEnded(); // True if any sweep had ended.

// The copy's one count-down, set to this time.
Ref<CountDownBase> countDown(const std::string& copyId, double secondsLeft);
void removeCountDown(const std::string& copyId);

} // namespace client::worldMap::sweeps
