/*
 * Lists the fields of a camera zoom, those of a single place and those of the whole, all marked
 * Optional.
 */
#include "battle/effect/ZoomEffect.h"

FIELDS(ZoomEffectPlual, Optional(StartDuration), Optional(Duration), Optional(To), Optional(ZoomTarget), Optional(OffsetX),
       Optional(OffsetY), Optional(StartEasingType))
FIELDS_ON(ZoomEffectPlual, ZoomEffect, Optional(Enable), Optional(ConsiderScreenSize), Optional(StartDelay),
          Optional(EndDuration), Optional(EndEasingType), Optional(ZoomEffectList))
