#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/base/Timer.h"

namespace client::chart {

// Once a second, lets the newest battle of a chart draw the eye. Only the last caller of `start` is served.
class Beckoning final {
public:
    static Beckoning& instance();

    void start(std::function<void()> beckon);
    void stop();

private:
    Ref<engine::Timer> m_timer;
};

} // namespace client::chart
