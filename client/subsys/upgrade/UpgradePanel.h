#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::upgrade {

// Not built yet.
class UpgradePanel : public PlaceholderPanel {
public:
    UpgradePanel() : PlaceholderPanel("强化") {}
};

} // namespace client::upgrade
