#pragma once

namespace client {

enum class StartedBy { Player, Shell };

// The whole game, from the first picture to the last. Answers with the exit code.
int runProgram(StartedBy starter);

} // namespace client
