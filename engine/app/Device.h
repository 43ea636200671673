#pragma once

#include <string>
#include <string_view>

#include "engine/base/Result.h"

namespace engine {

// What the client asks of the machine that it runs on.
class Device {
public:
    static Device& instance();

    std::string systemName() const; // "Linux", "Windows", "Android"…
    std::string model() const;      // May be empty.

    // Loads a shared library into the program and calls its one entry function, `int entry()`, when the
    // signature beside it (its name + ".sig") is valid. The very bytes that were checked are what is loaded.
    // It stays loaded, as its classes may be in use from then on.
    Result<int> runModule(std::string_view file, std::string_view publicKey, std::string_view entry);
};

} // namespace engine
