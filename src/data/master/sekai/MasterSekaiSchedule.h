// When the world raids are held: all players fight one boss together. The same raid can come back.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiSchedule {
    COLUMNS(
        int sekai_id = 0;
        int last_sekai_id = 0;   // the one before, or 0
        int fix_reward_group_id = 0, damage_rank_id = 0;
        std::string teaser_time, start_time, count_start_time, end_time, end_losstime, result_end;
    )
    PRIMARY_KEY(start_time)

    int64_t StartTime() const;
    int64_t EndTime() const;   // the first second in which it is over
    bool IsOpen(int64_t nowUnixTime) const { return StartTime() <= nowUnixTime && nowUnixTime < EndTime(); }
};

}

class MasterSekaiSchedule final : public MasterTable<Master::SekaiSchedule> {};
