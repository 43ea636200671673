#pragma once

#include "client/managers/CatchUp.h"
#include "client/subsys/trade/panels/Refreshing.h"
#include "engine/display/Container.h"

namespace client::trade {

// The base of the guild's views that are no lists.
class PanelBase : public Refreshing<engine::Container> {
public:
    PanelBase() {
        catchUp::whenOutdated(whileAlive([this] { updateIfSeen(); }));
    }
};

} // namespace client::trade
