#pragma once

#include <cstdint>
#include <string>

namespace client {

// Brings the client's own files up to date, after its tables. `ConfigManager` says when; each of the three
// ends in `ConfigManager::complete`, in a restart or exit, or in a box after which "enter" works again.
class UpdateService {
public:
    static UpdateService& instance();
    virtual ~UpdateService() = default;

    virtual void updateTextures() = 0;
    virtual void updateModule() = 0;
    virtual void updatePackage(std::string address) = 0;

    // Progress of the tables' download. It is shown only where a bar stands already.
    virtual void showTableProgress(std::int64_t loaded, std::int64_t total) = 0;
    virtual void removeProgress() = 0;
};

} // namespace client
