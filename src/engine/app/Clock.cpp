/*
 * Gives real or simulated time, and holds simulated time back while work is under way on any
 * thread. Busy objects enter themselves in a shared list under a lock, and Advance waits for the
 * list to be empty before it adds its seconds. The simulated time itself has no lock; it belongs
 * to the thread that runs the frames.
 */
#include "engine/app/Clock.h"

#include <algorithm>
#include <chrono>
#include <condition_variable>
#include <ctime>
#include <mutex>
#include <stdexcept>
#include <vector>

using RealTime = std::chrono::steady_clock;

static const RealTime::time_point programStart = RealTime::now();
static bool isSimulated = false;
static double simulatedNow = 0;
static void (*pacer)() = nullptr;

static std::mutex workLock;
static std::condition_variable workChanged;
static std::vector<const Clock::Busy*> work;
static double lastProgress = 0;

double Clock::RealNow() { return std::chrono::duration<double>(RealTime::now() - programStart).count(); }
double Clock::Now() { return isSimulated ? simulatedNow : RealNow(); }

int64_t Clock::DeviceSeconds()
{
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    static const int64_t firstAsked = time.tv_sec;   // whole, so that seconds turn over in the same frame of every run
    // If the device had run 1000 seconds at the first call, a simulated 2.7 gives 1002.
    return isSimulated ? firstAsked + static_cast<int64_t>(simulatedNow) : time.tv_sec;
}

void Clock::Simulate(bool on)
{
    // Switching on what is on already doesn't set the time back.
    if (on && !isSimulated)
        simulatedNow = 0;
    isSimulated = on;
}

bool Clock::IsSimulated() { return isSimulated; }

void Clock::Advance(double seconds)
{
    WaitForWork();
    simulatedNow += seconds;
    if (pacer)
        pacer();
}

void Clock::SetPacer(void (*wait)()) { pacer = wait; }

Clock::Busy::Busy(std::string name) : what(std::move(name))
{
    std::lock_guard lock(workLock);
    work.push_back(this);
    lastProgress = RealNow();
}

Clock::Busy::~Busy()
{
    std::lock_guard lock(workLock);
    std::erase(work, this);
    lastProgress = RealNow();
    if (work.empty())
        workChanged.notify_all();
}

void Clock::Busy::Progress()
{
    std::lock_guard lock(workLock);
    // Nobody is woken here: the waiting thread reads the new time when its wait runs out.
    lastProgress = RealNow();
}

void Clock::WaitForWork(double patience)
{
    double start = RealNow();
    std::unique_lock lock(workLock);
    while (!work.empty()) {
        // Patience counts from the later of start and last progress: with start 10, progress at 50
        // and patience 300, 40 seconds are left at 310.
        double left = std::max(start, lastProgress) + patience - RealNow();
        if (left <= 0)
            throw std::runtime_error("nothing moves any more: " + work[0]->what + " doesn't end");
        // The wait gives up the lock, so that a Busy can end meanwhile; the loop copes with waking
        // for no reason.
        workChanged.wait_for(lock, std::chrono::duration<double>(left));
    }
}
