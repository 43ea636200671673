#pragma once

namespace engine {

// Starts another process of this program, with the same arguments. False when it cannot.
bool startProgramAgain();

} // namespace engine
