/*
 * Registers the battle's classes in one place; as with CoroutineUnit in the routines' test,
 * REGISTER comes before AddComponent.
 */
#include "battle/RegisterBattle.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/effect/Firearm.h"
#include "battle/effect/SkeletonCircleEffectChild.h"
#include "battle/unit/UnitCtrl.h"

void RegisterBattle()
{
    REGISTER(BattleManager);
    REGISTER(UnitCtrl);
    REGISTER(UnitActionController);
    REGISTER(Firearm);
    REGISTER(CircleEffectChild);
    REGISTER(SkeletonCircleEffectChild);
}
