#include "modes/battle/effects/UnitPlaces.h"

Vector3 UnitPlaces::BoneOf(const UnitCtrl& unit, const std::string& name)
{
    Ref<BattleSkeletonController> figure = unit.GetCurrentSkeletonCtrl();
    const Bone* bone = figure->GetSkeleton().FindBone(name);
    if (!bone)
        return Feet(unit);
    Vector3 there = figure->sceneObject->LocalPosition() +
                    Vector3{bone->worldX, bone->worldY} * figure->sceneObject->LocalScale();
    return Feet(unit) + there * unit.sceneObject->LocalScale();
}
