#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::rank {

// Not built yet.
class RankPanel : public PlaceholderPanel {
public:
    RankPanel() : PlaceholderPanel("排行榜") {}
};

} // namespace client::rank
