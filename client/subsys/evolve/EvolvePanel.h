#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::evolve {

// Not built yet.
class EvolvePanel : public PlaceholderPanel {
public:
    EvolvePanel() : PlaceholderPanel("进化") {}
};

} // namespace client::evolve
