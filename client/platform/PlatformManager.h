#pragma once

#include "client/platform/BasePlatform.h"

namespace client {

// Holds the adapter of this edition's publishing channel.
class PlatformManager final {
public:
    static BasePlatform& GetPlatform(); // Made on first use, by the edition's channel.
    static void Dispose();              // The next call makes a new one.

private:
    Ref<BasePlatform> m_platform;
};

} // namespace client
