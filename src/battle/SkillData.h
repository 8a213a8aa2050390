// What a skill does at one of its levels, for screens and for summoned units. The battle reckons for itself.
#pragma once

#include "engine/base/List.h"

struct SkillActionValue {
    float Value1 = 0, Value2 = 0, Value3 = 0, Value4 = 0, Value5 = 0, Value6 = 0, Value7 = 0;
};

struct ActionData {
    int ActionId = 0;
    SkillActionValue ActionValue;
};

struct SkillData {
    int SkillId = 0;
    List<ActionData> ActionInfoList;
};
