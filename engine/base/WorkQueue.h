#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>

#include "engine/base/Result.h"
#include "engine/base/Trace.h"

namespace engine {

// Does slow work (decoding, reading) on other threads. The answer always arrives as an event on the
// frame thread, in the order in which the jobs were given, so that a run can be repeated.
class WorkQueue {
public:
    static WorkQueue& instance();
    // A queue of one worker does one job after another.
    explicit WorkQueue(unsigned mostWorkers = 4);
    ~WorkQueue();

    // `work` runs elsewhere and may touch only what it owns. `done` never leaves the frame thread, so it may
    // hold a Ref; it gets what `work` returned, or a Failure when that threw and `done` can take one.
    template <class Work, class Done>
    void run(Work work, Done done) {
        using Made = std::invoke_result_t<Work&>;
        auto made = std::make_shared<std::optional<Made>>();
        add([made, work = std::move(work)]() mutable { made->emplace(work()); },
            [made, done = std::move(done)](const std::string& error) mutable {
                if constexpr (std::is_constructible_v<Made, Failure>) {
                    if (!*made)
                        made->emplace(Failure{error});
                }
                if (*made)
                    done(std::move(**made));
                else
                    traceError("work in the background: " + error);
            });
    }
    // An answer without work: `deliver` calls it in its turn.
    void post(std::function<void()> answer);

    // Calls what is finished. `waits`: first wait for every job that was given; tests do this.
    void deliver();
    void setWaits(bool waits);
    void setDelay(int frames); // For tests: work that is given from now on takes so many frames longer.
    std::size_t pendingCount() const;

private:
    using Finish = std::function<void(const std::string& error)>;
    void add(std::function<void()> work, Finish finish);

    struct State;
    std::unique_ptr<State> m_state;
};

} // namespace engine
