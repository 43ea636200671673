#pragma once

#include "engine/display/Container.h"

namespace client::bossFight {

// A tab's page of the boss screen.
class IPanel : public engine::Container {
public:
    virtual void updateData() {} // Called once, when the page has been made.
};

} // namespace client::bossFight
