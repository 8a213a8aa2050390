/*
 * Runs a figure's motions as a coroutine beside the particles of the base class. Begin creates the
 * course and _Update steps it; whichever comes first, the end of the course or the base class's
 * own, finishes the effect. Without a figure nothing moves, so the default course is over in its
 * first step. The figure has a depth of its own, set after each sorting of the particles.
 */
#include "modes/battle/effects/SkeletonNormalEffect.h"

#include "battle/BattleDefine.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/battle/voices/UnitSounds.h"

using namespace BattleDefine;

FIELDS_ON(SkillEffectCtrl, SkeletonNormalEffect, skillId, Optional(index), figure, Optional(sortOrder),
          Optional(sortOrderType), Optional(isFrontSort), Optional(Roop), Optional(PositionTween))

void SkeletonNormalEffect::ResetParameter(const SceneObject& original)
{
    SkillEffectCtrl::ResetParameter(original);
    // Loaded once and kept for later uses of the same object.
    if (!unitSkeletonController)
        unitSkeletonController = BattleSkeletonController::LoadCreateImmidiateBySkinId(eSkeletonType::SKILL_EFFECT,
                                                                                       skillId, skillId, index, figure);
}

void SkeletonNormalEffect::Begin(BattleCameraEffect&)
{
    if (unitSkeletonController)
        unitSkeletonController->Owner = Owner;   // during a blackout it moves with him
    course = Course();
}

void SkeletonNormalEffect::Play(Motion motion, bool isLoop)
{
    if (unitSkeletonController)
        unitSkeletonController->PlayAnime(motion, skillId, isLoop);
}

// A pause may disable the tween, too, but the course isn't stepped then, so that isn't taken for
// an arrival.
bool SkeletonNormalEffect::HasArrived() const { return PositionTween && !PositionTween->IsEnabled(); }

void SkeletonNormalEffect::Strike()
{
    Play(Motion::SUMMON_SKILL_EFFECT_ATTACK, false);
    // The cue is named after the motion now playing, so Play must come first.
    if (unitSkeletonController && source)
        PlayCue(UnitSounds::ConvertToSkillCueSheetName(source->PrefabId), unitSkeletonController->AnimationName());
}

Routine SkeletonNormalEffect::Course()
{
    Play(Motion::SUMMON_SKILL_EFFECT, Roop);
    while (IsMoving() && !HasArrived())
        co_await NextFrame();
}

bool SkeletonNormalEffect::_Update()
{
    if (!isPause && !timeToDie && !course.Step())
        SetTimeToDie();
    // Lets go of the course as soon as the effect must die; the base step below then switches it
    // off.
    if (timeToDie)
        course = nullptr;
    return SkillEffectCtrl::_Update();
}

void SkeletonNormalEffect::SetDepth()
{
    constexpr int BEFORE_UNIT = 200;
    if (!unitSkeletonController)
        return;
    int depth = 0;
    switch (sortOrder) {
    case eSortOrder::DEFAULT:
        depth = isFrontSort ? EFFECT_FRONT_SORT_ORDER : UnitOrder() + BEFORE_UNIT;
        break;
    case eSortOrder::FOREMOST:
        depth = EFFECT_FRONT_SORT_ORDER;
        break;
    case eSortOrder::FRONT:
        depth = UnitOrder() + BESIDE_UNIT;
        break;
    case eSortOrder::BACK:
        depth = UnitOrder() - BESIDE_UNIT;
        break;
    case eSortOrder::TOP_BACK:
        depth = EFFECT_BACK_SORT_ORDER;
        break;
    }
    // Particles before or behind a unit share that order, so one more or less settles who covers
    // whom.
    if (sortOrder != eSortOrder::DEFAULT)
        depth += sortOrderType == eSortOrderType::FRONT_OF_FX ? 1 : -1;
    unitSkeletonController->SetDepth(depth + (IsFront() ? BLACK_OUT_SORT_ORDER : 0));
}

void SkeletonNormalEffect::SetSortOrderBack()
{
    // The base class first, as SetDepth reads whether the effect is in front.
    SkillEffectCtrl::SetSortOrderBack();
    SetDepth();
}

void SkeletonNormalEffect::SetSortOrderFront()
{
    SkillEffectCtrl::SetSortOrderFront();
    SetDepth();
}

void SkeletonNormalEffect::Pause()
{
    SkillEffectCtrl::Pause();
    if (unitSkeletonController)
        unitSkeletonController->Pause();
}

void SkeletonNormalEffect::Resume()
{
    SkillEffectCtrl::Resume();
    if (unitSkeletonController)
        unitSkeletonController->Resume();
}

Routine RidurSylphEffect::Course()
{
    Play(Motion::SUMMON_SKILL_EFFECT, false);
    while (IsMoving() && !HasArrived())
        co_await NextFrame();
    Play(Motion::SUMMON_SKILL_EFFECT_ATTACK, false);
    sceneObject->SetLocalPosition({0, sceneObject->LocalPosition().y, 0});
    while (IsMoving())
        co_await NextFrame();
}
