/*
 * Gives pool jobs numbers and keeps them in jobDic until they are ended or all are stopped.
 */
#include "core/dispatch/ThreadManager.h"

#include <thread>

void ThreadManager::onInit()
{
    jobDic.Clear();
    nextJobId = 0;
}

uint32_t ThreadManager::StartJob(std::function<void()> action)
{
    if (!IsEnabledMultiThreading) {
        action();
        // No entry is made; isDone answers true without a look while threading is off.
        return 0;
    }
    jobDic.Add(nextJobId, ParallelJob::Dispatch(std::move(action)));
    return nextJobId++;
}

bool ThreadManager::isDone(uint32_t jobId) const { return !IsEnabledMultiThreading || jobDic[jobId]->IsDone(); }

void ThreadManager::EndJob(uint32_t jobId)
{
    if (const auto* job = jobDic.TryGet(jobId); job && (*job)->IsDone())
        jobDic.Remove(jobId);
}

void ThreadManager::StopJob()
{
    for (const auto& [id, job] : jobDic)
        while (!job->IsDone())
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
    // Numbers start at 0 again, so earlier ones no longer hold.
    onInit();
}
