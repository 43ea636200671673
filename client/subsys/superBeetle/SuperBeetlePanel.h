#pragma once

#include "client/components/PanelBase_SL.h"

namespace client::superBeetle {

// Not built yet: no banner is ever shown.
class SuperBeetlePanel : public PanelBase_SL {
public:
    // The player's own message, which comes next on the banner.
    void showOwnMsg(std::string_view /*name*/, std::string_view /*text*/) {}
};

} // namespace client::superBeetle
