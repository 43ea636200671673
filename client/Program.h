#pragma once

#include <string>

namespace client {

// Where the program keeps its files on this machine.
struct ProgramFolders {
    std::string shipped; // Empty when nothing was shipped beside the program.
    std::string storage;
    std::string user;

    static ProgramFolders find();
};

enum class StartedBy { Player, Shell };

// The whole game, from the first picture to the last. Answers with the exit code.
int runProgram(StartedBy starter);

} // namespace client
