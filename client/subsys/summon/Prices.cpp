/*
 * Works out draw prices from a table and shows them beside a diamond. Prices picks the entries of
 * one pool and the discount that the whole table shares, Price turns their product into whole
 * diamonds, and PriceLabel lays out the text from glyphs.
 */
#include "client/subsys/summon/Prices.h"

#include <algorithm>
#include <cmath>

#include "client/subsys/summon/Atlas.h"
#include "client/subsys/summon/SummonTypeEnum.h"

namespace client::summon {

namespace {

constexpr double kHair = 1e-6;      // 100 times 0.29 is just below 29.
constexpr double kDiscountGap = 30; // Else "160 8" reads as one number.
constexpr double kGlyphGap = -5;
constexpr double kMostWidth = 196; // The next button's price begins there.

} // namespace

// A factor that is not a number means no discount.
Price::Price(const Value& base, const Value& factor)
    : discount(std::isnan(factor.toReal()) ? 1 : factor.toReal()) {
    diamonds = Value(base.toReal() * discount + kHair).toInt();
}

std::string Price::glyphs() const {
    const std::string sum = std::to_string(diamonds);
    // A base of 200 with factor 0.8 gives 160 diamonds and the text "160 8cba"; a factor of 0.85
    // is written as 8.5.
    return discount == 1 ? sum : sum + " " + Value(std::round(discount * 1000) / 100).toText() + "cba";
}

Prices::Prices(const Value& table, int pool)
    : one(table[std::to_string(pool)]["one"]["user"]["paygold"], table["discount"]),
      ten(table[std::to_string(pool)]["ten"]["user"]["paygold"], table["discount"]) {}

const Price& Prices::of(int count) const {
    // FREE and other counts fall to the price of one draw.
    return count == SummonTypeEnum::DRAW_10 ? ten : one;
}

PriceLabel::PriceLabel()
    : m_icon(add<engine::Image>({}, kCommon["diamond_icon"])),
      m_text(add<TextureTextField>({}, kSummon.atlas(), "font/", "", kGlyphGap)) {
    setTouchable(false);
    m_text->spaceSize = kDiscountGap;
    show({});
}

void PriceLabel::show(const Price& price) {
    m_text->setText(price.glyphs());
    // With an icon 40 wide and a text 80 wide, left is -60 and the text starts at -20, which
    // centres the pair.
    const double left = -(m_icon->width() + m_text->width()) / 2;
    m_icon->setPosition({left, -m_icon->height() / 2});
    m_text->setPosition({left + m_icon->width(), -m_text->height() / 2});
    setScale(std::min(1.0, kMostWidth / (m_icon->width() + m_text->width())));
}

} // namespace client::summon
