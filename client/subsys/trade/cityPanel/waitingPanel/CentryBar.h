#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// The two guilds that are about to meet; 620 by 76.
class CentryBar final : public engine::Container {
public:
    CentryBar();
    void updateData(const Value& sides); // {"top", "bottom"}

private:
    Ref<engine::TextField> m_top;
    Ref<engine::TextField> m_bottom;
};

} // namespace client::trade::cityPanel
