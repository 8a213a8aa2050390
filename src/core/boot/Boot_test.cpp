/*
 * Boots the whole game in a test world and looks at where it arrives. The second test restarts it
 * a hundred times and compares the number of scene objects, the held memory and the logged errors
 * with earlier values, so that whatever a restart leaves behind adds up until it shows.
 */
#include "TestGame.h"
#include "engine/base/Log.h"
#include "outgame/title/GameInitializer.h"
#include "ui/boot/SceneManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/screen/BlockLayerManager.h"

#include <gtest/gtest.h>

struct Boot : testing::Test, BootedGame {
    // Counts every object in the world, the roots included: a root with two childless children
    // gives 3. The lambda is kept in a std::function because it has to call itself.
    int CountObjects()
    {
        std::function<int(SceneObject&)> count = [&](SceneObject& object) {
            int sum = 1;
            for (int i = 0; i < object.ChildCount(); i++)
                sum += count(*object.Child(i));
            return sum;
        };
        int sum = 0;
        for (SceneObject* root : world.Roots())
            sum += count(*root);
        return sum;
    }
};

TEST_F(Boot, LeadsThroughItsScenesToTheFirstScreen)
{
    ASSERT_TRUE(GameSystem::HasBegun());
    EXPECT_TRUE(Toolbox::isFrameWorkLoaded());
    EXPECT_EQ(SceneType::_Splash, Toolbox::SceneManager->ActiveSceneType());
    EXPECT_EQ(SceneType::None, Toolbox::SceneManager->BeforeSceneType());
    EXPECT_TRUE(BlockLayerManager::Instance());
    EXPECT_TRUE(GameInitializer::IsInstanceEmpty());
}

TEST_F(Boot, RepeatsAHundredTimesWithoutGrowth)
{
    int errors = Log::ErrorCount();
    int objects = 0;
    size_t memory = 0;
    for (int i = 0; i < 100; i++) {
        SoftwareReset::exec();
        EXPECT_TRUE(SoftwareResetBase::IsSoftwareReset());
        world.Frames(3);
        ASSERT_TRUE(FramesUntil(GameSystem::HasBegun));
        // The measure is taken after the eleventh restart, so what the first rounds build up once
        // and keep doesn't count as growth. The 89 rounds after it must add no object.
        if (i == 10) {
            objects = CountObjects();
            memory = HeldMemory();
        }
    }
    EXPECT_FALSE(SoftwareResetBase::IsSoftwareReset());
    EXPECT_EQ(objects, CountObjects());
    EXPECT_LE(HeldMemory(), memory + 20000);
    EXPECT_EQ(errors, Log::ErrorCount());
}
