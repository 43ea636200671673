#pragma once

#include <optional>

#include "client/components/TextureTextField.h"

namespace client::upgrade {

// A card's power, counted up, and blinking beside it what it would become.
class PowerLabel final : public engine::Container {
public:
    PowerLabel();

    void show(int power, std::optional<int> grown);
    int power() const { return Value(m_power->text()).toInt(); }

private:
    void showGrown(std::optional<int> grown);

    Ref<TextureTextField> m_power;
    Ref<engine::Container> m_grown;
    Ref<TextureTextField> m_grownPower;
};

} // namespace client::upgrade
