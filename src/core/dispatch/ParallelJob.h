// A short piece of work for a worker thread. Whoever waits for it polls IsDone once a frame, or writes `co_await job`.
#pragma once

#include "engine/app/Clock.h"
#include "engine/scene/Routine.h"

#include <atomic>
#include <functional>
#include <optional>

class ParallelJob : public AsyncOperation {
public:
    // The action runs on another thread: it touches nothing that the frame touches, and keeps its own results.
    static Shared<ParallelJob> Dispatch(std::function<void()> action);

    explicit ParallelJob(std::function<void()> action) : action(std::move(action)) {}
    bool IsDone() const override { return isDone; }
    void Run();   // in the calling thread; an error is logged, and the job counts as done

private:
    std::function<void()> action;
    std::atomic<bool> isDone = false;
    std::optional<Clock::Busy> busy;   // while it belongs to the worker threads
};
