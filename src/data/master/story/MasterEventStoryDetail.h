// The stories of story events.
#pragma once

#include "data/master/story/MasterStoryDetail.h"

class MasterEventStoryDetail final : public MasterTable<Master::StoryDetail> {
public:
    RowsWith<int> GetListWithStoryGroupId{this, "story_group_id"};

    void Setup(MasterStoryDetail& stories);   // adds them there
};
