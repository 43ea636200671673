#include "client/components/LatestPicture.h"

#include "client/managers/TextureManager.h"

namespace client {

void LatestPicture::load(engine::Living& owner, std::string path, std::function<void()> show) {
    m_path = std::move(path);
    if (TextureManager::CheckHeroFaceTexture(m_path)) {
        show();
        return;
    }
    auto onLoaded = [this, asked = m_path, show = std::move(show)] {
        if (asked == m_path)
            show();
    };
    TextureManager::PrepareAssets({byPath(m_path)}, owner.whileAlive(std::move(onLoaded)));
}

} // namespace client
