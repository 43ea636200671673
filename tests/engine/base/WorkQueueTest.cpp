/*
 * Hands work to other threads and checks that the answers come during deliver, in the order of
 * asking. The answers write to a plain string without a lock, so they must not run beside the
 * test.
 */
#include "engine/base/WorkQueue.h"

#include <gtest/gtest.h>

#include <atomic>
#include <stdexcept>
#include <thread>

#include "engine/base/Run.h"

namespace {

using namespace engine;

struct WorkQueueTest : testing::Test {
    engine::Run run;
    WorkQueue& queue = WorkQueue::instance();
    std::string log;
};

TEST_F(WorkQueueTest, AnswersInTheOrderOfAsking) {
    // Makes deliver wait for open work, so one call brings all twenty answers.
    queue.setWaits(true);
    std::thread::id home = std::this_thread::get_id();
    std::atomic<int> elsewhere = 0;
    for (int i = 0; i < 20; ++i) {
        queue.run(
            [i, home, &elsewhere] {
                // Uneven pauses let later work finish first, which would show if answers came in
                // the order of finishing.
                std::this_thread::sleep_for(std::chrono::milliseconds(i % 3));
                elsewhere += std::this_thread::get_id() != home;
                return std::to_string(i) + " ";
            },
            [this](std::string text) { log += text; });
    }
    queue.post([this] {
        log += "posted";
        // What is posted during deliver waits for the next one.
        queue.post([this] { log += " later"; });
    });
    EXPECT_EQ(log, "");
    queue.deliver();
    EXPECT_EQ(log, "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 16 17 18 19 posted");
    EXPECT_EQ(elsewhere, 20);
    queue.deliver();
    EXPECT_TRUE(log.ends_with(" later"));
    EXPECT_EQ(queue.pendingCount(), 0u);
}

TEST_F(WorkQueueTest, AnswersEvenWhenTheWorkThrows) {
    queue.setWaits(true);
    // The exception arrives as a failed Result with its text as the reason.
    queue.run([]() -> Result<int> { throw std::runtime_error("no memory"); },
              [this](Result<int> result) { log += result ? "made" : result.reason(); });
    queue.deliver();
    EXPECT_EQ(log, "no memory");
}

TEST_F(WorkQueueTest, EndsWithWorkStillWaiting) {
    // Nothing is delivered, so the fixture ends with answers still open.
    for (int i = 0; i < 100; ++i)
        queue.run([] { return 1; }, [](int) {});
}

} // namespace
