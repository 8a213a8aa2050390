// The battles that are fought within stories.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct StoryQuestData {
    COLUMNS(
        int story_quest_id = 0, story_id = 0;
        std::string quest_name;
        int limit_time = 0;                    // in seconds
        List<int> background = List<int>(3);   // of each wave
        List<std::string> COLUMN(wave_bgm_sheet_id) BgmSheetName = List<std::string>(3),
            COLUMN(wave_bgm_que_id) Bgm = List<std::string>(3);
        List<int> guest_unit = List<int>(5);
    )
    PRIMARY_KEY(story_quest_id)
};

}

class MasterStoryQuestData final : public MasterTable<Master::StoryQuestData> {};
