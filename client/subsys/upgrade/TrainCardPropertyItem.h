#pragma once

#include "client/components/TextureTextField.h"

namespace client::upgrade {

// One of a card's figures, and what the last training did to it.
class TrainCardPropertyItem final : public engine::Container {
public:
    explicit TrainCardPropertyItem(std::string_view stat); // "com", "str" or "int".

    enum class Pace { AtOnce, Counted };
    void updateCount(int value, Pace pace = Pace::AtOnce);
    void updateAddCount(int change);
    void showMax() { showChange("font4/", "(m)"); }
    void clearChange() { m_change->setText(""); }

private:
    void showValue(int value);
    void showChange(std::string font, const std::string& text);

    Ref<TextureTextField> m_value;
    Ref<TextureTextField> m_change;
};

} // namespace client::upgrade
