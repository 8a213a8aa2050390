// How often a unit has used a skill that it may only use a few times.
#pragma once

#include "engine/base/Fields.h"

struct SkillLimitCounter {
    void Fields(FieldList& list);

    int skillId = 0;
    int counter = 0;
};
