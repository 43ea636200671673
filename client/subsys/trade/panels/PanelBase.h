#pragma once

#include "client/subsys/trade/panels/Refreshing.h"
#include "engine/display/Container.h"

namespace client::trade {

// The base of the guild's views that are no lists.
using PanelBase = Refreshing<engine::Container>;

} // namespace client::trade
