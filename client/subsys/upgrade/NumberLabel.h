#pragma once

#include "client/components/TextureTextField.h"

namespace client::upgrade {

// A number in a sunken field, behind a caption or the picture of its currency.
class NumberLabel final : public engine::Container {
public:
    static constexpr double kHeight = 36;
    enum class Currency { None, Coins, Diamonds };

    NumberLabel(double width, std::string_view caption);
    NumberLabel(double width, Currency currency);

    int value() const { return Value(m_number->text()).toInt(); }
    void setValue(int value) { setText(std::to_string(value)); }
    void setText(std::string_view glyphs) { m_number->setText(glyphs); }
    void setCurrency(Currency currency);

private:
    void build(double width, double indent);

    Ref<engine::Image> m_icon;
    Ref<TextureTextField> m_number;
};

} // namespace client::upgrade
