#include "engine/base/Timer.h"

#include <algorithm>

#include "engine/base/Run.h"

namespace engine {

namespace {
// Steps are fractions that never add up exactly.
constexpr double kTolerance = 1e-6;
} // namespace

Timer::Timer(double milliseconds, int ticks) : m_interval(std::max(0.0, milliseconds)), m_ticks(ticks) {}

Timer::~Timer() = default;

void Timer::start() {
    if (m_isRunning || isDisposed())
        return;
    Timers& timers = Timers::instance();
    m_isRunning = true;
    m_due = timers.m_now + m_interval;
    timers.m_running.emplace_back(this);
}

void Timer::stop() {
    if (!m_isRunning)
        return;
    m_isRunning = false;
    Ref<Timer> self(this);
    std::erase(Timers::instance().m_running, self);
}

void Timer::reset() {
    stop();
    m_count = 0;
}

void Timer::setInterval(double milliseconds) {
    m_interval = std::max(0.0, milliseconds);
    if (m_isRunning)
        m_due = Timers::instance().m_now + m_interval;
}

void Timer::onDispose() {
    stop();
}

void Timer::tick() {
    double now = Timers::instance().m_now;
    // The next tick keeps to the rhythm, but missed ticks are not made up for.
    m_due = m_due + m_interval > now ? m_due + m_interval : now + m_interval;
    ++m_count;
    bool isLast = m_ticks > 0 && m_count >= m_ticks;
    if (isLast)
        stop();
    raise(event::kTimer);
    if (isLast && !m_isRunning)
        raise(event::kTimerComplete);
}

Timers& Timers::instance() {
    return service<Timers>();
}

Timers::~Timers() {
    // Taken off the list first, because what their listeners hold may stop other timers as it goes.
    std::vector<Ref<Timer>> last = std::move(m_running);
    m_running.clear();
}

Ref<Timer> Timers::after(double milliseconds, std::function<void()> callback) {
    Ref<Timer> timer = make<Timer>(milliseconds, 1);
    timer->on(event::kTimer, std::move(callback));
    timer->start();
    return timer;
}

void Timers::advance(double milliseconds, Scene scene) {
    m_now += milliseconds;
    std::vector<Ref<Timer>> due;
    for (const Ref<Timer>& timer : m_running) {
        if (timer->m_due <= m_now + kTolerance && (scene == Scene::Moves || timer->m_ticks == 1))
            due.push_back(timer);
    }
    std::stable_sort(due.begin(), due.end(),
                     [](const auto& a, const auto& b) { return a->m_due < b->m_due; });
    for (const Ref<Timer>& timer : due) {
        // An earlier timer may have stopped this one, or changed its interval.
        if (timer->m_isRunning && timer->m_due <= m_now + kTolerance)
            timer->tick();
    }
}

} // namespace engine
