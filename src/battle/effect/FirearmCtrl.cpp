/*
 * Flies a projectile in steps until it hits or misses. The constructor prepares either an arc,
 * which easings lead through a set time, or a constant speed. Step moves it, and contact or the
 * end of the arc sets hitFlag; after a delay, in which it flies on, OnHitAction is called. Until
 * End the target lists it in FirearmCtrlsOnMe.
 */
#include "battle/effect/FirearmCtrl.h"

#include "battle/BattleDefine.h"
#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"

using BattleDefine::DELTA_TIME;
using BattleUtil::Approximately;
using Easing = CustomEasing::eType;

constexpr float HIT_DELAY_DISTANCE = 108;   // that a straight one flies on after the contact
// Added to the distance to the goal: with 1080 to fly, a straight one that hits nothing ends once
// it is past 1620.
constexpr float BEYOND_GOAL = 540;

// A creature that runs in comes from behind its own way.
static Vector3 StartOf(const Firearm& kind, const FirearmCtrl::Shot& shot)
{
    using BattleDefine::BATTLE_EDGE;
    if (!kind.isFromEdge || !shot.target)
        return shot.from;
    return {kind.MoveRate < 0 ? BATTLE_EDGE : -BATTLE_EDGE, shot.target->transform().LocalPosition().y, 0};
}

FirearmCtrl::FirearmCtrl(Firearm& kind, const Shot& shot)
    : kind(&kind), target(shot.target), isAbsolute(shot.isAbsolute), start(StartOf(kind, shot)), position(start),
      range((shot.to - start).Length() + BEYOND_GOAL)
{
    if (target)
        target->FirearmCtrlsOnMe.Add(this);
    if (IsArc()) {
        float half = kind.duration / 2, top = start.y + shot.height;
        easingUpY = CustomEasing(Easing::outCubic, start.y, top, half);
        easingDownY = CustomEasing(Easing::inQuad, top, shot.to.y, half);
        easingX = CustomEasing(Easing::linear, start.x, shot.to.x, kind.duration);
    } else if (kind.MoveType == eMoveTypes::LINEAR) {
        Vector3 way = shot.to - start;
        // The lower bound of 1 avoids a division by zero when it starts at its goal; its speed is
        // then 0.
        speed = way * (kind.MoveRate / std::max(way.Length(), 1.0f));
    } else {
        speed = {kind.MoveRate, 0, 0};
    }
}

// Takes it off its target's list even when it is destroyed in flight.
FirearmCtrl::~FirearmCtrl() { End(); }

bool FirearmCtrl::IsArc() const
{
    return kind->MoveType == eMoveTypes::PARABORIC || kind->MoveType == eMoveTypes::PARABORIC_ROTATE;
}

bool FirearmCtrl::Step()
{
    // After a miss the step that ended it still returned true, so the caller learns of it here,
    // one call later.
    if (isOver)
        return false;
    if (kind->isFromEdge && !hitFlag && target && target->IsDead)
        End();   // it turns back
    bool isStraight = kind->MoveType == eMoveTypes::LINEAR;
    if (hitFlag) {
        hitTimer += DELTA_TIME;
        // At a rate of 2160, 108 takes 0.05 s, which is 3 steps.
        float delay = isStraight ? HIT_DELAY_DISTANCE / kind->MoveRate : kind->HitDelay;
        // The sum of many small steps can fall just short of the delay, which would put the hit
        // off by a step.
        if (hitTimer > delay || Approximately(hitTimer, delay)) {
            // Ends before the callback, which therefore finds the projectile over, marked as a hit
            // and off the target's list.
            End();
            hasHit = true;
            OnHitAction();
            return false;
        }
    }
    Move();
    if (IsArc())
        hitFlag |= time > kind->duration;   // wherever the target is by then
    else if (kind->MoveType != eMoveTypes::NONE && (position - start).Length() > range)
        End();
    else
        hitFlag |= !isAbsolute && target && IsTouching();
    return true;
}

void FirearmCtrl::Move()
{
    if (!IsArc()) {
        if (kind->MoveType != eMoveTypes::NONE)
            position = position + speed * DELTA_TIME;
        return;
    }
    time += DELTA_TIME;
    // GetCurVal moves an easing on by the time it is given, so only the one in use is called and
    // the fall starts from the top.
    CustomEasing& height = time >= kind->duration / 2 ? easingDownY : easingUpY;
    position = {easingX.GetCurVal(DELTA_TIME, true), height.GetCurVal(DELTA_TIME, true), position.z};
}

// Along the field; how high it flies doesn't matter.
bool FirearmCtrl::IsTouching() const
{
    float its = target->X() + target->ColliderCenter.x, half = target->ColliderSize.x / 2;
    // A quarter to each side, so a ColliderWidth of 432 reaches 108 from its centre.
    float own = position.x + kind->ColliderCenter, quarter = kind->ColliderWidth / 4;   // as authors have always set it
    auto reaches = [](float from, float to) { return from < to || Approximately(from, to); };
    return reaches(its - half, own + quarter) && reaches(own - quarter, its + half);
}

float FirearmCtrl::Tilt() const
{
    if (kind->MoveType != eMoveTypes::PARABORIC_ROTATE)
        return 0;
    // Builds its easings anew from `time`, so reading the tilt doesn't change the flight.
    float half = kind->duration / 2, falling = time - half;
    return falling < 0 ? CustomEasing(Easing::inQuad, kind->startRotate, 0, half).GetCurVal(time, true)
                       : CustomEasing(Easing::linear, 0, kind->endRotate, half).GetCurVal(falling, true);
}

void FirearmCtrl::End()
{
    isOver = true;
    if (target)
        target->FirearmCtrlsOnMe.Remove(this);
}
