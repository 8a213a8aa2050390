/*
 * Runs jobs on a fixed set of threads that share one queue under one lock. Dispatch queues a job,
 * a worker takes it out and runs it, and isDone tells the waiting side. After Quit the queue stays
 * empty and new jobs are dropped.
 */
#include "core/dispatch/LeanThreadPool.h"

#include "engine/base/Log.h"

Shared<ParallelJob> ParallelJob::Dispatch(std::function<void()> action)
{
    auto job = MakeShared<ParallelJob>(std::move(action));
    // Set before the job is queued, because a worker may run it and reset busy at once.
    job->busy.emplace("a worker's job");
    LeanThreadPool::Instance().AddJob(job);
    return job;
}

void ParallelJob::Run()
{
    if (isDone)
        return;
    try {
        // Moved out of the member, so that what the action captured is released before isDone
        // turns true.
        std::exchange(action, nullptr)();
    } catch (const std::exception& error) {
        Log::Error(std::string("a background job failed: ") + error.what());
    }
    isDone = true;
    busy.reset();
}

LeanThreadPool& LeanThreadPool::Instance()
{
    static LeanThreadPool pool;
    return pool;
}

LeanThreadPool::LeanThreadPool()
{
    int count = std::max(1u, std::thread::hardware_concurrency());
    // Counted before a thread starts, since a worker that leaves counts itself down.
    runningCount = count;
    for (int i = 0; i < count; i++)
        threads.emplace_back(&LeanThreadPool::Work, this);
}

LeanThreadPool::~LeanThreadPool()
{
    Quit();
    for (std::thread& thread : threads)
        thread.join();
}

void LeanThreadPool::AddJob(Shared<ParallelJob> job)
{
    {
        std::lock_guard guard(lock);
        if (hasQuit)
            return;
        jobs.push_back(std::move(job));
    }
    added.notify_one();
}

void LeanThreadPool::Work()
{
    while (true) {
        Shared<ParallelJob> job;
        {
            std::unique_lock guard(lock);
            added.wait(guard, [this] { return hasQuit || !jobs.empty(); });
            if (hasQuit)
                break;
            job = std::move(jobs.front());
            jobs.pop_front();
        }
        // Outside the lock, or jobs would run one at a time.
        job->Run();
    }
    runningCount--;
}

void LeanThreadPool::Quit()
{
    {
        std::lock_guard guard(lock);
        hasQuit = true;
        jobs.clear();
    }
    added.notify_all();
}

Routine LeanThreadPool::KillAll()
{
    Quit();
    while (runningCount > 0)
        co_await NextFrame();
}
