// How what moves fast is blurred for a moment, as the author of a skill or an effect sets it.
#pragma once

#include "engine/base/Fields.h"

struct BlurEffectData {
    float StartTime = 0;    // in seconds from the start of the skill
    float Value = 0.6f;     // at its strongest; 1 would let nothing new come
    float StartDuration = 0.05f, Duration = 0.1f, EndDuration = 0.2f;

    void Fields(FieldList& list);
};
