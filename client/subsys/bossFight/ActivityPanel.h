#pragma once

#include "client/subsys/bossFight/IPanel.h"

namespace client::bossFight {

// The rules of the hunt.
class ActivityPanel final : public IPanel {
public:
    ActivityPanel();
};

} // namespace client::bossFight
