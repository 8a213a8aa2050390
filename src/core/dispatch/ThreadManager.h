// Hands work to the worker threads and tells by a number whether it is done. Whoever can wait in a routine takes a
// ParallelJob directly.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/dispatch/ParallelJob.h"
#include "engine/base/Dictionary.h"

class ThreadManager final : public ManagerSingleton<ThreadManager> {
public:
    bool IsEnabledMultiThreading = true;   // false: jobs run in the call, and are done then

    uint32_t StartJob(std::function<void()> action);
    bool isDone(uint32_t jobId) const;     // not for a job that was ended
    void EndJob(uint32_t jobId);           // forgets it, once it is done
    void StopJob();                        // waits for all

private:
    void onInit() override;
    void onDestroy() override { StopJob(); }

    Dictionary<uint32_t, Shared<ParallelJob>> jobDic;
    uint32_t nextJobId = 0;
};
