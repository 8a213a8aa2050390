#include "data/master/TestMaster.h"
#include "data/master/story/MasterEventStoryData.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

using StoryDefine::StoryDetailType;

static List<int> StoryIdsOf(Ref<MasterDataManager> master, StoryDetailType type)
{
    List<int> ids;
    for (const auto& [id, story] : master->masterStoryDetail->StoryCategoryDic[type])
        ids.Add(id);
    return ids;
}

TEST(Stories, OfEventsAndTheTowerAreFoundAmongAllOthers)
{
    TestWorld world;
    auto master = TestMaster(R"(
        story_data
        story_group_id | title | order | ...
        2001           | One   | 3

        event_story_data
        story_group_id | title  | value | ...
        5001           | A Fair | 70

        tower_story_data
        story_group_id | title | ...
        7001           | Up

        story_detail
        story_id | story_group_id | ...
        2001001  | 2001
        2001002  | 2002
        2001003  | 2001
        6001001  | 6001
        9001001  | 9001

        event_story_detail
        story_id | story_group_id | title | ...
        5001001  | 5001           | Begin
        5001002  | 5001           | End

        tower_story_detail
        story_id | story_group_id | ...
        7001001  | 7001
    )");
    EXPECT_EQ("A Fair", master->masterStoryData->Get(5001)->Title());
    EXPECT_EQ("Up", master->masterStoryData->Get(7001)->Title());
    EXPECT_EQ(70, master->masterEventStoryData->GetListWithValue(70)[0]->value);

    MasterStoryDetail& stories = *master->masterStoryDetail;
    EXPECT_EQ("End", stories.Get(5001002)->title);
    EXPECT_EQ((List<int>{2001001, 2001002, 2001003}), StoryIdsOf(master, StoryDetailType::MAIN));
    EXPECT_EQ((List<int>{5001001, 5001002}), StoryIdsOf(master, StoryDetailType::EVENT));
    EXPECT_EQ((List<int>{7001001}), StoryIdsOf(master, StoryDetailType::TOWER));
    EXPECT_TRUE(StoryIdsOf(master, StoryDetailType::GUILD).IsEmpty());
    EXPECT_FALSE(stories.StoryCategoryDic.ContainsKey(StoryDetailType::QUEST));

    EXPECT_EQ(2001, stories.LatestMainStoryGroupId);
    EXPECT_EQ(2001003, stories.LatestMainStoryId);
    EXPECT_EQ(2, stories.GetStoryGroupDataList(StoryDetailType::MAIN, 2001).Count());
    EXPECT_TRUE(stories.GetStoryGroupDataList(StoryDetailType::QUEST, 9001).IsEmpty());
}

TEST(StoryData, WritesItsTitleInOneLineOrInSeveral)
{
    Master::StoryData story;
    story.rawTitle = "The\\nLoom (Act 2)";
    EXPECT_EQ("The Loom (Act 2)", story.Title());
    EXPECT_EQ("The\nLoom (Act 2)", story.GetTitleWithNewLine());
    EXPECT_EQ("The Loom ", story.TitleOnly());
}
