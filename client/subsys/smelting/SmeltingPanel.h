#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::smelting {

// Not built yet.
class SmeltingPanel : public PlaceholderPanel {
public:
    SmeltingPanel() : PlaceholderPanel("熔炼") {}
};

} // namespace client::smelting
