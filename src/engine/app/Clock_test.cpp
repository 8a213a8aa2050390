#include "engine/app/Clock.h"

#include <atomic>
#include <gtest/gtest.h>
#include <memory>
#include <thread>

TEST(Clock, WaitsForWorkButNotForStuckWork)
{
    auto busy = std::make_unique<Clock::Busy>();
    std::atomic<bool> isDone = false;
    std::thread worker([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        isDone = true;
        busy.reset();
    });
    Clock::WaitForWork();
    EXPECT_TRUE(isDone);
    worker.join();

    Clock::Busy stuck;
    double start = Clock::RealNow();
    Clock::WaitForWork();
    EXPECT_GT(Clock::RealNow() - start, 0.19);
    start = Clock::RealNow();
    Clock::WaitForWork();
    EXPECT_LT(Clock::RealNow() - start, 0.1) << "once given up, it costs no more time";
}
