/*
 * Lists what a projectile's template can set; all of it is optional.
 */
#include "battle/effect/Firearm.h"

FIELDS(Firearm, Optional(MoveType), Optional(MoveRate), Optional(isFromEdge), Optional(duration), Optional(HitDelay),
       Optional(startRotate), Optional(endRotate), Optional(ColliderCenter), Optional(ColliderWidth))
