#include "engine/app/Clock.h"

#include <chrono>
#include <condition_variable>
#include <ctime>
#include <mutex>

using namespace std::chrono_literals;
using RealTime = std::chrono::steady_clock;

static const RealTime::time_point programStart = RealTime::now();
static bool isSimulated = false;
static double simulatedNow = 0;

static std::mutex workLock;
static std::condition_variable workChanged;
static int workCount = 0;
static RealTime::time_point lastProgress;

double Clock::RealNow() { return std::chrono::duration<double>(RealTime::now() - programStart).count(); }
double Clock::Now() { return isSimulated ? simulatedNow : RealNow(); }

int64_t Clock::DeviceSeconds()
{
    timespec time;
    clock_gettime(CLOCK_BOOTTIME, &time);
    static const int64_t firstAsked = time.tv_sec;   // whole, so that seconds turn over in the same frame of every run
    return isSimulated ? firstAsked + static_cast<int64_t>(simulatedNow) : time.tv_sec;
}

void Clock::Simulate(bool on) { isSimulated = on; }

bool Clock::IsSimulated() { return isSimulated; }

void Clock::Advance(double seconds) { simulatedNow += seconds; }

static void ChangeWork(int change)
{
    std::lock_guard lock(workLock);
    workCount += change;
    lastProgress = RealTime::now();
    workChanged.notify_all();
}

Clock::Busy::Busy() { ChangeWork(1); }
Clock::Busy::Busy(const Busy&) { ChangeWork(1); }
Clock::Busy::~Busy() { ChangeWork(-1); }
void Clock::Busy::Progress() { ChangeWork(0); }

void Clock::WaitForWork()
{
    std::unique_lock lock(workLock);
    while (workCount > 0 && RealTime::now() < lastProgress + 200ms)
        workChanged.wait_until(lock, lastProgress + 200ms);
}
