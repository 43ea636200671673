#pragma once

#include <functional>
#include <memory>
#include <string>

#include "client/native/AneBase.h"
#include "client/utils/DBStore.h"

namespace client {

// Holds the bridge to the device that the program runs on.
class AneManager final {
public:
    static AneManager& instance();
    AneManager(); // Needs `Edition::read` first, for the channel's name.

    AneBase& ane() const { return *m_ane; }

    // The file of an asset, for programs outside the game. They can't read the shipped files, so folders of
    // pages are copied to the storage folder first; `onCallback` then comes later.
    using OnFile = std::function<void(const DBStore::File& file)>;
    static void getApplicationFile(std::string url, OnFile onCallback);

private:
    std::unique_ptr<AneBase> m_ane;
};

} // namespace client
