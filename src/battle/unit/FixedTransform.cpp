#include "battle/unit/FixedTransform.h"

#include "battle/BattleUtil.h"

void FixedTransform::SetLocalPosition(Vector3 place)
{
    SetLocalPosX(place.x);
    SetLocalPosY(place.y);
}

void FixedTransform::SetLocalPosX(float x)
{
    positionX = BattleUtil::FloatToInt(x * DIGID);
    target->SetLocalPosX(positionX / DIGID);
}

// Unlike x, y is cut off without tolerance: battles have been reckoned so from the beginning.
void FixedTransform::SetLocalPosY(float y)
{
    positionY = static_cast<int>(y * DIGID);
    target->SetLocalPosY(positionY / DIGID);
}

Vector3 FixedTransform::Position() const
{
    Ref<SceneObject> parent = target->Parent();
    return parent ? parent->ToWorld().Point(LocalPosition()) : LocalPosition();
}

void FixedTransform::SetPosition(Vector3 world)
{
    Ref<SceneObject> parent = target->Parent();
    SetLocalPosition(parent ? parent->ToLocal().Point(world) : world);
}
