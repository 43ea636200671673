#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::giftBag {

// Not built yet.
class GiftBagPanel : public PlaceholderPanel {
public:
    GiftBagPanel() : PlaceholderPanel("礼包") {}
};

} // namespace client::giftBag
