#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::shop {

// Not built yet.
class ShopPanel : public PlaceholderPanel {
public:
    ShopPanel() : PlaceholderPanel("商城") {}
};

} // namespace client::shop
