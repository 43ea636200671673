#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::bossFight {

// Not built yet.
class BossFightPanel : public PlaceholderPanel {
public:
    BossFightPanel() : PlaceholderPanel("首领战") {}
};

} // namespace client::bossFight
