#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::formation {

// Not built yet.
class FormationPanel : public PlaceholderPanel {
public:
    FormationPanel() : PlaceholderPanel("阵容") {}
};

} // namespace client::formation
