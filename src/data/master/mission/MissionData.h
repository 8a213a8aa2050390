// What every mission has, be it a daily or a standing one, one of a story event or one that earns an emblem.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct MissionData {
    COLUMNS(
        int disp_group = 0, category_icon = 0;
        std::string description;
        int mission_condition = 0;   // an eMissionCondition, which gives the three values their meaning
        bool condition_value_1IsNull = false;
        int condition_value_1 = 0;
        bool condition_value_2IsNull = false;
        int condition_value_2 = 0;
        bool condition_value_3IsNull = false;
        int condition_value_3 = 0;
        int condition_num = 0;       // how often it is to be met
        int mission_reward_id = 0;   // shared by all rewards of the mission
        bool system_idIsNull = false;
        int system_id = 0;   // the feature that it leads to, an eSystemId
        std::string start_time, end_time;
    )

    virtual ~MissionData() = default;
    virtual int MissionId() const = 0;
    virtual int EventId() const { return 0; }   // the story event that it belongs to
};

}
