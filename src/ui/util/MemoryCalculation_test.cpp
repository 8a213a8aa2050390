/*
 * Collects once after two frames and reads the report before and after a low memory signal.
 */
#include "ui/util/MemoryCalculation.h"

#include "engine/scene/TestWorld.h"

#include <gmock/gmock.h>

TEST(MemoryCalculation, ReportsWhatIsUsedAndWhenItWasLow)
{
    TestWorld world;
    Ref<MemoryCalculation> memory = SceneObject::Create("Memory")->AddComponent<MemoryCalculation>();
    world.Frames(2, 0.25f);
    MemoryCalculation::Collect();
    // The counter is static and other tests may have raised it, so any number that starts above 0
    // will do.
    EXPECT_THAT(memory->GCCalcMemory(), testing::ContainsRegex("^GC CollectionCount [1-9].*\nCurrently allocated [1-9]"));
    // Two frames of 0.25 seconds make 0.50, and one such frame means 4.0 a second.
    EXPECT_THAT(memory->GCCalcMemory(), testing::HasSubstr("Collection frequency 0.50s\nLast collect delta 0.250s (4.0)"));
    EXPECT_THAT(memory->GCCalcMemory(), testing::Not(testing::HasSubstr("Low Memory")));
    ApplicationListener::TellAll([](ApplicationListener& listener) { listener.OnLowMemory(); });
    EXPECT_THAT(memory->GCCalcMemory(), testing::HasSubstr("Low Memory"));
}
