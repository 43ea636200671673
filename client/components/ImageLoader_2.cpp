#include "client/components/ImageLoader_2.h"

#include "client/managers/GameAssetManager.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/display/Bitmap.h"
#include "engine/files/DiskFile.h"

namespace client {

namespace {

engine::Result<engine::Bitmap> readPicture(const std::string& file, const std::string& url) {
    auto bytes = engine::disk::read(file);
    if (!bytes)
        return engine::Failure{url + ": " + bytes.reason()};
    return engine::decodeBitmap(*bytes, url);
}

} // namespace

void ImageLoader_2::updateData(std::string url, std::function<void()> onLoadComplete,
                               std::function<void()> onFailed) {
    std::string file = GameAssetManager::getSystemAssetsURL(url);
    auto onPicture = [this, onLoadComplete = std::move(onLoadComplete), onFailed = std::move(onFailed),
                      request = ++m_request](engine::Result<engine::Bitmap> picture) {
        if (request != m_request)
            return;
        if (picture) {
            disposeChildren();
            add<engine::Image>({}, engine::Texture::fromBitmap(std::move(*picture)));
        } else {
            engine::traceError(picture.reason());
        }
        if (const auto& next = picture ? onLoadComplete : onFailed)
            next();
    };
    engine::WorkQueue::instance().run([file, url] { return readPicture(file, url); },
                                      whileAlive(std::move(onPicture)));
}

} // namespace client
