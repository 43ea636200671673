#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::summon {

// Not built yet.
class SummonPanel : public PlaceholderPanel {
public:
    SummonPanel() : PlaceholderPanel("召唤") {}
};

} // namespace client::summon
