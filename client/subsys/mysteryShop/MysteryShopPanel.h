#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::mysteryShop {

// Not built yet.
class MysteryShopPanel : public PlaceholderPanel {
public:
    MysteryShopPanel() : PlaceholderPanel("神秘商店") {}
};

} // namespace client::mysteryShop
