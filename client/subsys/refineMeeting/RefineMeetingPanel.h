#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::refineMeeting {

// Not built yet.
class RefineMeetingPanel : public PlaceholderPanel {
public:
    RefineMeetingPanel() : PlaceholderPanel("试炼大会") {}
};

} // namespace client::refineMeeting
