/*
 * Builds what a button shows for one state and works out its size. Each show() picks a skin, lays
 * it at the bottom of a single content container, puts the icon and the label on it and then
 * scales that container about its centre. The order matters: showSkin() sets m_size, showIcon()
 * may enlarge it when there is no skin, and showLabel() fits its box into it or, standing alone,
 * sets it from the text. Setters just store values, so a change is seen at the next show().
 */
#include "engine/controls/ButtonFace.h"

namespace engine {

namespace {
constexpr double kLabelMargin = 0.06; // Of the width, on either side: letters keep off the rim.
}

ButtonFace::ButtonFace(Button& owner) : m_content(make<Container>()) {
    m_content->setTouchable(false); // The button is hit as one box.
    owner.addChild(m_content);
}

void ButtonFace::show(ButtonState state, bool isSelected) {
    Ref<DisplayObject> shown = skin(state);
    // Decided before the fall-back below fills `shown`: it is the lack of a look for Down that
    // calls for shrinking.
    bool shrinks = state == ButtonState::Down && !shown;
    if (!shown && isSelected)
        shown = skin(ButtonState::Selected);
    if (!shown)
        shown = skin(ButtonState::Up);
    showSkin(std::move(shown));
    showIcon(isSelected && selectedIcon.texture ? selectedIcon : icon);
    showLabel();

    double scale = shrinks ? scaleWhenDown : 1;
    m_content->setScale(scale);
    // Moves the scaled content by half of what it lost, to keep it centred: 100 wide at 0.9 gives
    // x = 5.
    m_content->setPosition({m_size.width * (1 - scale) / 2, m_size.height * (1 - scale) / 2});
}

void ButtonFace::setSkin(Button::Skin makeSkin) {
    m_makeSkin = std::move(makeSkin);
    m_skins = {};
}

Ref<DisplayObject> ButtonFace::skin(ButtonState state) {
    if (m_makeSkin) {
        // An empty optional means not made yet, a null inside it means no look for this state, so
        // a null answer is not asked for again.
        std::optional<Ref<DisplayObject>>& made = m_skins[index(state)];
        if (!made)
            made = m_makeSkin(state);
        return *made;
    }
    const Ref<Texture>& picture = m_pictures[index(state)];
    if (!picture)
        return nullptr;
    if (!m_image)
        m_image = make<Image>();
    // All pictures share this image, so a scale left from the last one must go before the new one
    // is measured.
    m_image->setScale(1);
    m_image->setTexture(picture);
    return m_image;
}

void ButtonFace::showSkin(Ref<DisplayObject> skin) {
    if (m_skin && m_skin != skin)
        m_content->removeChild(*m_skin);
    m_skin = std::move(skin);
    if (!m_skin) {
        // The -1 for "no wish" must not become a size; icon or label may enlarge the 0.
        m_size = {std::max(0.0, m_wanted.width), std::max(0.0, m_wanted.height)};
        return;
    }
    // Index 0 keeps a skin that arrives late below the icon and the label.
    if (m_skin->parent() != m_content.get())
        m_content->addChild(m_skin, 0);
    if (m_wanted.width >= 0)
        m_skin->setWidth(m_wanted.width);
    if (m_wanted.height >= 0)
        m_skin->setHeight(m_wanted.height);
    m_size = {m_skin->width(), m_skin->height()};
}

void ButtonFace::showIcon(const Icon& shown) {
    if (!m_iconImage) {
        if (!shown.texture)
            return;
        m_iconImage = make<Image>();
        m_content->addChild(m_iconImage, m_skin ? 1 : 0);
    }
    m_iconImage->setTexture(shown.texture);
    Size size{m_iconImage->width(), m_iconImage->height()};
    if (!m_skin) { // A button that is nothing but an icon.
        m_size.width = std::max(m_size.width, size.width);
        m_size.height = std::max(m_size.height, size.height);
    }
    // An icon 20 wide on a button 100 wide lies at x = 40, plus the offset.
    m_iconImage->setPosition(Point{(m_size.width - size.width) / 2, (m_size.height - size.height) / 2} +
                             shown.offset);
}

void ButtonFace::showLabel() {
    if (!m_text) {
        if (label.empty())
            return;
        m_text = make<TextField>(0, 0);
        m_text->setWrap(false);
        m_content->addChild(m_text);
    }
    const bool isOnlyLabel = !m_skin && !m_iconImage && m_wanted.width < 0;
    TextStyle style = labelStyle;
    style.align = isOnlyLabel ? HAlign::Left : HAlign::Center; // A centred box would grow to both sides.
    m_text->setStyle(style);
    m_text->setText(label);
    m_text->setShrinkToFit(!isOnlyLabel);
    m_text->setAutoSize(isOnlyLabel ? TextField::AutoSize::Both : TextField::AutoSize::None);
    if (isOnlyLabel) {
        m_size = {m_text->width(), m_text->height()};
        return;
    }
    // At a width of 100 the box starts at 6 and is 88 wide.
    m_text->setX(m_size.width * kLabelMargin);
    m_text->setWidth(m_size.width * (1 - 2 * kLabelMargin));
    m_text->setHeight(m_size.height);
}

} // namespace engine
