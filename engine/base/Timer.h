#pragma once

#include "engine/base/EventDispatcher.h"

namespace engine {

// A real-time timer in milliseconds, whatever the game's speed. Raises "timer" at every tick and
// "timerComplete" after the last. A late timer fires once, never in a burst. One that ticks more than once rests
// with the game's scene: else an absence would pile up what its ticks begin.
class Timer final : public EventDispatcher {
public:
    // `ticks` 0 is endless.
    explicit Timer(double milliseconds, int ticks = 0);
    ~Timer() override;

    void start(); // Changes nothing while the timer runs.
    void stop();  // Keeps the count.
    void reset(); // Stops, and sets the count to 0.
    bool isRunning() const { return m_isRunning; }
    int count() const { return m_count; }
    double interval() const { return m_interval; }
    void setInterval(double milliseconds); // Restarts the wait and keeps the count.

private:
    friend class Timers;
    void tick();
    void onDispose() override;

    double m_interval;
    int m_ticks;
    int m_count = 0;
    double m_due = 0;
    bool m_isRunning = false;
};

// Fires the timers of the run; a running timer lives until it is stopped.
class Timers {
public:
    static Timers& instance();
    ~Timers();
    Ref<Timer> after(double milliseconds, std::function<void()> callback); // Once, whoever looks.
    enum class Scene { Moves, Rests };
    void advance(double milliseconds, Scene scene = Scene::Moves);
    std::size_t runningCount() const { return m_running.size(); }

private:
    friend class Timer;
    std::vector<Ref<Timer>> m_running;
    double m_now = 0;
};

} // namespace engine
