/*
 * Works out the player's data folders from the environment and looks for the shipped files near
 * the executable.
 */
#include "client/ProgramFolders.h"

#include <cstdlib>
#include <filesystem>

namespace client {

namespace {

namespace fs = std::filesystem;

constexpr const char* kName = "qel";
constexpr const char* kShippedFolder = "shipped";

std::string ownFolder() {
    // An empty variable counts as unset. With only HOME=/home/ann the result is
    // /home/ann/.local/share/qel.
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    const fs::path parent = data && *data ? fs::path(data) : fs::path(home ? home : ".") / ".local/share";
    return (parent / kName).string();
}

} // namespace

ProgramFolders ProgramFolders::find() {
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
    ProgramFolders folders{.storage = ownFolder() + "/stored", .user = ownFolder() + "/user"};
    // The program's own folder goes before its parent: for /opt/game/bin/qel,
    // /opt/game/bin/shipped is tried first, then /opt/game/shipped.
    for (const fs::path& parent : {program, program.parent_path()}) {
        if (fs::is_directory(parent / kShippedFolder, error)) {
            folders.shipped = (parent / kShippedFolder).string();
            break;
        }
    }
    return folders;
}

} // namespace client
