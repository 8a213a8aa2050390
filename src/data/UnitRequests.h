// Small records about units in requests and answers.
#pragma once

#include "engine/base/Fields.h"

// The looks of one unit
struct SkinDataForRequest {
    void Fields(FieldList& list);

    int unitId = 0;
    int iconSkinId = 0;
    int sdSkinId = 0;
    int stillSkinId = 0;
    int motionId = 0;
};

// A skill that is to be raised
struct SkillLevelUpDetail {
    void Fields(FieldList& list);

    int location = 0;   // an eSkillLocationCategory
    int step = 0;       // by so many levels
    int currentLevel = 0;
};
