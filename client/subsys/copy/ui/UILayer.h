/*
 * Holds the parts as public handles for the owner to use. They are added in the order of
 * declaration, since members are initialised in that order.
 */
#pragma once

#include "client/subsys/copy/ui/MessageBar.h"
#include "client/subsys/copy/ui/SelfMotionButton.h"
#include "client/subsys/copy/ui/TeamBar.h"
#include "client/subsys/copy/ui/ToolBar.h"

namespace client::copy {

// The bars and buttons over a board.
class UILayer final : public engine::Container {
public:
    UILayer();

    Ref<TeamBar> teamBar;
    Ref<MessageBar> msgBar;
    Ref<SelfMotionButton> selfMotionBtn;
    Ref<SpeedUpButton> speedUpBtn;
    Ref<ToolBar> toolBar;
};

} // namespace client::copy
