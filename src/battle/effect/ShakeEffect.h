// How a skill shakes the screen, as its author sets it.
#pragma once

#include "engine/base/Fields.h"

struct ShakeEffect {
    NAMED_ENUM_IN_CLASS(eShakeType, NORMAL, RANDOM)   // RANDOM takes another direction at each swing

    eShakeType ShakeType = eShakeType::NORMAL;
    float StartTime = 0, Duration = 0;   // in seconds, the first from the start of the motion
    int TargetMotion = 0;                // the skill's motion to which it belongs
    float StartAmplitude = 0, EndAmplitude = 0;
    float StartFrequency = 0, EndFrequency = 0;   // swings a second
    float Rotation = 0;                           // its direction, in degrees

    void Fields(FieldList& list);
};
