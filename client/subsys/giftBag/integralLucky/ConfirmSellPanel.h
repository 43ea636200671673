#pragma once

#include "client/components/CountDialog.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/Hooks.h"

namespace client::giftBag::integralLucky {

// Asks how many of a ware the player wants for points.
class ConfirmSellPanel final : public CountDialog {
public:
    ConfirmSellPanel()
        : CountDialog("LABEL_BUY", kGifts["goldpoint_lucky/icon"], CountChooser::Buttons::TensMustFit) {}

    void updateData(std::string name, int price) { offer(std::move(name), price); }

    std::function<void(int count)> onSellSuccess; // The pop-up stays.

private:
    void confirm(int count) override { tell(onSellSuccess, count); }
};

} // namespace client::giftBag::integralLucky
