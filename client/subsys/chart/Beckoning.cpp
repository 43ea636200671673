/*
 * Keeps one shared timer that calls the given function every second. `start` stops the running
 * timer first, so a new caller replaces the old one.
 */
#include "client/subsys/chart/Beckoning.h"

#include "engine/base/Run.h"

namespace client::chart {

namespace {

constexpr double kMilliseconds = 1000;

} // namespace

Beckoning& Beckoning::instance() {
    return engine::service<Beckoning>();
}

void Beckoning::start(std::function<void()> beckon) {
    stop();
    m_timer = make<engine::Timer>(kMilliseconds);
    m_timer->on(engine::event::kTimer, std::move(beckon));
    m_timer->start();
}

void Beckoning::stop() {
    // The member is emptied before the timer is disposed, so a repeated `stop` finds null and does
    // nothing.
    if (const Ref<engine::Timer> timer = std::exchange(m_timer, nullptr))
        timer->dispose();
}

} // namespace client::chart
