// The single stories, with what opens them and what their first reading gives.
// Once the master data is set up, those of events and of the tower are among them.
#pragma once

#include "data/StoryDefine.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct StoryDetail {
    COLUMNS(
        int story_id = 0, story_group_id = 0;
        std::string title, sub_title;
        int visible_type = 0;   // an eStoryVisibleType, which tells which of the next ones count
        int pre_story_id = 0, love_level = 0, requirement_id = 0, unlock_quest_id = 0;
        int story_end = 0;        // the last one of its group
        int story_quest_id = 0;   // the battle in it
        List<int> reward_type = List<int>(3), reward_id = List<int>(3), reward_value = List<int>(3);   // id 0: none
        std::string start_time, end_time;
    )
    PRIMARY_KEY(story_id)

    // -1 and 0 for a reward that a story can't have.
    int GetRewardType(int index) const { return HasPlace(index) ? reward_type[index] : -1; }
    int GetRewardId(int index) const { return HasPlace(index) ? reward_id[index] : 0; }
    int GetRewardCount(int index) const { return HasPlace(index) ? reward_value[index] : 0; }
    int GetRewardCount() const;   // how many rewards there are

private:
    bool HasPlace(int index) const { return index >= 0 && index < reward_id.Count(); }
};

}

class MasterStoryDetail final : public MasterTable<Master::StoryDetail> {
public:
    static constexpr int REWARD_COUNT = 3;

    Dictionary<StoryDefine::StoryDetailType, Dictionary<int, Row>> StoryCategoryDic;   // by kind, then by id
    int LatestMainStoryGroupId = 0, LatestMainStoryId = 0;                             // -1 without a main story

    void Setup();
    List<Row> GetStoryGroupDataList(StoryDefine::StoryDetailType type, int storyGroupId);
};
