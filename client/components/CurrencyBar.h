#pragma once

#include <array>

#include "client/components/TextureTextField.h"

namespace client {

// The player's coins, diamonds and pearls side by side, 632 by 42. It follows his record by itself.
class CurrencyBar final : public engine::Container {
public:
    CurrencyBar();

    void refresh();
    // It keeps the sums that it shows until it is told to follow again.
    void freeze() { m_isFrozen = true; }
    void follow();

private:
    std::array<Ref<TextureTextField>, 3> m_sums;
    bool m_isFrozen = false;
};

} // namespace client
