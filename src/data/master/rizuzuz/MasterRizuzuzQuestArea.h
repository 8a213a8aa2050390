// The areas of story events.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RizuzuzQuestArea {
    COLUMNS(
        int area_id = 0, event_id = 0;
        std::string area_name;
        int map_type = 0, area_disp = 0, map_id = 0;
        std::string sheet_id, que_id;   // the music
        std::string start_time, end_time;
        int scroll_width = 0, scroll_height = 0;
        int open_tutorial_id = 0;   // above 0: something is explained when it opens
        std::string tutorial_param_1, tutorial_param_2;
        int additional_effect = 0;   // when the map shows it, a RizuzuzDefine::eMapAdditionalEffectCondition
    )
    PRIMARY_KEY(area_id)
};

}

class MasterRizuzuzQuestArea final : public MasterTable<Master::RizuzuzQuestArea> {
public:
    RowsWith<int> GetListWithEventId{this, "event_id"};
};
