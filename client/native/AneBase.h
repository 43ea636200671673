#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"

namespace client {

// The way to the device's own services. This base class is for a device without any.
class AneBase {
public:
    virtual ~AneBase() = default;

    virtual void trigger(std::string_view, const Value& = {}) {} // Names: `AneType`.
    virtual void reloadApp();                                    // Starts the program again.
    virtual void installFile(const std::string& path);           // For a package that was checked.
    virtual double getSystemMemory() const;                      // In MB.
};

} // namespace client
