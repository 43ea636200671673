/*
 * Builds a number field that starts behind either a caption or a currency icon. Both constructors
 * go through `build` first, since it creates the icon and the number that later calls use.
 */
#include "client/subsys/upgrade/NumberLabel.h"

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/utils/LanguageHelper.h"

namespace client::upgrade {

namespace {

constexpr double kCaptionSize = 20;
constexpr engine::Rectangle kCaption{12, 0, 88, NumberLabel::kHeight};
constexpr double kIconWidth = 32;
constexpr double kGlyphGap = -5;

} // namespace

NumberLabel::NumberLabel(double width, std::string_view caption) {
    // The number's area begins at 92, 8 before the caption's area ends. A field 244 wide leaves it
    // 152.
    build(width, kCaption.right() - 8);
    addLabel(*this, kCaption, LanguageHelper::T(caption), outlined(kCaptionSize, ink::kQuiet));
}

NumberLabel::NumberLabel(double width, Currency currency) {
    build(width, kIconWidth);
    setCurrency(currency);
}

void NumberLabel::setCurrency(Currency currency) {
    m_icon->setVisible(currency != Currency::None);
    m_icon->setTexture(kCommon[currency == Currency::Diamonds ? "diamond_icon" : "coin_icon"]);
}

void NumberLabel::build(double width, double indent) {
    addGround(*this, {0, 0, width, kHeight}, Ground::Hollow);
    m_icon = add<engine::Image>({2, 0});
    m_number = add<TextureTextField>({indent, 0}, kCommon.atlas(), "digits/", "", kGlyphGap);
    m_number->setWidth(width - indent);
    m_number->setHeight(kHeight);
    // Gives `value`, which parses the shown text, a number from the start.
    setValue(0);
    setTouchable(false);
}

} // namespace client::upgrade
