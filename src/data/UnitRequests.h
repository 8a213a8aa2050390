// Small records about units in requests and answers.
#pragma once

#include "engine/base/Fields.h"

// The looks of one unit
struct SkinDataForRequest {
    void Fields(FieldList& list);

    int unit_id = 0;
    int icon_skin_id = 0;
    int sd_skin_id = 0;
    int still_skin_id = 0;
    int motion_id = 0;
};

// A skill that is to be raised
struct SkillLevelUpDetail {
    void Fields(FieldList& list);

    int location = 0;   // an eSkillLocationCategory
    int step = 0;       // by so many levels
    int current_level = 0;
};
