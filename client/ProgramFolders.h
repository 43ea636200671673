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

} // namespace client
