#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::bag {

// Not built yet.
class BagPanel : public PlaceholderPanel {
public:
    BagPanel() : PlaceholderPanel("背包") {}
};

} // namespace client::bag
