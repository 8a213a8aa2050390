/*
 * Checks the frame dispatcher, fast routines, thread pool and state machine. The frame tests run
 * in a TestWorld and read the order of calls from dispatchOrder, to which an Item adds its letter.
 * The pool test uses real threads, so it waits for results instead of counting frames.
 */
#include "core/dispatch/LeanThreadPool.h"
#include "core/dispatch/StateMachine.h"
#include "core/dispatch/UpdateDispatcher.h"

#include "engine/app/TestWait.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

static std::string dispatchOrder;

struct Item : IUpdatable {
    explicit Item(char name) : name(name) {}
    void FastUpdate() override
    {
        dispatchOrder += name;
        if (IUpdatable* added = std::exchange(addNext, nullptr))
            UpdateDispatcher::AddItem(added);
        if (IUpdatable* removed = std::exchange(removeNext, nullptr))
            UpdateDispatcher::RemoveItem(removed);
    }
    char name;
    IUpdatable* addNext = nullptr;
    IUpdatable* removeNext = nullptr;
};

TEST(UpdateDispatcher, MovesTheLastItemIntoAGapAndFollowsChangesAtOnce)
{
    TestWorld world;
    dispatchOrder.clear();
    Item a('A'), b('B'), c('C'), d('D'), e('E');
    for (Item* item : {&a, &b, &c, &d})
        UpdateDispatcher::AddItem(item);
    // Empties B's place, index 1, at once. The next Update moves D there, so A, B, C, D becomes A,
    // D, C.
    UpdateDispatcher::RemoveItem(&b);
    world.Frames(1);
    EXPECT_EQ("ADC", std::exchange(dispatchOrder, ""));

    a.addNext = &e;      // called in this frame already
    a.removeNext = &d;   // no more
    world.Frames(1);
    EXPECT_EQ("ACE", std::exchange(dispatchOrder, ""));
    {
        // F goes without RemoveItem, so its Ref turns null. CloseGaps drops it from the end, then
        // moves E into D's gap: A, E, C.
        Item forgotten('F');
        UpdateDispatcher::AddItem(&forgotten);
    }
    world.Frames(1);
    EXPECT_EQ("AEC", dispatchOrder);
}

struct Counter : Object {
    Routine Count(int to)
    {
        // Count(3) waits at 1 and at 2 and ends in its third step.
        while (++count < to)
            co_await Seconds(100);   // a fast routine does not care
    }
    int count = 0;
};

TEST(FastCoroutine, TakesOneStepAFrameAndFinishesOnce)
{
    TestWorld world;
    Counter counter;
    int finished = 0;
    auto routine = FastCoroutine::Dispatch(counter.Count(3), Bind(&counter, [&] { finished++; }));
    world.Frames(2);
    EXPECT_EQ(2, counter.count);
    EXPECT_EQ(0, finished);
    world.Frames(1);
    routine->Stop();
    EXPECT_EQ(1, finished);
}

TEST(UpdateDispatcher, StartsNothingMoreOnceTheApplicationQuits)
{
    TestWorld world;
    Counter counter;
    // This start also makes the dispatcher, which has to exist to hear the quit below.
    EXPECT_TRUE(UpdateDispatcher::StartFastCoroutine(counter.Count(3)));
    ApplicationListener::TellAll([](auto& listener) { listener.OnApplicationQuit(); });
    EXPECT_FALSE(UpdateDispatcher::StartFastCoroutine(counter.Count(3)));
}

TEST(LeanThreadPool, RunsJobsAndOutlivesOneThatFails)
{
    LeanThreadPool pool;
    std::atomic<int> sum = 0;
    std::vector<Shared<ParallelJob>> jobs;
    for (int i = 0; i < 100; i++) {
        jobs.push_back(MakeShared<ParallelJob>([&sum, i] {
            // Job 50 adds its number before it throws, so the sum is still 0 + 1 + ... + 99 =
            // 4950.
            sum += i;
            if (i == 50)
                throw std::runtime_error("expected");
        }));
        pool.AddJob(jobs.back());
    }
    for (auto& job : jobs)
        EXPECT_TRUE(WaitFor([&] { return job->IsDone(); }));
    EXPECT_EQ(4950, sum);

    Routine killing = pool.KillAll();
    // No frames run here, so the routine is stepped by hand until the last worker has left.
    EXPECT_TRUE(WaitFor([&] { return !killing.Step(); }));
    auto late = MakeShared<ParallelJob>([] {});
    pool.AddJob(late);
    EXPECT_FALSE(late->IsDone());
}

TEST(StateMachine, LeavesTheOldStateBeforeItEntersTheNext)
{
    static std::string steps;
    steps.clear();
    StateMachine<int> machine;
    machine.Add(1, [] { steps += "in1 "; }, [] { steps += "up1 "; }, [] { steps += "out1 "; });
    machine.Add(2, [] { steps += "in2 "; }, nullptr, nullptr);
    machine.SetState(1);
    machine.Update();
    machine.SetState(2);
    machine.Update();
    // State 2 has no exit action, so leaving it for the unknown key adds nothing to steps.
    EXPECT_THROW(machine.SetState(3), ReferenceError);
    EXPECT_EQ("in1 up1 out1 in2 ", steps);
}
