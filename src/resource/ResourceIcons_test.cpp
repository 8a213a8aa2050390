/*
 * Checks against a running game that the rewards listed in the master data have pictures, that
 * unloading takes them out of the cache, and that unknown ids stay quiet in the log. The fixture
 * brings up the game and the manager, and the rule for gift icons is plain arithmetic and is
 * tested without it.
 */
#include "TestPlayingGame.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/base/Log.h"
#include "engine/render/Material.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"

#include <gtest/gtest.h>

struct Icons : testing::Test, PlayingGame {
    Ref<ResourceManager> resourceMgr = ResourceManager::Instance();
};

TEST_F(Icons, AreThereForAllThatThePlayerCanGet)
{
    using enum eInventoryType;
    auto master = MasterDataManager::Instance();
    for (auto item : master->masterItemData->dictionary())
        EXPECT_TRUE(ResourceDefine::GetRewardIconTexture(item->Id, Item)) << item->Name;
    // Both states are asked for, since an invalid piece takes another path to its picture than a
    // valid one.
    for (auto piece : master->masterEquipmentData->dictionary())
        for (bool isInvalid : {false, true})
            EXPECT_TRUE(ResourceDefine::GetRewardIconTexture(piece->Id, Equip, 1, isInvalid))
                << piece->Name;
    for (eInventoryType kind : {TeamExp, Stamina, Jewel, Gold, ArenaBattleNumber, GrandArenaBattleNumber})
        EXPECT_TRUE(ResourceDefine::GetRewardIconTexture(5, kind)) << NameOf(kind);

    // Jewel asked with id 5 must give the picture of item 91001, not that of an item 5.
    EXPECT_EQ(resourceMgr->LoadIconItemImmediately(91001), ResourceDefine::GetRewardIconTexture(5, Jewel));
    EXPECT_FALSE(ResourceDefine::GetRewardIconTexture(5, EquipEnchant));
    EXPECT_FALSE(ResourceDefine::GetRewardIconTexture(5, eInventoryType(9)));
}

TEST(GiftIcons, AreSharedByAllOfAKind)
{
    // 60011 keeps its last digit and becomes 60001, and 65432 becomes 60002. 59991 and 70001 end
    // in 1 as well but come back unchanged, which pins down both ends of the range.
    for (auto [item, icon] : {std::pair{60011, 60001}, {65432, 60002}, {60003, 60003}, {70001, 70001}, {59991, 59991}})
        EXPECT_EQ(icon, ResourceDefine::CalcRewardIconId(item));
}

TEST_F(Icons, AreGivenBackWhenNobodyNeedsThem)
{
    resourceMgr->LoadIconUnitImmediately(100111);
    resourceMgr->LoadIconUnitImmediately(100211);
    resourceMgr->UnloadIconUnit(100111);
    // Get only looks into the cache, so the question can't bring the picture back.
    EXPECT_FALSE(resourceMgr->Get(eResourceId::ICON_UNIT, 100111));
    EXPECT_TRUE(resourceMgr->Get(eResourceId::ICON_UNIT, 100211));
    resourceMgr->UnloadAllIconUnit();
    EXPECT_FALSE(resourceMgr->Get(eResourceId::ICON_UNIT, 100211));
}

TEST_F(Icons, OfSkillsThatDoNotExistAreNoError)
{
    // The count may not be zero here, so only the difference matters.
    int errors = Log::ErrorCount();
    EXPECT_FALSE(resourceMgr->LoadIconSkillImmediately(-1));
    EXPECT_FALSE(resourceMgr->LoadEmblemImmediately(-1));
    EXPECT_EQ(errors, Log::ErrorCount());
}

TEST_F(Icons, AndDialogsCanBeMadeAhead)
{
    resourceMgr->AddLoadDialogId(eDialogId::COMMON_SMALL_TEXT);
    resourceMgr->StartLoad();
    EXPECT_TRUE(FramesUntil([this] { return !resourceMgr->IsExistRequestedJob(); }));
    // Counted after the queue has run dry. If OpenSubmit had to make a dialog of its own, there
    // would be one child more.
    int children = DialogManager::Instance()->sceneObject->ChildCount();
    DialogManager::Instance()->OpenSubmit("a", "b");
    EXPECT_EQ(children, DialogManager::Instance()->sceneObject->ChildCount());
}
