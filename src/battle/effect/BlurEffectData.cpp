/*
 * Lists the blur's settings; `Value` alone has to be given.
 */
#include "battle/effect/BlurEffectData.h"

FIELDS(BlurEffectData, Optional(StartTime), Value, Optional(StartDuration), Optional(Duration), Optional(EndDuration))
