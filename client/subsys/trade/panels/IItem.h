#pragma once

#include "client/Basics.h"

namespace client::trade {

// A row of a `PanelType`.
class IItem {
public:
    virtual ~IItem() = default;

    // Replaces all that the row shows. The entry is live: what is written to it lasts until the list reloads.
    virtual void updateData(const Value& entry) = 0;
};

} // namespace client::trade
