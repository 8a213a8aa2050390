/*
 * Runs particle systems made from template text through frames of a test world, and checks how
 * many particles live, when playing ends and where trails lie. The frames are 0.1 seconds long, so
 * the expected numbers follow from rate, duration and lifetime.
 */
#include "engine/particle/ParticleSystem.h"

#include "engine/particle/RegisterParticle.h"
#include "engine/render/RegisterRender.h"
#include "engine/scene/Template.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>
#include <set>

struct Particles : testing::Test {
    Particles()
    {
        RegisterParticle();
        RegisterRender();
    }

    Ref<ParticleSystem> Make(const std::string& values)
    {
        // Values that aren't given keep the defaults of the class, such as a rate and a speed of
        // 0.
        Ref<SceneObject> original = Template::Parse("test", "Effect\n    .ParticleSystem " + values);
        return SceneObject::Instantiate(*original)->GetComponent<ParticleSystem>();
    }

    TestWorld world;
};

TEST_F(Particles, PlayOutOnTheClockWithoutAScreen)
{
    auto system = Make("burst=5 rate=100 duration=0.1 startDelay=0.5 lifetime=0.2,0.2");
    system->Play();
    world.Frames(4, 0.1f);
    EXPECT_EQ(0, system->Count());
    EXPECT_TRUE(system->IsPlaying());
    world.Frames(2, 0.1f);
    // A burst of 5, and 100 a second for 0.1 seconds. Rounding may shift one particle.
    EXPECT_NEAR(15, system->Count(), 1);
    world.Frames(3, 0.1f);
    EXPECT_EQ(0, system->Count());
    EXPECT_FALSE(system->IsPlaying());

    system->Play();   // once more
    world.Frames(7, 0.1f);
    EXPECT_GT(system->Count(), 0);
}

TEST_F(Particles, OfALoopEndOnceItIsStopped)
{
    auto system = Make("loop=true burst=1 duration=0.5 lifetime=0.3,0.3");
    system->Play();
    world.Frames(100, 0.1f);
    EXPECT_TRUE(system->IsPlaying());
    system->Pause();
    double paused = system->Time();
    world.Frames(10, 0.1f);
    EXPECT_EQ(paused, system->Time());
    system->Play();
    // A particle lives 0.3 of each 0.5 seconds, so there are frames with none. Stop needs a living
    // one here, or playing would end at once.
    while (system->Count() == 0)
        world.Frame(0.1f);
    system->Stop();
    EXPECT_TRUE(system->IsPlaying()) << "the living ones finish";
    world.Frames(4, 0.1f);
    EXPECT_FALSE(system->IsPlaying());
}

// An effect is put to its place after it has begun to play.
TEST_F(Particles, LeaveNoTrailFromWhereTheObjectWasMade)
{
    auto system = Make("atlas=effects sprite=star rate=20 lifetime=9,9 isLeftBehind=true");
    // Draws and pauses at the place where the object was made, with the clock still at 0, so Play
    // goes on without a restart.
    system->Simulate(0);
    system->Play();
    std::set<float> places;
    for (float x : {500.0f, 600.0f}) {
        system->sceneObject->SetLocalPosition({x, 0, 0});
        world.Frame(0.1f);
    }
    for (const Drawable* drawable : Drawable::All())
        for (size_t corner = 0; corner + 3 < drawable->vertices.size(); corner += 4)
            places.insert((drawable->vertices[corner].position.x + drawable->vertices[corner + 2].position.x) / 2);
    // Two particles a frame: the first two both begin at 500, the next two halfway along the step
    // to 600 and at its end.
    EXPECT_EQ((std::set<float>{500, 550, 600}), places);
}

TEST_F(Particles, CanBeMovedByHandWhileTheGameStandsStill)
{
    auto system = Make("burst=3 duration=0.1 lifetime=0.2,0.2");
    world.timeScale = 0;
    system->Play();
    world.Frames(10, 0.1f);
    // Not even the burst has come, as it needs the clock to pass the start.
    EXPECT_EQ(0, system->Count());
    system->Simulate(0.1f, true, false);
    EXPECT_EQ(3, system->Count());
    EXPECT_TRUE(system->IsPaused());
}
