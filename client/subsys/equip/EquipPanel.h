#pragma once

#include "client/components/PlaceholderPanel.h"

namespace client::equip {

// Not built yet.
class EquipPanel : public PlaceholderPanel {
public:
    EquipPanel() : PlaceholderPanel("装备") {}
};

} // namespace client::equip
