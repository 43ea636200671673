#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::title {

// Not built yet.
class TitlePanel : public PlaceholderPanel {
public:
    TitlePanel() : PlaceholderPanel("称号") {}
};

} // namespace client::title
