/*
 * Runs a fixed set of pieces around a unit, which are switched on and ended rather than made anew.
 * ResetParameter turns them off for the next use, Begin then ties them to the unit, and from there
 * on each update outside a pause moves them and renews their order. An inactive piece counts as
 * free to start.
 */
#include "modes/battle/effects/CircleEffectController.h"

#include "battle/BattleDefine.h"
#include "battle/unit/UnitCtrl.h"

FIELDS_ON(SkillEffectCtrl, CircleEffectController, Children, Radius, Optional(Roll), Optional(Yaw), Optional(angularVelocity))

void CircleEffectController::ResetParameter(const SceneObject& original)
{
    SkillEffectCtrl::ResetParameter(original);
    for (const Ref<CircleEffectChild>& piece : Children)
        piece->SetActive(false);
}

void CircleEffectController::Begin(BattleCameraEffect&)
{
    for (const Ref<CircleEffectChild>& piece : Children)
        piece->Initialize({Radius, Roll, Yaw}, SortTarget);
    SortPieces();
}

void CircleEffectController::AddEffect(int number)
{
    // Asking for more than are free starts just the free ones: 3 asked for with 1 inactive starts
    // 1.
    for (const Ref<CircleEffectChild>& piece : Children)
        if (number > 0 && !piece->sceneObject->IsActiveSelf()) {
            piece->StartEffect();
            number--;
        }
}

void CircleEffectController::DisableTop(bool isLeftDir)
{
    Ref<CircleEffectChild> top;
    auto isAhead = [isLeftDir](const CircleEffectChild& piece, const CircleEffectChild& other) {
        float x = piece.sceneObject->LocalPosition().x, otherX = other.sceneObject->LocalPosition().x;
        return isLeftDir ? x < otherX : x >= otherX;
    };
    // Ending pieces are passed over, so that a second call can take the next one.
    for (const Ref<CircleEffectChild>& piece : Children)
        if (piece->sceneObject->IsActiveSelf() && !piece->IsEnding() && (!top || isAhead(*piece, *top)))
            top = piece;
    if (top)
        top->EndEffect(nullptr);
}

int CircleEffectController::OrderOfUnit() const
{
    // While the unit is in front its pieces are raised by the blackout's order; without a unit the
    // plain order is used.
    return UnitOrder() + (SortTarget && SortTarget->IsFront ? BattleDefine::BLACK_OUT_SORT_ORDER : 0);
}

void CircleEffectController::SortPieces()
{
    for (const Ref<CircleEffectChild>& piece : Children)
        piece->UpdateSortOrder(OrderOfUnit());
}

void CircleEffectController::SetSortOrderFront()
{
    SortPieces();
    for (const Ref<CircleEffectChild>& piece : Children)
        piece->SetExecEffectDisable();
}

bool CircleEffectController::_Update()
{
    // Only the pieces are held here in a pause; the base update still runs.
    for (const Ref<CircleEffectChild>& piece : Children)
        if (!isPause)
            piece->UpdatePosition(BattleDefine::DELTA_TIME * angularVelocity, OrderOfUnit());
    return SkillEffectCtrl::_Update();
}

void CircleEffectController::Pause()
{
    SkillEffectCtrl::Pause();
    for (const Ref<CircleEffectChild>& piece : Children)
        piece->Pause();
}

void CircleEffectController::Resume()
{
    SkillEffectCtrl::Resume();
    for (const Ref<CircleEffectChild>& piece : Children)
        piece->Resume();
}
