// The movies that introduce story events, with their music.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventIntroduction {
    COLUMNS(
        int id = 0, eventId = 0, introductionNumber = 0;
        std::string start_time, end_time;
        // The largest picture: in the beginning, and in the part that repeats
        List<int> maximum_chunk_size = List<int>(3), maximum_chunk_size_loop = List<int>(3);
        std::string sheet_id, que_id;   // empty or "0": none
    )
    PRIMARY_KEY(id)
};

}

class MasterEventIntroduction final : public MasterTable<Master::EventIntroduction> {};
