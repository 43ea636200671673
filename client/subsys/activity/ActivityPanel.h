#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::activity {

// Not built yet.
class ActivityPanel : public PlaceholderPanel {
public:
    ActivityPanel() : PlaceholderPanel("活动") {}
};

} // namespace client::activity
