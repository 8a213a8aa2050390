// One worker thread per processor, kept for the whole run. Jobs start in the order in which they were added.
#pragma once

#include "core/dispatch/ParallelJob.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

class LeanThreadPool {
public:
    static LeanThreadPool& Instance();

    LeanThreadPool();
    ~LeanThreadPool();

    void AddJob(Shared<ParallelJob> job);
    int threadMax() const { return static_cast<int>(threads.size()); }
    int GetRunningCount() const { return runningCount; }

    // Drops the waiting jobs, which are never done, and ends when the last worker has.
    Routine KillAll();

private:
    void Work();
    void Quit();

    std::mutex lock;
    std::condition_variable added;
    std::deque<Shared<ParallelJob>> jobs;
    bool hasQuit = false;
    std::atomic<int> runningCount = 0;
    std::vector<std::thread> threads;
};
