#pragma once

#include "client/ProgramFolders.h"

namespace client {

// The small program that starts the game: it runs the newest program module that the game's maker has signed,
// so that an update needs no new installation. Answers with the game's exit code.
int runNewestModule(const ProgramFolders& folders);

} // namespace client
