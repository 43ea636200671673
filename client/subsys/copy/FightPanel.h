#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::copy {

// Not built yet.
class FightPanel : public PlaceholderPanel {
public:
    FightPanel() : PlaceholderPanel("副本") {}
};

} // namespace client::copy
