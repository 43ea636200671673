/*
 * Pairs a markup text with an optional picture behind it, which is created by the first `setBg`.
 */
#include "client/components/GameTextField.h"

namespace client {

GameTextField::GameTextField(double width, double height, std::string text, engine::TextStyle style)
    : m_text(add<engine::TextField>({}, width, height, std::move(text), std::move(style))) {
    m_text->setFormat(engine::TextField::Format::Markup);
}

void GameTextField::setHtmlText(std::string text) {
    m_text->setText(std::move(text));
}

void GameTextField::setBg(Ref<engine::Texture> texture) {
    if (!m_background) {
        m_background = make<engine::Image>();
        // Index 0 puts the picture behind the text, which was added earlier.
        addChild(m_background, 0);
    }
    m_background->setTexture(std::move(texture));
    // From now on this replaces the size given to the constructor.
    m_text->setWidth(m_background->width());
    m_text->setHeight(m_background->height());
}

} // namespace client
