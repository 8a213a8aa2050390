/*
 * Checks delayed actions with just two places, so that a full list is soon reached, and the
 * numbered jobs of ThreadManager, both threaded and run in the call.
 */
#include "core/dispatch/DelayExecManager.h"
#include "core/dispatch/ThreadManager.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(DelayedActions, RunByTheirPlacesAndNeverGetLost)
{
    TestWorld world;
    REGISTER(DelayExecManager);
    auto manager = SceneObject::Create("manager")->AddComponent<DelayExecManager>();
    manager->CreateRecycleList(2);
    std::string order;
    auto add = [&](float delay, char name) {
        manager->AddListAndBegin(delay, Bind(manager, [&order, name] { order += name; }));
    };
    add(0.5f, 'A');
    add(0.1f, 'B');
    add(0.1f, 'C');   // there is no place left: at once
    add(0, 'D');
    EXPECT_EQ("CD", std::exchange(order, ""));
    // One frame of a second is enough for both. A comes first although B's delay is shorter:
    // places count, not times.
    world.Frames(1, 1);
    EXPECT_EQ("AB", std::exchange(order, ""));

    manager->AddListAndBegin(0.1f, Bind(manager, [&] {
        // Clear runs from inside an action. It forgets F, which waits in the other place, while E,
        // added afterwards, still runs.
        manager->Clear();
        add(0.1f, 'E');
    }));
    add(0.5f, 'F');
    world.Frames(2, 1);
    EXPECT_EQ("E", order);
}

TEST(ThreadManager, KnowsWhichJobsAreDone)
{
    TestWorld world;
    REGISTER(ThreadManager);
    auto manager = SceneObject::Create("manager")->AddComponent<ThreadManager>();
    std::atomic<int> sum = 0;
    uint32_t first = manager->StartJob([&] { sum += 1; });
    uint32_t second = manager->StartJob([&] { sum += 10; });
    EXPECT_NE(first, second);
    manager->StopJob();
    EXPECT_EQ(11, sum);

    manager->IsEnabledMultiThreading = false;
    EXPECT_TRUE(manager->isDone(manager->StartJob([&] { sum = 0; })));
    EXPECT_EQ(0, sum);
}
