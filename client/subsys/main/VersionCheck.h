#pragma once

#include <string_view>

namespace client::main {

// Asks the server whether this program is still current. An older one can only be started again: the login
// then updates it.
class VersionCheck {
public:
    static void start();

    enum class Device { Ios, Other };
    // Of versions "major.minor.patch"; a patch alone waits. On iOS the store brings new minors.
    static bool needsRestart(std::string_view mine, std::string_view servers, Device device);
};

} // namespace client::main
