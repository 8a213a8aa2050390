// The groups of stories that belong to a story event. Those of the tower have the same columns.
#pragma once

#include "data/master/table/MasterTable.h"

class MasterStoryData;

namespace Master {

struct EventStoryData {
    COLUMNS(
        int story_group_id = 0;   // see StoryDefine::GetStoryDetailType
        int story_type = 0;
        int value = 0;                        // what the stories are about: the event, the character ...
        std::string COLUMN(title) rawTitle;   // may hold "\n" in letters; a chapter's: "Chapter 1_Its Name"
        int thumbnail_id = 0, disp_order = 0;
        std::string start_time, end_time;
    )
    PRIMARY_KEY(story_group_id)
};

}

class MasterEventStoryData final : public MasterTable<Master::EventStoryData> {
public:
    RowsWith<int> GetListWithValue{this, "value"};

    void Setup(MasterStoryData& stories);   // adds them there
};
