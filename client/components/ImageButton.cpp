#include "client/components/ImageButton.h"

namespace client {

ImageButton::ImageButton(Ref<engine::Texture> upTexture, Ref<engine::Texture> downTexture,
                         Ref<engine::Texture> textTexture)
    : GameButton(std::move(upTexture), {}, std::move(downTexture)) {
    if (textTexture)
        setTextTexture(std::move(textTexture));
}

ImageButton::~ImageButton() = default;

void ImageButton::setTextTexture(Ref<engine::Texture> texture) {
    if (!m_text) {
        m_text = add<engine::Image>({});
        m_text->setTouchable(false);
    }
    m_text->setTexture(std::move(texture));
    Ref<engine::Texture> up = picture(engine::ButtonState::Up);
    engine::Size size = up ? engine::Size{up->width(), up->height()} : engine::Size{};
    m_text->setPosition({(size.width - m_text->width()) / 2, (size.height - m_text->height()) / 2});
}

void ImageButton::setDisabledTexture(Ref<engine::Texture> texture) {
    setPicture(engine::ButtonState::Disabled, std::move(texture));
}

} // namespace client
