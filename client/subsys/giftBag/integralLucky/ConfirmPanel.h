#pragma once

#include <array>

#include "client/components/Dialog.h"
#include "engine/text/TextField.h"

namespace client::giftBag::integralLucky {

// Asks whether the player wants one spin or ten.
class ConfirmPanel final : public Dialog {
public:
    ConfirmPanel();

    void setPrice(int ofOneSpin, int freeSpins);

    std::function<void(int spins)> onStart; // The pop-up stays.

private:
    std::array<Ref<engine::TextField>, 2> m_prices;
};

} // namespace client::giftBag::integralLucky
