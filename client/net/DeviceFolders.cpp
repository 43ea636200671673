// Where `LFile` finds the folders of the device.
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

#include "client/net/LFile.h"
#include "engine/base/Text.h"
#include "engine/files/DiskFile.h"

namespace client {

namespace {

// Unset and empty variables both come back as empty text, so callers need only one test.
std::string setting(const char* name) {
    const char* value = std::getenv(name);
    return value ? value : "";
}

// Desktops name the user's folders in a file of lines like XDG_DESKTOP_DIR="$HOME/Desktop".
std::string userFolder(const std::string& key, std::string_view usualName) {
    const std::string home = LFile::userDirectory();
    const std::string settings = setting("XDG_CONFIG_HOME");
    // A file that can't be read counts as one without lines, which leads to the usual name below.
    const engine::Result<std::string> names =
        engine::disk::read((settings.empty() ? home + "/.config" : settings) + "/user-dirs.dirs");
    for (const std::string& line : engine::split(names ? *names : "", "\n")) {
        // The quotes cut XDG_DESKTOP_DIR="$HOME/Desktop" into three parts: the key with its equals
        // sign, the path, and the empty rest. A line that starts with # fails the comparison of
        // the key.
        const std::vector<std::string> parts = engine::split(line, "\"");
        if (parts.size() == 3 && parts[0] == key + "=")
            return engine::replaceAll(parts[1], "$HOME", home);
    }
    return home + '/' + std::string(usualName);
}

std::string temporaryName() {
    std::error_code error;
    // With the error argument a missing folder gives no exception. The empty name that follows has
    // no XXXXXX at its end, so `mkstemp` and `mkdtemp` refuse it.
    const std::filesystem::path folder = std::filesystem::temp_directory_path(error);
    return error ? std::string() : (folder / "qel-XXXXXX").string(); // Never in the folder we started from.
}

} // namespace

std::string LFile::applicationDirectory() {
    return engine::Files::instance().folder(engine::Files::Place::Shipped);
}

std::string LFile::applicationStorageDirectory() {
    return engine::Files::instance().folder(engine::Files::Place::Stored);
}

std::string LFile::userDirectory() {
    return setting("HOME");
}

std::string LFile::desktopDirectory() {
    return userFolder("XDG_DESKTOP_DIR", "Desktop");
}

std::string LFile::documentsDirectory() {
    return userFolder("XDG_DOCUMENTS_DIR", "Documents");
}

std::string LFile::createTempFile() {
    std::string name = temporaryName();
    // Writes the characters it chose over the XXXXXX in `name`, so `name` is the real path
    // afterwards.
    const int file = ::mkstemp(name.data());
    if (file < 0)
        return {};
    ::close(file);
    // Only the handle is closed. The file stays, and removing it is up to the caller.
    return name;
}

std::string LFile::createTempDirectory() {
    std::string name = temporaryName();
    return ::mkdtemp(name.data()) ? name : std::string();
}

} // namespace client
