#include "modes/battle/TransformEffectCtrl.h"

#include "battle/BattleDefine.h"
#include "engine/scene/World.h"

FIELDS(TransformEffectCtrl, offset)

void TransformEffectCtrl::Play()
{
    x = static_cast<float>(-offset);
    isPlay = true;
    isOpen = false;
    sceneObject->SetLocalPosition({x, 0, 0});
    sceneObject->SetActive(true);
}

void TransformEffectCtrl::Open() { isOpen = true; }

void TransformEffectCtrl::Update()
{
    if (!isPlay)
        return;
    float speed = static_cast<float>(offset) / BattleDefine::CURTAIN_TIME;
    x += speed * World::Current().DeltaTime();
    if (!isOpen)
        x = std::min(x, 0.0f);
    sceneObject->SetLocalPosition({x, 0, 0});
    if (x < static_cast<float>(offset))
        return;
    isPlay = false;
    sceneObject->SetActive(false);
}
