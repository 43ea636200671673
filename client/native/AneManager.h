#pragma once

#include <memory>

#include "client/native/AneBase.h"

namespace client {

// Holds the bridge to the device that the program runs on.
class AneManager final {
public:
    static AneManager& instance();
    AneManager(); // After the platform adapter: the channel's name goes to the services.

    AneBase& ane() const { return *m_ane; }

private:
    std::unique_ptr<AneBase> m_ane;
};

} // namespace client
