// When the characters race for the player's fortune.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct CharaFortuneSchedule {
    COLUMNS(
        int fortune_id = 0;
        std::string name, start_time, end_time;
    )
    PRIMARY_KEY(fortune_id)
};

}

class MasterCharaFortuneSchedule final : public MasterTable<Master::CharaFortuneSchedule> {};
