#pragma once

namespace engine {

// Starts another process of this program, with the same arguments. False when it cannot.
bool startProgramAgain();

// A screen that opens takes the memory of the one that has closed, without a way round by the system. Large
// pictures still go back at once.
void keepFreedMemory();

} // namespace engine
