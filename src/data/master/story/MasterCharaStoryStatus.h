// What reading a character's story adds to the values of which characters.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct CharaStoryStatus {
    COLUMNS(
        int story_id = 0;
        std::string unlock_story_name;
        List<int> status_type = List<int>(5), status_rate = List<int>(5);   // an eParamType, and how much is added
        List<int> chara_id = List<int>(10);                                 // 0 where there is none
    )
    PRIMARY_KEY(story_id)
};

}

class MasterCharaStoryStatus final : public MasterTable<Master::CharaStoryStatus> {};
