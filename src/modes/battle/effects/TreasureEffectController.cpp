#include "modes/battle/effects/TreasureEffectController.h"

#include "battle/BattleDefine.h"
#include "engine/scene/SceneObject.h"

constexpr float FIRST_SPEED = 270, ACCELERATION = 162;   // in units of the field, the second for each step

void TreasureEffectController::ResetParameter(const SceneObject& original)
{
    SkillEffectCtrl::ResetParameter(original);
    clock = 0;
    isMoving = false;
}

void TreasureEffectController::StartMove(Vector3 newTarget, Action<> callback)
{
    target = newTarget;
    onArrival = std::move(callback);
    Vector3 way = target - sceneObject->LocalPosition();
    direction = way * (1 / way.Length());
    velocity = direction * FIRST_SPEED;
    isMoving = true;
}

bool TreasureEffectController::_Update()
{
    clock += BattleDefine::DELTA_TIME;
    if (isMoving) {
        velocity = velocity + direction * ACCELERATION;
        Vector3 there = sceneObject->LocalPosition() + velocity * BattleDefine::DELTA_TIME;
        bool hasArrived = velocity.x < 0 ? there.x < target.x : there.x > target.x;
        sceneObject->SetLocalPosition(hasArrived ? target : there);
        if (hasArrived) {
            isMoving = false;
            SetTimeToDie();
            onArrival();
        }
    }
    return timeToDie ? SkillEffectCtrl::_Update() : true;
}
