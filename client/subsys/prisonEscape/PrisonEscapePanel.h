#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::prisonEscape {

// Not built yet.
class PrisonEscapePanel : public PlaceholderPanel {
public:
    PrisonEscapePanel() : PlaceholderPanel("逃脱之塔") {}
};

} // namespace client::prisonEscape
