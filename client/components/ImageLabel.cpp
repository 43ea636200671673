#include "client/components/ImageLabel.h"

namespace client {

ImageLabel::ImageLabel(Ref<engine::Texture> bgTexture, Ref<engine::Texture> textTexture, Caption caption) {
    auto background = add<engine::Image>({}, std::move(bgTexture));
    m_text = add<engine::Image>({}, std::move(textTexture));
    if (caption == Caption::Centered) {
        m_text->setPosition(
            {(background->width() - m_text->width()) / 2, (background->height() - m_text->height()) / 2});
    }
}

void ImageLabel::setTextTexture(Ref<engine::Texture> texture) {
    m_text->setTexture(std::move(texture));
}

} // namespace client
