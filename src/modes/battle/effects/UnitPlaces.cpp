/*
 * Works out places on the battle's field from a unit's own position, its figure's offset and,
 * where asked, a bone's position, each offset being multiplied by the scales above it.
 */
#include "modes/battle/effects/UnitPlaces.h"

Vector3 UnitPlaces::Feet(const UnitCtrl& unit)
{
    Vector3 beside = unit.GetCurrentSkeletonCtrl()->sceneObject->LocalPosition();
    return unit.transform().LocalPosition() + beside * unit.sceneObject->LocalScale();
}

Vector3 UnitPlaces::BoneOf(const UnitCtrl& unit, const std::string& name)
{
    Ref<BattleSkeletonController> figure = unit.GetCurrentSkeletonCtrl();
    const Bone* bone = name.empty() ? nullptr : figure->GetSkeleton().FindBone(name);
    if (!bone)
        return Feet(unit);
    return Feet(unit) +
           Vector3{bone->worldX, bone->worldY} * figure->sceneObject->LocalScale() * unit.sceneObject->LocalScale();
}

Vector3 UnitPlaces::ScaleOf(const UnitCtrl& unit)
{
    constexpr float USUAL_BODY_WIDTH = 180;
    // A width of 360 doubles an effect, while one of 90 leaves it at full size.
    return Vector3{1, 1, 1} * std::max(1.0f, unit.BodyWidth / USUAL_BODY_WIDTH);
}
