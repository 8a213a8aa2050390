// What a skill does, step by step: one action with its numbers and its targets.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SkillAction {
    COLUMNS(
        int action_id = 0, class_id = 0;
        uint8_t action_type = 0;   // an eActionType, which gives the numbers their meaning
        List<int> action_detail = List<int>(3);
        List<double> action_value = List<double>(7);
        int target_assignment = 0, target_area = 0, target_range = 0, target_type = 0, target_number = 0,
            target_count = 0;
        std::string description, level_up_disp;   // on the skill's page, and when it rises a level
    )
    PRIMARY_KEY(action_id)

    int DependActionId = 0;   // the action of the same skill on whose success this one depends; see ActionDataList
};

}

class MasterSkillAction final : public MasterTable<Master::SkillAction> {};
