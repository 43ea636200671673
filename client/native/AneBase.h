#pragma once

#include <string>
#include <string_view>

#include "client/Basics.h"

namespace client {

// The way to the device's own services. This is a device without any: the player does it by hand.
class AneBase {
public:
    virtual ~AneBase() = default;

    virtual void trigger(std::string_view, const Value& = {}) {} // Names: `AneType`.
    virtual void reloadApp();                                    // Starts the program again.
    virtual void installFile(const std::string& path);           // A package that was checked; then leaves.
    virtual double getSystemMemory() const;                      // In megabytes; callers save from 512 down.
};

} // namespace client
