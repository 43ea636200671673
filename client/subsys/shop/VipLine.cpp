/*
 * Sets a sentence in plain text and, right after it, a VIP level in picture glyphs.
 */
#include "client/subsys/shop/VipLine.h"

#include "client/components/Labels.h"
#include "client/subsys/shop/Atlas.h"

namespace client::shop {

namespace {

constexpr engine::Rectangle kWords{0, 0, 320, 34};
constexpr engine::Color kColor = 0xCCB13E;
constexpr double kLevelGap = 6;
constexpr double kGlyphGap = -5;

} // namespace

VipLine::VipLine() {
    m_words = addLabel(*this, kWords, "", outlined(20, kColor));
    m_words->setAutoSize(engine::TextField::AutoSize::Horizontal);
    m_level = add<TextureTextField>({}, kShop.atlas(), "vip/font2/", "", kGlyphGap);
}

void VipLine::show(std::string words, std::optional<int> level) {
    m_words->setText(std::move(words));
    // Without a level the glyphs are emptied.
    m_level->setText(level ? "v" + std::to_string(*level) : "");
    // Must follow setText, since the width grows with the words: 200 wide puts the level at 206.
    m_level->setX(m_words->width() + kLevelGap);
}

} // namespace client::shop
