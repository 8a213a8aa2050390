/*
 * Lists the fields of a shake; only Duration, StartAmplitude and StartFrequency stand without
 * Optional.
 */
#include "battle/effect/ShakeEffect.h"

FIELDS(ShakeEffect, Optional(ShakeType), Optional(StartTime), Duration, Optional(TargetMotion), StartAmplitude,
       Optional(EndAmplitude), StartFrequency, Optional(EndFrequency), Optional(Rotation))
