#pragma once

#include "client/configs/SignedDownload.h"
#include "client/configs/TextureUpdate.h"
#include "client/configs/UpdateBar.h"
#include "client/configs/UpdateService.h"
#include "engine/files/Files.h"

namespace client {

// The updates of pictures, program and package. One runs at a time.
class Updates final : public UpdateService {
public:
    void updateTextures() override;
    void updateModule() override;
    void updatePackage(std::string address) override;

    void showTableProgress(std::int64_t loaded, std::int64_t total) override;
    void removeProgress() override { m_bar.hide(); }

private:
    struct Program {
        std::string address;
        std::string path;
        engine::Files::Place place;
        std::string_view caption;
        std::function<void()> onKept;
        std::string leastVersion = {};
        std::function<void()> goOnWithout = {}; // Offered when the disk is full, if the game can run then.
    };
    void fetch(const Program& program);
    void onFetched(const Program& program, SignedDownload::Outcome outcome);

    UpdateBar m_bar;
    TextureUpdate m_textures{m_bar};
    bool m_isFetching = false;
};

} // namespace client
