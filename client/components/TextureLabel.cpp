/*
 * Combines a glyph text with an optional background and icon, and places them inside a box. Most
 * setters only store their value or swap a picture and then call `layOutLater`, which gathers the
 * changes up to the next frame into one run of `layOut`. The box is the size set last, be it by
 * `setWidth` and `setHeight` or by a background picture.
 */
#include "client/components/TextureLabel.h"

namespace client {

TextureLabel::TextureLabel(Ref<engine::Atlas> textureAtlas, std::string prefix, std::string text,
                           double space)
    : m_text(add<TextureTextField>({}, std::move(textureAtlas), std::move(prefix), std::move(text), space)) {}

TextureLabel::~TextureLabel() = default;

void TextureLabel::setText(std::string_view text) {
    m_text->setText(text);
    layOutLater();
}

int TextureLabel::value() const {
    return Value(m_text->text()).toInt();
}

void TextureLabel::setValue(int value) {
    // No layout is asked for here, so a centred or right-aligned number is not moved when its
    // width changes; that waits for the next setter that does ask.
    m_text->setText(std::to_string(value));
}

void TextureLabel::setBgTexture(Ref<engine::Texture> texture) {
    if (!m_background) {
        m_background = make<engine::Image>();
        // Index 0 puts the background beneath the text and the icon, even if they were there
        // first.
        addChild(m_background, 0);
    }
    m_background->setTexture(std::move(texture));
    m_width = m_background->width();
    m_height = m_background->height();
    layOutLater();
}

void TextureLabel::setIconTexture(Ref<engine::Texture> texture) {
    // A null texture creates no icon. One that exists is kept and hidden, and the next texture
    // shows it again.
    if (!m_icon && texture)
        m_icon = add<engine::Image>({});
    if (m_icon) {
        m_icon->setVisible(texture != nullptr);
        if (texture)
            m_icon->setTexture(std::move(texture));
    }
    layOutLater();
}

void TextureLabel::setTextOffsetX(double x) {
    m_textOffset.x = x;
    layOutLater();
}

void TextureLabel::setTextOffsetY(double y) {
    m_textOffset.y = y;
    layOutLater();
}

void TextureLabel::setIconOffsetX(double x) {
    m_iconOffset.x = x;
    layOutLater();
}

void TextureLabel::setIconOffsetY(double y) {
    m_iconOffset.y = y;
    layOutLater();
}

void TextureLabel::setHorizontalAlign(engine::HAlign align) {
    m_horizontalAlign = align;
    layOutLater();
}

double TextureLabel::width() const {
    return m_width.value_or(m_text->width());
}

double TextureLabel::height() const {
    return m_height.value_or(m_text->height());
}

void TextureLabel::setWidth(double width) {
    m_width = width;
    layOutLater();
}

void TextureLabel::setHeight(double height) {
    m_height = height;
    layOutLater();
}

// The frame event reaches only what is on the stage: until then the layout waits.
void TextureLabel::layOutLater() {
    // One listener is enough, however many setters are called before the frame.
    if (std::exchange(m_isWaiting, true))
        return;
    once(engine::event::kFrame, [this] {
        // Cleared before the layout, so that a change made from then on can book another frame.
        m_isWaiting = false;
        layOut();
    });
}

void TextureLabel::layOut() {
    double share = engine::alignmentShare(m_horizontalAlign);
    auto place = [&](engine::DisplayObject& part, engine::Size size, engine::Point offset) {
        // With a width of 200, a text of 80 and a share of 0.5, the text moves 60 to the right,
        // plus its offset. A size that is missing or 0 leaves no free room, and the part stands at
        // its offset alone. Vertically a part is centred whatever the alignment.
        double freeWidth = m_width.value_or(0) != 0 ? *m_width - size.width : 0;
        double freeHeight = m_height.value_or(0) != 0 ? *m_height - size.height : 0;
        part.setPosition(offset + engine::Point{freeWidth * share, freeHeight / 2});
    };
    place(*m_text, {m_text->width(), m_text->height()}, m_textOffset);
    if (m_icon)
        place(*m_icon, {m_icon->width(), m_icon->height()}, m_iconOffset);
}

} // namespace client
