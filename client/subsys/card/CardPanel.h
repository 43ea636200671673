#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::card {

// Not built yet.
class CardPanel : public PlaceholderPanel {
public:
    CardPanel() : PlaceholderPanel("卡牌") {}
};

} // namespace client::card
