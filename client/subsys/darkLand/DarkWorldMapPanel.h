#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::darkLand {

// Not built yet.
class DarkWorldMapPanel : public PlaceholderPanel {
public:
    DarkWorldMapPanel() : PlaceholderPanel("暗影之地") {}
};

} // namespace client::darkLand
