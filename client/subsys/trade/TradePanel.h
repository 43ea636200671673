#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::trade {

// Not built yet.
class TradePanel : public PlaceholderPanel {
public:
    TradePanel() : PlaceholderPanel("公会") {}
};

} // namespace client::trade
