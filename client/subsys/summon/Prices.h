#pragma once

#include <string>
#include <string_view>

#include "client/components/TextureTextField.h"

namespace client::summon {

// What a draw costs, in diamonds.
struct Price {
    Price() = default;
    Price(const Value& base, const Value& factor);

    std::string glyphs() const; // With the discount, when there is one.

    int diamonds = 0;
    double discount = 1;
};

// One draw and ten of a pool.
struct Prices {
    Prices() = default;
    Prices(const Value& table, int pool);

    const Price& of(int count) const; // See `SummonTypeEnum`.

    Price one;
    Price ten;
};

// A diamond and a price, around its own place.
class PriceLabel final : public engine::Container {
public:
    PriceLabel();
    void show(const Price& price);

private:
    Ref<engine::Image> m_icon;
    Ref<TextureTextField> m_text;
};

} // namespace client::summon
