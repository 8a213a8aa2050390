// The scenes that the first screen of a story event plays.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventTopAdv {
    COLUMNS(
        int event_top_adv_id = 0, event_id = 0;
        int type = 0;                     // when it is played
        List<int> value = List<int>(3);   // what that needs to know
        int story_id = 0, character_id = 0;
        std::string start_time, end_time;
    )
    PRIMARY_KEY(event_top_adv_id)
};

}

class MasterEventTopAdv final : public MasterTable<Master::EventTopAdv> {
public:
    RowsWith<int, int> GetListWithEventIdAndType{this, "event_id, type"};
};
