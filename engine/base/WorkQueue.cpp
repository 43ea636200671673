/*
 * Runs jobs on worker threads and calls their answers on the frame thread, in the order in which
 * they were given. A job stands in two queues: `given` belongs to the frame thread, keeps the
 * order and owns the job, while `waiting` is guarded by the lock and feeds the workers. A worker
 * stores the error and marks the job as done under that lock. Each call of deliver counts as one
 * frame and answers from the front of `given`, up to the first job that is not ready.
 */
#include "engine/base/WorkQueue.h"

#include <algorithm>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace engine {

namespace {

struct Job {
    std::function<void()> work; // Also destroyed on the frame thread.
    std::function<void(const std::string& error)> finish;
    std::string error;
    bool isDone = false;
    std::int64_t firstFrame = 0; // Not answered before this frame.
};

} // namespace

struct WorkQueue::State {
    std::mutex lock;
    std::condition_variable wake;     // There is work, or the end has come.
    std::condition_variable finished; // A job is done.
    std::deque<std::shared_ptr<Job>> waiting;
    bool isEnding = false;
    std::vector<std::thread> workers;
    unsigned mostWorkers = 0;

    // The frame thread's alone.
    std::deque<std::shared_ptr<Job>> given;
    bool waits = false;
    std::int64_t frame = 0;
    int delay = 0;

    void work();
    void startWorker();
};

void WorkQueue::State::work() {
    std::unique_lock guard(lock);
    while (true) {
        // The condition is tested before sleeping too, so a job that was added while this worker
        // was busy is not missed.
        wake.wait(guard, [this] { return isEnding || !waiting.empty(); });
        // Jobs that still wait are dropped without being run or answered.
        if (isEnding)
            return;
        Job* job = waiting.front().get(); // `given` keeps the job alive.
        waiting.pop_front();
        // The lock is free while the job runs, so that other workers can take jobs and the frame
        // thread can add and deliver.
        guard.unlock();
        std::string error;
        // An exception that left the thread's function would end the whole program.
        try {
            job->work();
        } catch (const std::exception& thrown) {
            error = thrown.what();
        } catch (...) {
            error = "an unknown error";
        }
        guard.lock();
        // Set under the lock and before isDone, so deliver never sees a finished job without its
        // error. After unlocking, the worker must not touch the job again: deliver may destroy it.
        job->error = std::move(error);
        job->isDone = true;
        finished.notify_all();
    }
}

void WorkQueue::State::startWorker() {
    if (workers.size() < mostWorkers)
        workers.emplace_back([this] { work(); });
}

WorkQueue& WorkQueue::instance() {
    return service<WorkQueue>();
}

WorkQueue::WorkQueue(unsigned mostWorkers) : m_state(std::make_unique<State>()) {
    // One hardware thread is left for the frame thread, but there is at least one worker. With a
    // limit of 4, 8 threads give 4 workers, 3 give 2, and 1 or an unknown 0 gives 1. The limit
    // must be at least 1, or the bounds of clamp would cross.
    m_state->mostWorkers = std::clamp(std::thread::hardware_concurrency(), 2u, mostWorkers + 1) - 1;
}

WorkQueue::~WorkQueue() {
    {
        std::lock_guard guard(m_state->lock);
        // Set under the lock, so that it cannot fall between a worker's test and its sleep, where
        // the notification would be lost.
        m_state->isEnding = true;
    }
    m_state->wake.notify_all();
    for (std::thread& worker : m_state->workers)
        worker.join();
}

void WorkQueue::add(std::function<void()> work, Finish finish) {
    auto job = std::make_shared<Job>();
    job->work = std::move(work);
    job->finish = std::move(finish);
    // In frame 10 without delay this is 11, the next deliver; with a delay of 2 it is 13.
    job->firstFrame = m_state->frame + 1 + m_state->delay;
    // Must come before the push to `waiting`: a worker keeps only a plain pointer and relies on
    // this owner.
    m_state->given.push_back(job);
    m_state->startWorker();
    {
        std::lock_guard guard(m_state->lock);
        m_state->waiting.push_back(std::move(job));
    }
    m_state->wake.notify_one();
}

void WorkQueue::post(std::function<void()> answer) {
    auto job = std::make_shared<Job>();
    job->finish = [answer = std::move(answer)](const std::string&) { answer(); };
    job->isDone = true;
    m_state->given.push_back(std::move(job));
}

void WorkQueue::deliver() {
    ++m_state->frame;
    // Jobs that an answer adds are answered in a later frame.
    for (std::size_t count = m_state->given.size(); count > 0 && !m_state->given.empty(); --count) {
        std::shared_ptr<Job> job = m_state->given.front();
        // Returns instead of skipping the job, since later ones may not overtake it.
        if (job->firstFrame > m_state->frame)
            return;
        {
            std::unique_lock guard(m_state->lock);
            if (m_state->waits)
                m_state->finished.wait(guard, [&] { return job->isDone; });
            if (!job->isDone)
                return;
        }
        // Taken out before the call, so an answer may itself add jobs or deliver. The local
        // pointer keeps the job until its answer has returned.
        m_state->given.pop_front();
        guarded("answer from the background", [&] { job->finish(job->error); });
    }
}

void WorkQueue::setWaits(bool waits) {
    m_state->waits = waits;
}

void WorkQueue::setDelay(int frames) {
    m_state->delay = frames;
}

std::size_t WorkQueue::pendingCount() const {
    return m_state->given.size();
}

} // namespace engine
