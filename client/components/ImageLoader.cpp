#include "client/components/ImageLoader.h"

#include "client/components/LatestPicture.h"
#include "client/managers/TextureManager.h"

namespace client {

void ImageLoader::updateData(std::string url, std::function<void()> onLoadComplete, Last last) {
    if (last == Last::Remove && !m_url.empty() && m_url != url) {
        removeChildren();
        m_main = nullptr;
        forgetPicture(m_url);
    }
    m_url = url;
    loadPicture(*this, std::move(url), [this, onLoadComplete = std::move(onLoadComplete)] {
        show();
        if (onLoadComplete)
            onLoadComplete();
    });
}

void ImageLoader::show() {
    if (!m_main) {
        m_main = add<engine::Image>({});
        m_main->setTint(m_color);
    }
    m_main->setTexture(TextureManager::GetHeroHeadTexture(m_url));
}

void ImageLoader::setColor(engine::Color color) {
    m_color = color;
    if (m_main)
        m_main->setTint(color);
}

void ImageLoader::onDispose() {
    if (!m_url.empty())
        forgetPicture(m_url);
}

} // namespace client
