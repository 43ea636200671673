#pragma once

#include "client/configs/UpdateService.h"

namespace client {

// For tests whose server offers no new files: whatever is asked for is finished at once.
class NoUpdates final : public UpdateService {
public:
    void updateTextures() override {}
    void updateModule() override {}
    void updatePackage(std::string) override {}
    void showTableProgress(std::int64_t, std::int64_t) override {}
    void removeProgress() override {}
};

} // namespace client
