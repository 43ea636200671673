#pragma once

#include "client/components/PanelBase_SL.h"

namespace client::superBeetle {

// Not built yet: no banner is ever shown.
class SuperBeetlePanel : public PanelBase_SL {};

} // namespace client::superBeetle
