/*
 * Blends a figure from the colours it had to the effect's own and back, on a clock that stands
 * still during a pause. Begin keeps the first colours; _Update works from them until the ending is
 * over, then resets the figure and leaves the rest to the base class.
 */
#include "modes/battle/effects/ChangeColorEffect.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/battle/effects/UnitEffects.h"

FIELDS_ON(SkillEffectCtrl, ChangeColorEffect, startDuration, duration, endDuration, Optional(additiveColor),
          Optional(multiplyColor), Optional(setSortBack), Optional(exceptOwner))

void ChangeColorEffect::Begin(BattleCameraEffect&)
{
    if (exceptOwner && SortTarget == source)
        return SetTimeToDie();
    startMutiplyColor = SortTarget->GetCurrentSkeletonCtrl()->CurColor();
    startAdditiveColor = SortTarget->GetCurrentSkeletonCtrl()->CurColorOffset();
    if (!setSortBack)
        return;
    SortTarget->SetSortOrderBack();
    // The blackout that follows a cut-in leaves it there.
    SortTarget->DisableSortOrderFrontOnBlackoutTarget = SortTarget->Battle().unionBursts.IsPlayCutin();
}

bool ChangeColorEffect::_Update()
{
    if (timeToDie || !SortTarget)
        SetTimeToDie();
    if (timeToDie || isPause)
        return SkillEffectCtrl::_Update();
    clock += BattleDefine::DELTA_TIME;
    float ending = clock - startDuration - duration;
    // With 0.2, 1 and 0.4 for the three durations, a clock of 0.1 gives 0.5 and one of 1.3 gives
    // 0.75. A duration of 0 counts as one step, which avoids dividing by it.
    float part = ending > 0 ? 1 - ending / std::max(endDuration, BattleDefine::DELTA_TIME)
                            : clock / std::max(startDuration, BattleDefine::DELTA_TIME);
    auto figure = SortTarget->GetCurrentSkeletonCtrl();
    figure->SetCurColor(Lerp(startMutiplyColor, multiplyColor, part));
    figure->SetCurColorOffset(Lerp(startAdditiveColor, additiveColor, part));
    // A goal without alpha hides the figure outright once startDuration has passed, until the
    // ending is over.
    if (multiplyColor.a == 0)
        UnitEffects::Of(*SortTarget).SetVisible(clock < startDuration || ending >= endDuration);
    if (ending < endDuration)
        return true;
    SortTarget->ResetColor();   // it may have become slow meanwhile
    if (setSortBack && SortTarget->Battle().BlackOutUnitList->Contains(source))
        SortTarget->SetSortOrderFront();
    SetTimeToDie();
    return SkillEffectCtrl::_Update();
}
