/*
 * Checks the order in which routines run, wait, stop and fail. The coroutines of one component
 * append a word for each step to a string, and Steps() hands it over and empties it, so that each
 * expectation covers only what happened since the last call. StartRoutine already runs the first
 * step, so words can appear before any frame has passed.
 */
#include "engine/scene/TestWorld.h"

#include "engine/base/Log.h"

#include <gtest/gtest.h>

struct Runner : Component {
    std::string steps;

    Routine Count(std::string name, int frames)
    {
        for (int i = 0; i < frames; i++) {
            steps += name + std::to_string(i) + " ";
            co_await NextFrame();
        }
        steps += name + "end ";
    }
    Routine Outer()
    {
        steps += "begin ";
        co_await Count("a", 1);
        co_await Count("b", 0);   // ends in its first step
        steps += "outer ";
    }
    Routine WaitFor(Routine other)
    {
        co_await other;
        steps += "waited ";
    }
    Routine Sleep()
    {
        co_await Seconds(0.5f);
        steps += "awake ";
        co_await EndOfFrame();
        steps += "late ";
    }
    // Thrown at once, the error comes before the waiter is entered in the routine; thrown a frame
    // later, it comes after. The runner treats the two differently.
    Routine Fail(bool isAtOnce = false)
    {
        if (!isAtOnce)
            co_await NextFrame();
        throw std::runtime_error("expected");
    }
    // The error passes through WaitFor, which doesn't catch it, so it has to cross two waits to
    // get here.
    Routine Recover(bool isAtOnce)
    {
        try {
            steps += "begun ";
            co_await WaitFor(Fail(isAtOnce));
        } catch (const std::exception& error) {
            steps += error.what();
        }
        co_await NextFrame();
        steps += " recovered ";
    }
    Routine StopMyself()
    {
        // Stopping doesn't cut the running step short: it goes on to its next co_await and isn't
        // resumed after that.
        StopRoutine(self);
        steps += "still ";
        co_await NextFrame();
        steps += "never ";
    }
    Routine self;
};

struct Routines : testing::Test {
    TestWorld world;
    Ref<Runner> runner = SceneObject::Create("runner")->AddComponent<Runner>();
    std::string Steps() { return std::exchange(runner->steps, ""); }
};

TEST_F(Routines, StartAtOnceAndContinueTheirCallerInTheSameFrame)
{
    Routine outer = runner->StartRoutine(runner->Outer());
    EXPECT_EQ("begin a0 ", Steps());
    // One frame is enough: the end of a resumes Outer, b starts and ends within its first step,
    // and Outer runs on to its own end.
    world.Frames(1);
    EXPECT_EQ("aend bend outer ", Steps());
    EXPECT_TRUE(outer.IsFinished());
}

TEST_F(Routines, WaitOnGameTimeAndOnTheEndOfTheFrame)
{
    runner->StartRoutine(runner->Sleep());
    world.timeScale = 0.5f;
    // At half speed nine frames make 0.45 seconds of game time and eleven make 0.55. The tenth
    // would land on 0.5, where rounding could decide.
    world.Frames(9, 0.1f);
    EXPECT_EQ("", Steps());
    world.Frames(2, 0.1f);
    EXPECT_EQ("awake late ", Steps());
}

TEST_F(Routines, EndWithTheirHostAlsoWhenItOnlySleeps)
{
    Routine count = runner->StartRoutine(runner->Count("a", 5));
    runner->SetEnabled(false);
    world.Frames(1);
    EXPECT_EQ("a0 a1 ", Steps());
    // Unlike disabling the component, this ends the routine, and activating the object again
    // doesn't bring it back.
    runner->SetActive(false);
    runner->SetActive(true);
    world.Frames(2);
    EXPECT_EQ("", Steps());

    runner->StartRoutine(count);   // goes on where it stood
    EXPECT_EQ("a2 ", Steps());
    Routine outer = runner->StartRoutine(runner->Outer());
    runner->sceneObject->Destroy();
    world.Frames(2);
    // Stopped isn't finished: the coroutine still stands at its last wait.
    EXPECT_FALSE(count.IsFinished());
    EXPECT_FALSE(outer.IsRunning());   // though it waits for another one
}

TEST_F(Routines, WaitWhileTheirHostIsOnlyPutAside)
{
    runner->StartRoutine(runner->Count("a", 5));
    Steps();
    runner->sceneObject->Suspend();
    world.Frames(2);
    EXPECT_EQ("", Steps());
    runner->SetActive(true);
    // The two frames spent suspended don't count; the routine takes just its next step.
    world.Frames(1);
    EXPECT_EQ("a1 ", Steps());

    runner->sceneObject->Suspend();
    runner->SetActive(false);   // it isn't to come back
    runner->SetActive(true);
    world.Frames(2);
    EXPECT_EQ("", Steps());
}

TEST_F(Routines, StoppingTheCallerStopsWhatItStartedButNotWhatRanBefore)
{
    Routine separate = runner->StartRoutine(runner->Count("s", 3));
    Routine waiting = runner->StartRoutine(runner->WaitFor(separate));
    Routine outer = runner->StartRoutine(runner->Outer());
    Steps();
    runner->StopRoutine(waiting);
    runner->StopRoutine(outer);
    world.Frames(3);
    // The separate routine was already running when it was waited for, so it goes on to its end.
    // The one that Outer started is stopped with it, and no "aend" appears.
    EXPECT_EQ("s1 s2 send ", Steps());
}

TEST_F(Routines, AnErrorReachesWhoeverWaitsAndIsLoggedWhenNobodyTakesIt)
{
    int errors = Log::ErrorCount();
    for (bool isAtOnce : {false, true}) {
        runner->StartRoutine(runner->Recover(isAtOnce));
        world.Frames(3);
        EXPECT_EQ("begun expected recovered ", Steps());
    }
    EXPECT_EQ(errors, Log::ErrorCount());

    Routine failing = runner->StartRoutine(runner->Fail());
    // The first is entered as the waiter and fails in the same moment, the second is found by its
    // own entry, and the late one meets a routine that has already ended.
    Routine first = runner->StartRoutine(runner->WaitFor(failing));
    Routine second = runner->StartRoutine(runner->WaitFor(failing));
    world.Frames(3);
    Routine late = runner->StartRoutine(runner->WaitFor(failing));
    for (const Routine& waiter : {first, second, late})
        EXPECT_TRUE(waiter.Error() && !waiter.IsRunning());
    EXPECT_EQ("", Steps());
    // One for each of the three waiters, which nobody waits for. The failing routine itself isn't
    // logged, because its error was taken.
    EXPECT_EQ(errors + 3, Log::ErrorCount());
}

TEST_F(Routines, CanStopThemselvesAndWaitForEachOther)
{
    runner->self = runner->StopMyself();
    runner->StartRoutine(runner->self);
    world.Frames(2);
    EXPECT_EQ("still ", Steps());
    runner->self = nullptr;

    // Waiting for null isn't over before the next frame, so both routines are still waiting when
    // the test ends.
    Routine a = runner->WaitFor(nullptr), b = runner->WaitFor(a);   // the leak checker looks at what is left
    runner->StartRoutine(b);
}

TEST_F(Routines, CanBeSteppedByHand)
{
    Routine count = runner->Count("h", 2);
    EXPECT_TRUE(count.Step());
    EXPECT_TRUE(count.Step());
    // The third step writes the end and answers false; the fourth finds the routine finished and
    // writes nothing.
    EXPECT_FALSE(count.Step());
    EXPECT_FALSE(count.Step());
    EXPECT_EQ("h0 h1 hend ", Steps());
}
