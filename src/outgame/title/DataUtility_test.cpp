/*
 * Opens the master data twice and expects the second call to succeed with the same number of
 * units, so nothing was read in double.
 */
#include "outgame/title/DataUtility.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(MasterData, IsOpenedOnce)
{
    TestWorld world;
    auto master = SceneObject::Create("master")->AddComponent<MasterDataManager>();
    // The manager has to publish itself first, since OpenMasterData reaches it through Instance().
    master->CreateInstance();
    EXPECT_FALSE(master->IsSetupFinished());
    EXPECT_TRUE(DataUtility::OpenMasterData());
    int units = master->masterUnitData->Count();
    EXPECT_TRUE(DataUtility::OpenMasterData());
    EXPECT_EQ(units, master->masterUnitData->Count());
}
