#pragma once

#include <functional>

#include "client/Basics.h"
#include "engine/base/Timer.h"

namespace client::chart {

// Once a second, the newest battle of a chart draws the eye to itself. Only the last one to ask does.
class Beckoning final {
public:
    static Beckoning& instance();

    void start(std::function<void()> beckon);
    void stop();

private:
    Ref<engine::Timer> m_timer;
};

} // namespace client::chart
