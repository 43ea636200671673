#pragma once

#include <string_view>

namespace client::main {

// Asks the server whether this program is still current. If not, the player has to start it again: the login
// then updates it.
class VersionCheck {
public:
    static void start();

    enum class Device { Ios, Other };
    // Versions are "major.minor.patch". New patches can wait; on iOS new minors, too: the store brings them.
    static bool needsRestart(std::string_view mine, std::string_view servers, Device device);
};

} // namespace client::main
