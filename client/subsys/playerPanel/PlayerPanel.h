#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::playerPanel {

// Not built yet.
class PlayerPanel : public PlaceholderPanel {
public:
    PlayerPanel() : PlaceholderPanel("玩家信息") {}
};

} // namespace client::playerPanel
