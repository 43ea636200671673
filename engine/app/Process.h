#pragma once

namespace engine {

// Starts another process of this program, with the same arguments. False when it cannot.
bool startProgramAgain();

// Keeps memory that is freed, so that the next screen gets it without asking the system. Large pictures still
// go back to the system at once.
void keepFreedMemory();

} // namespace engine
