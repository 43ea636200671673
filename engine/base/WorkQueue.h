#pragma once

#include <functional>
#include <memory>

namespace engine {

// Does slow work (decoding, reading) on other threads. The answer always arrives as an event on the
// frame thread, in the order in which the jobs were given, so that a run can be repeated.
class WorkQueue {
public:
    static WorkQueue& instance();
    WorkQueue();
    ~WorkQueue();

    // `work` runs elsewhere and returns what to do on the frame thread. It may touch only what it owns.
    using Answer = std::function<void()>;
    void run(std::function<Answer()> work);
    // An answer without work: the next frame calls it.
    void post(Answer answer);

    // Calls what is finished. `waits`: first wait for every job that was given; tests do this.
    void deliver();
    void setWaits(bool waits);
    std::size_t pendingCount() const;

private:
    struct State;
    std::unique_ptr<State> m_state;
};

}  // namespace engine
