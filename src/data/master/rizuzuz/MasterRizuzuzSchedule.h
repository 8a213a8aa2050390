// When the story events run, and how their first screen looks and sounds.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzSchedule {
    COLUMNS(
        int event_id = 0;
        std::string teaser_time, start_time, end_time, close_time, count_start_time;
        int background = 0, backgroud_size_x = 0, backgroud_size_y = 0, backgroud_pos_x = 0, backgroud_pos_y = 0;
        std::string sheet_id, que_id;   // the music
        int banner_unit_id = 0;
        int original_event_id = 0;   // which this one repeats, or 0
    )
    PRIMARY_KEY(event_id)
};

}

class MasterRizuzuzSchedule final : public MasterTable<Master::RizuzuzSchedule> {};
