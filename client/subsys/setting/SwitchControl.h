#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::setting {

// A switch that turns with a touch.
class SwitchControl final : public engine::Container {
public:
    SwitchControl();

    void setState(int state); // 0 is off.
    int getState() const { return m_open->isVisible() ? 1 : 0; }

    std::function<void()> onStateChange; // The player has turned it.

protected:
    void onDispose() override { onStateChange = nullptr; }

private:
    Ref<engine::Image> m_open;
    Ref<engine::Image> m_close;
};

} // namespace client::setting
