#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::skyArena {

// Not built yet.
class SkyArenaPanel : public PlaceholderPanel {
public:
    SkyArenaPanel() : PlaceholderPanel("竞技场") {}
};

} // namespace client::skyArena
