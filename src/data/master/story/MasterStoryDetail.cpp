#include "data/master/story/MasterStoryDetail.h"

#include "data/master/story/MasterEventStoryDetail.h"
#include "data/master/story/MasterTowerStoryDetail.h"

using StoryDefine::GetStoryDetailType;
using StoryDefine::StoryDetailType;

int Master::StoryDetail::GetRewardCount() const
{
    int count = 0;
    for (int id : reward_id)
        count += id > 0;
    return count;
}

void MasterEventStoryDetail::Setup(MasterStoryDetail& stories)
{
    for (auto story : dictionary())
        stories.Add(*story);
}

void MasterTowerStoryDetail::Setup(MasterStoryDetail& stories)
{
    for (auto story : dictionary())
        stories.Add(*story);
}

void MasterStoryDetail::Setup()
{
    for (auto type : {StoryDetailType::MAIN, StoryDetailType::CHARACTER, StoryDetailType::GUILD, StoryDetailType::EXTRA,
                      StoryDetailType::EVENT, StoryDetailType::TOWER})
        StoryCategoryDic.Add(type, {});
    LatestMainStoryGroupId = LatestMainStoryId = -1;
    for (auto story : dictionary()) {
        StoryDetailType type = GetStoryDetailType(story->story_group_id);
        if (auto* stories = StoryCategoryDic.TryGet(type))
            stories->Add(story->story_id, story);
        if (type == StoryDetailType::MAIN) {   // the table ends with the latest one
            LatestMainStoryGroupId = story->story_group_id;
            LatestMainStoryId = story->story_id;
        }
    }
}

List<MasterStoryDetail::Row> MasterStoryDetail::GetStoryGroupDataList(StoryDetailType type, int storyGroupId)
{
    List<Row> group;
    if (const auto* stories = StoryCategoryDic.TryGet(type))
        for (const auto& [id, story] : *stories)
            if (story->story_group_id == storyGroupId)
                group.Add(story);
    return group;
}
