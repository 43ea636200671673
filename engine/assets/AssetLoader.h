#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/assets/AssetFile.h"
#include "engine/base/Living.h"
#include "engine/display/Texture.h"

namespace engine {

struct LoadedAsset {
    std::string path;
    std::string name;
    AssetContent content = {};
    Ref<Texture> picture = {}; // The texture made from a bitmap.
};

// Brings in batches of files: read and decoded on workers, handed over on the frame thread, each batch as
// a whole once its last file is there.
class AssetLoader final : public Living {
public:
    using Keep = std::function<void(std::vector<LoadedAsset> assets)>;
    explicit AssetLoader(Keep keep);
    ~AssetLoader() override;

    // Needs at least one asset with its path and name.
    void load(std::vector<LoadedAsset> assets, std::function<void()> done,
              std::function<void(double)> progress);
    bool isLoading() const { return !m_batches.empty(); }
    // Silences everything that is on its way.
    void drop();

protected:
    void takeApart() override { drop(); }

private:
    struct Batch;
    struct Arrival;

    void arrive(Arrival arrival);
    void unpack();
    bool hasRoomInFrame();
    void place(Arrival arrival);
    void finish(const std::shared_ptr<Batch>& batch);

    Keep m_keep;
    std::vector<std::shared_ptr<Batch>> m_batches;
    std::deque<Arrival> m_arrivals;
    std::int64_t m_frame = -1;
    std::int64_t m_pixelsInFrame = 0;
    bool m_isWaiting = false;
};

} // namespace engine
