#include "modes/battle/effects/TreasureEffectController.h"

#include "battle/BattleDefine.h"
#include "engine/scene/SceneObject.h"

constexpr float FIRST_SPEED = 270, ACCELERATION = 162;   // in units of the field, the second for each step

void TreasureEffectController::ResetParameter(const SceneObject& original)
{
    SkillEffectCtrl::ResetParameter(original);
    speed = 0;
}

void TreasureEffectController::StartMove(Vector3 newTarget, Action<> callback)
{
    target = newTarget;
    onArrival = std::move(callback);
    Vector3 way = target - sceneObject->LocalPosition();
    direction = way * (1 / std::max(way.Length(), 1.0f));
    speed = FIRST_SPEED;
}

bool TreasureEffectController::_Update()
{
    if (timeToDie)
        return SkillEffectCtrl::_Update();
    if (isPause)
        return true;
    clock += BattleDefine::DELTA_TIME;
    if (speed == 0)
        return true;
    speed += ACCELERATION;
    float step = speed * BattleDefine::DELTA_TIME;
    if (Vector3 way = target - sceneObject->LocalPosition(); way.Length() > step) {
        sceneObject->SetLocalPosition(sceneObject->LocalPosition() + direction * step);
        return true;
    }
    sceneObject->SetLocalPosition(target);
    onArrival();
    SetTimeToDie();
    return SkillEffectCtrl::_Update();
}
