// A skill: its name, its looks, and the actions that it runs.
#pragma once

#include "data/master/skill/MasterSkillAction.h"
#include "data/master/table/MasterTable.h"

namespace Master {

// What a skill's value is at level 0, and what each level adds.
struct MainSkillRateData {
    float Increment = 0, Offset = 0;
    void Fields(FieldList& list) { list.Add("Increment, Offset", {Named("incr", Increment), Offset}); }
};

struct SkillData {
    COLUMNS(
        int skill_id = 0;
        bool nameIsNull = false;
        std::string name;
        int skill_type = 0, skill_area_width = 0;
        double skill_cast_time = 0;
        List<int> COLUMN(action_1) ActionIds = List<int>(7);            // 0 where there is none
        List<int> COLUMN(depend_action_1) DependedIds = List<int>(7);   // on which the action in the same place depends
        std::string description;
        int icon_type = 0;
    )
    PRIMARY_KEY(skill_id)

    // Those of its actions that exist. They are copies: skills that share an action differ in what it depends on.
    List<SkillAction> ActionDataList() const;

    List<MainSkillRateData> SkillValue;   // no column tells them
};

}

class MasterSkillData final : public MasterTable<Master::SkillData> {};
