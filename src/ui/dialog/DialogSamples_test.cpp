#include "TestPlayingGame.h"
#include "engine/base/Log.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/screen/BlockLayerManager.h"

#include <gtest/gtest.h>

struct SampleDialogs : testing::Test, PlayingGame {};

TEST_F(SampleDialogs, AreReadyWithinAMinute)
{
    auto manager = DialogManager::Instance();
    auto isBlocked = [] { return BlockLayerManager::Instance()->IsColliderEnabled(); };   // by a button's effect, too
    for (const auto& [call, open] : DialogSamples::All()) {
        int errors = Log::ErrorCount();
        open();
        auto isReady = [&] {
            return (manager->IsOpen() || manager->IsUseSuperFront()) && !manager->IsProcess() && !isBlocked();
        };
        EXPECT_TRUE(FramesUntil(isReady, 3600)) << call;
        EXPECT_EQ(errors, Log::ErrorCount()) << call << " has logged errors";
        if (manager->IsUseSuperFront())
            manager->CloseBackKey();
        manager->Clear();
        EXPECT_TRUE(FramesUntil([&] { return !manager->IsProcess() && !isBlocked(); })) << call;
    }
}
