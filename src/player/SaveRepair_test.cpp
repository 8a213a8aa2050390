/*
 * Checks how DeleteLeakKey rebuilds saved flags from viewed stories and units, and how a list of
 * reserved story ids is narrowed to one kind. Both tests share the fixture's small master tables.
 * TestSave gives them save and the preferences beneath it, so a value can be planted without going
 * through a setter.
 */
#include "core/save/TestSave.h"
#include "data/StoryDefine.h"
#include "data/TutorialDefine.h"
#include "data/master/TestMaster.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

struct SaveRepair : testing::Test, TestSave {
    SaveRepair()
    {
        TestMaster(R"(
            story_detail
            story_id | story_group_id | title | visible_type | pre_story_id | ...
            4003001  | 4003           | cave  | 2            | 0
            3001001  | 3001           | guild | 2            | 0

            dungeon_area_data
            dungeon_area_id | content_release_story | ...
            31001           | 4003001
            31002           | 4003002

            content_release_data
            system_id | ...
            102
        )");
    }
};

TEST_F(SaveRepair, WorksOutWhatThePlayersStateTells)
{
    TestPlayer player(1, 0);
    player.user->ViewingStoryIdList = {4003001, 3001001};
    player.user->CreateStoryViewingStatus();
    // Without units HasRaisedFirstSkill gets nullptr and answers false, so SKILL below doesn't
    // depend on the units TestPlayer starts with.
    player.user->UnitParameterDictionary.Clear();
    // Written past the setters, so its key isn't listed. DeleteLeakKey has to find it through
    // content_release_data and list it for GameDeleteAll.
    preferences.SetInt("VIEWING_ALREADY_CONTENT_RELEASE_HARD_QUEST", 1);   // by an older version

    save->DeleteLeakKey();
    EXPECT_TRUE(save->GetUnitContentRelease(TutorialDefine::UnitContentID::EQUIP));
    EXPECT_FALSE(save->GetUnitContentRelease(TutorialDefine::UnitContentID::SKILL));
    EXPECT_TRUE(save->GetDungeonContentRelease(31001));
    EXPECT_FALSE(save->GetDungeonContentRelease(31002));
    EXPECT_EQ(100, save->TutorialGuildStoryAlreadyViewingStep());
    EXPECT_EQ(0, save->TutorialMainStoryAlreadyViewingStep());

    // Working it out again would now turn area 31001 to false; the list stored by the first run
    // makes the second return early.
    player.user->ViewingStoryIdList.Clear();
    player.user->CreateStoryViewingStatus();
    save->DeleteLeakKey();   // once is enough
    EXPECT_TRUE(save->GetDungeonContentRelease(31001));

    save->GameDeleteAll();
    EXPECT_FALSE(preferences.HasKey("VIEWING_ALREADY_CONTENT_RELEASE_HARD_QUEST"));
}

TEST_F(SaveRepair, KeepsTheAnnouncementsOfOneKindOfStories)
{
    save->SetReserveContentReleaseStoryIds({4003001, 3001001, 99});
    // The argument names the kind that stays. 99 has no row in story_detail and goes as well.
    save->ClearContentReleaseStoryIds(StoryDefine::StoryDetailType::GUILD);
    EXPECT_EQ(List<int>{3001001}, save->ReserveContentReleaseStoryIds());
    save->ClearContentReleaseStoryIds(StoryDefine::StoryDetailType::NONE);
    EXPECT_EQ(List<int>{0}, save->ReserveContentReleaseStoryIds());
}
