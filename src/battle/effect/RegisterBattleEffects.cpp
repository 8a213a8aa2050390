/*
 * Registers the plain circle effect child and its skeleton variant in one call.
 */
#include "battle/effect/RegisterBattleEffects.h"

#include "battle/effect/SkeletonCircleEffectChild.h"

void RegisterBattleEffects()
{
    REGISTER(CircleEffectChild);
    REGISTER(SkeletonCircleEffectChild);
}
