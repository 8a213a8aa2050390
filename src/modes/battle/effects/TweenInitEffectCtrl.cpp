/*
 * Sends the effect's position tweens off from the place where it appeared. Begin has to run after
 * the effect was placed, because that place becomes their start; tweens of other kinds are left
 * alone.
 */
#include "modes/battle/effects/TweenInitEffectCtrl.h"

#include "battle/BattleDefine.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/tween/TweenPosition.h"

FIELDS_ON(SkillEffectCtrl, TweenInitEffectCtrl, Optional(toLocalX), Optional(toWorldOffsetY))

void TweenInitEffectCtrl::Begin(BattleCameraEffect&)
{
    Vector3 here = sceneObject->LocalPosition();
    for (const Ref<UITweener>& tween : TweenerList)
        if (auto* way = dynamic_cast<TweenPosition*>(tween.Get())) {
            way->from = here;
            // Sideways the goal counts from the start, so x = 100 leads to 856 by default; its
            // height counts from the lane, wherever the effect began.
            way->to = {here.x + toLocalX, BattleDefine::RESPAWN_POS(eUnitRespawnPos::MAIN_POS_3) + toWorldOffsetY,
                       way->to.z};
            way->ResetToBeginning();
            way->PlayForward();
        }
}
