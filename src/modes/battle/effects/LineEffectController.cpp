/*
 * Stretches a particle line from a point at the source to the place of the effect, once, when it
 * begins; it isn't stretched again if the source moves. SortLine runs after the base class has
 * sorted, as it needs to know whether the effect is in front.
 */
#include "modes/battle/effects/LineEffectController.h"

#include "battle/BattleDefine.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/particle/ParticleSystem.h"
#include "modes/battle/effects/UnitPlaces.h"

using namespace BattleDefine;

FIELDS_ON(SkillEffectCtrl, LineEffectController, LineRenderer, Optional(sortType), Optional(offset), duration)

void LineEffectController::Begin(BattleCameraEffect&)
{
    Vector3 way = sceneObject->LocalPosition() - UnitPlaces::Feet(*source) - offset;
    // The line lies inside the effect, whose mirrored scale would turn it round, so x is turned
    // beforehand.
    way.x *= sceneObject->LocalScale().x < 0 ? -1.0f : 1.0f;
    SceneObject& line = *LineRenderer->sceneObject;
    line.SetLocalPosition(-way);
    line.SetLocalRotation(Quaternion::Euler({0, 0, std::atan2(way.y, way.x) * DEGREES_PER_RADIAN}));
    // A way of (300, 0) gives the angle 0 and a scale of 3.
    line.SetLocalScale({way.Length() / LENGTH, 1, 1});
}

bool LineEffectController::_Update()
{
    bool isThere = SkillEffectCtrl::_Update();
    // After the base step, so the effect still counts as there in this step and goes in the next.
    if (clock > duration)
        SetTimeToDie();
    return isThere;
}

void LineEffectController::SortLine()
{
    using enum eBattleSkillSortType;
    int owner = source ? GetUnitSortOrder(*source) : 0, order = 0;
    switch (sortType) {
    case TARGET_FRONT:
    case OWNER_FRONT:
        order = owner + BESIDE_UNIT;
        break;
    case TARGET_BACK:
        order = UnitOrder() - BESIDE_UNIT;
        break;
    case OWNER_BACK:
        order = owner - BESIDE_UNIT;
        break;
    case ALL_FRONT:
        order = EFFECT_FRONT_SORT_ORDER;
        break;
    case ALL_BACK:
        order = EFFECT_BACK_SORT_ORDER;
        break;
    }
    LineRenderer->SetSortingOrder(order + (IsFront() ? BLACK_OUT_SORT_ORDER : 0));
}

void LineEffectController::SetSortOrderBack()
{
    SkillEffectCtrl::SetSortOrderBack();
    SortLine();
}

void LineEffectController::SetSortOrderFront()
{
    SkillEffectCtrl::SetSortOrderFront();
    SortLine();
}
