#include "engine/assets/AssetLoader.h"

#include <cassert>

#include "engine/base/Time.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/Files.h"

namespace engine {

namespace {

// Handing pictures to the graphics card costs frame time: what is over this waits for the next frame.
constexpr std::int64_t kPixelsPerFrame = 4'000'000;

// Reads a picture again after a lost graphics context, so that its pixels need not stay in memory.
Bitmap readAgain(const std::string& fileOnDisk, std::string_view path) {
    AssetContent content = readAsset(fileOnDisk, path);
    Bitmap* bitmap = std::get_if<Bitmap>(&content);
    return bitmap ? std::move(*bitmap) : Bitmap();
}

} // namespace

struct AssetLoader::Batch {
    std::vector<LoadedAsset> assets;
    std::function<void()> done;
    std::function<void(double)> progress;
    std::size_t arrived = 0;
    bool isDropped = false;
};

struct AssetLoader::Arrival {
    std::shared_ptr<Batch> batch;
    std::size_t index;
    std::string fileOnDisk;
    AssetContent content;
};

AssetLoader::AssetLoader(Keep keep) : m_keep(std::move(keep)) {}

AssetLoader::~AssetLoader() = default;

void AssetLoader::load(std::vector<LoadedAsset> assets, std::function<void()> done,
                       std::function<void(double)> progress) {
    assert(!assets.empty());
    auto batch = std::make_shared<Batch>(Batch{std::move(assets), std::move(done), std::move(progress)});
    m_batches.push_back(batch);
    for (std::size_t index = 0; index < batch->assets.size(); ++index) {
        const std::string& path = batch->assets[index].path;
        std::string file = Files::instance().find(path);
        WorkQueue::instance().run([file, path] { return readAsset(file, path); },
                                  whileAlive([this, batch, index, file](AssetContent content) {
                                      arrive({batch, index, file, std::move(content)});
                                  }));
    }
}

void AssetLoader::drop() {
    m_arrivals.clear();
    for (const std::shared_ptr<Batch>& batch : std::exchange(m_batches, {}))
        batch->isDropped = true;
}

void AssetLoader::arrive(Arrival arrival) {
    if (arrival.batch->isDropped)
        return;
    m_arrivals.push_back(std::move(arrival));
    unpack();
}

void AssetLoader::unpack() {
    Ref<AssetLoader> self(this); // A callback may drop the store.
    while (!m_arrivals.empty() && hasRoomInFrame()) {
        Arrival next = std::move(m_arrivals.front());
        m_arrivals.pop_front();
        place(std::move(next));
    }
    if (m_arrivals.empty() || m_isWaiting)
        return;
    m_isWaiting = true;
    WorkQueue::instance().post(whileAlive([this] {
        m_isWaiting = false;
        unpack();
    }));
}

bool AssetLoader::hasRoomInFrame() {
    std::int64_t now = Time::instance().milliseconds();
    if (now != m_frame) {
        m_frame = now;
        m_pixelsInFrame = 0;
    }
    return m_pixelsInFrame < kPixelsPerFrame;
}

void AssetLoader::place(Arrival arrival) {
    const std::shared_ptr<Batch>& batch = arrival.batch;
    LoadedAsset& asset = batch->assets[arrival.index];
    if (Bitmap* bitmap = std::get_if<Bitmap>(&arrival.content)) {
        m_pixelsInFrame += std::int64_t(bitmap->width) * bitmap->height;
        asset.picture = Texture::fromBitmap(
            std::move(*bitmap),
            [file = arrival.fileOnDisk, path = asset.path] { return readAgain(file, path); });
        asset.picture->prepare();
    } else {
        asset.content = std::move(arrival.content);
    }

    ++batch->arrived;
    if (batch->arrived == batch->assets.size()) {
        finish(batch);
    } else if (batch->progress) {
        double share = double(batch->arrived) / double(batch->assets.size());
        guarded("progress of a load", [&] { batch->progress(share); });
    }
}

void AssetLoader::finish(const std::shared_ptr<Batch>& batch) {
    m_keep(std::move(batch->assets));
    if (batch->progress)
        guarded("progress of a load", [&] { batch->progress(1); });
    if (batch->isDropped)
        return;
    std::erase(m_batches, batch);
    if (batch->done)
        guarded("end of a load", batch->done);
}

} // namespace engine
