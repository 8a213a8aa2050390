/*
 * Checks that Advance waits for a worker thread, and that work which never ends is named in the
 * exception.
 */
#include "engine/app/Clock.h"

#include <atomic>
#include <gmock/gmock.h>
#include <memory>
#include <thread>

TEST(Clock, StandsStillWhileAnythingIsBeingWorkedOnAndNamesWhatHangs)
{
    auto busy = std::make_unique<Clock::Busy>("the worker");
    std::atomic<bool> isDone = false;
    std::thread worker([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        // Set before the Busy goes, so that once Advance returns it must be true.
        isDone = true;
        busy.reset();
    });
    Clock::Advance(1);
    EXPECT_TRUE(isDone);
    worker.join();

    Clock::Busy stuck("the last one");
    EXPECT_THAT([] { Clock::WaitForWork(0.1); },
                testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr("the last one")));
}
