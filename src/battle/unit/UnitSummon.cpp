/*
 * Brings summoned units into the battle and takes divided ones out of it and back. ComeAsSummon
 * either lets the unit join at once or starts UpdateSummon, which waits for the motion of
 * appearing, flies the unit to its target if it has to, and ends in JoinFight unless the unit
 * falls on the way. For a division, DisappearForDivision removes the unit from its side and can
 * fade it out, and ReturnFromDivision puts it back. StartUndoDivision waits for the motion to end
 * before onEnd is called.
 */
#include "battle/BattleManager.h"
#include "battle/SummonData.h"
#include "battle/action/Skill.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/scene/World.h"

using BattleDefine::DELTA_TIME;

// The motions of a summoned unit: how it appears, and how it flies to its place and lands there.
enum { SUMMON_LOOP_MOTION_SUFFIX = 1, SUMMON_LOOP_END_MOTION_SUFFIX };

void UnitCtrl::ComeAsSummon(const SummonData& summon)
{
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    int skillNum = summon.Skill.SkillNum;
    bool hasMotion = figure.IsAnimation(Motion::SUMMON, skillNum);
    if (!hasMotion && !summon.IsFlying())
        return JoinFight(SummonRespawnPos);

    RespawnPos = summon.Owner.RespawnPos;
    if (hasMotion)
        PlaySkillAnime(Motion::SUMMON, skillNum, -1);
    bool isInBlackout = summon.Skill.BlackOutTime > 0 && !battleManager->BlackOutUnitList->IsEmpty();
    if (isInBlackout)
        battleManager->BlackOutUnitList->Add(this);
    SetSortOrder(isInBlackout);
    figure.SetDepth(--sortOrder);   // behind its owner, in whose lane it begins
    // The routine takes its values as copies, so it doesn't depend on the summon data once this
    // method has returned.
    AppendCoroutine(UpdateSummon(skillNum, summon.IsFlying(), summon.TargetPosition, summon.MoveSpeed), ePauseType::SYSTEM,
                    isInBlackout ? &summon.Owner : nullptr);
}

void UnitCtrl::JoinFight(eUnitRespawnPos lane)
{
    if (IsDead)
        return;   // it has fallen while it came
    BattleStartProcess(lane);
    transform().SetLocalPosY(BattleDefine::RESPAWN_POS(lane));
    SetState(ActionState::WALK);
}

// A figure with a time scale of 0 would never get to the end of its motion, and the loops that
// wait for that end would go on waiting.
static void ResumeIfStopped(BattleSkeletonController& figure)
{
    if (figure.GetState().timeScale == 0)
        figure.Resume();
}

Routine UnitCtrl::UpdateSummon(int skillNum, bool isFlying, Vector3 target, float speed)
{
    for (;; co_await NextFrame()) {
        ResumeIfStopped(*GetCurrentSkeletonCtrl());
        if (IsUnableActionState() || !IsPlayingBattleMotion())
            break;
    }
    if (!isFlying) {
        JoinFight(SummonRespawnPos);
        co_return;
    }

    if (GetCurrentSkeletonCtrl()->IsAnimation(Motion::SUMMON, skillNum, SUMMON_LOOP_MOTION_SUFFIX))
        PlaySkillAnime(Motion::SUMMON, skillNum, SUMMON_LOOP_MOTION_SUFFIX, 0, true);
    // Only x of the given target counts; the height comes from the lane.
    target.y = BattleDefine::RESPAWN_POS(SummonRespawnPos);
    target.z = 0;
    Vector3 way = target - transform().LocalPosition();
    float length = way.Length();
    Vector3 velocity = length == 0 ? Vector3() : way * (1 / length) * speed;
    // A way of 300 across and 400 up at speed 1000 gives a velocity of 600 and 800 and a duration
    // of 300 / 600 = 0.5. Straight up or down, x can't tell the time, so the length does.
    float duration = velocity.x == 0 ? length / speed : way.x / velocity.x;
    SetLeftDirection(velocity.x < 0);
    for (float time = DELTA_TIME;; time += DELTA_TIME) {
        if (IsDead)
            co_return;
        transform().SetLocalPosition(transform().LocalPosition() + velocity * DELTA_TIME);
        if (duration < time)
            break;
        co_await NextFrame();
    }

    if (GetCurrentSkeletonCtrl()->IsAnimation(Motion::SUMMON, skillNum, SUMMON_LOOP_END_MOTION_SUFFIX)) {
        PlaySkillAnime(Motion::SUMMON, skillNum, SUMMON_LOOP_END_MOTION_SUFFIX);
        for (; IsPlayingBattleMotion(); co_await NextFrame())
            ResumeIfStopped(*GetCurrentSkeletonCtrl());
    }
    // The flight ends only when time has gone past the duration, so the unit stands up to a step
    // too far until it is put exactly on its target.
    if (!IsDead)
        transform().SetLocalPosition(target);
    JoinFight(SummonRespawnPos);
}

void UnitCtrl::DisappearForDivision(bool fadeOut, bool useCoroutine)
{
    battleManager->RemoveFromSide(*this);
    IdleOnly = true;
    CureAllAbnormalState();
    if (!fadeOut)
        return;
    if (useCoroutine)
        StartRoutine(updateDivisionDisappear(true));
    else
        AppendCoroutine(updateDivisionDisappear(false), ePauseType::VISUAL);
}

Routine UnitCtrl::updateDivisionDisappear(bool useCoroutine)
{
    while (Hp <= 0 && IsPlayingBattleMotion())
        co_await NextFrame();
    for (float alpha = 1; alpha > 0; co_await NextFrame()) {
        // The fading takes a second of battle time; the last step may fall below 0, hence the
        // limit.
        alpha -= DELTA_TIME;
        SetAlpha(std::max(alpha, 0.0f));
        if (useCoroutine)
            GetCurrentSkeletonCtrl()->RealLateUpdate();   // the battle draws nobody any more
    }
    sceneObject->SetActive(false);
}

void UnitCtrl::ReturnFromDivision()
{
    (IsOther ? battleManager->EnemyList : battleManager->UnitList).AddIfNoContains(this);
    sceneObject->SetActive(true);
    IsDivisionSourceForDamage = false;
}

void UnitCtrl::StartUndoDivision(Action<> onEnd, bool isTimeOver)
{
    if (isTimeOver) {
        GetCurrentSkeletonCtrl()->Resume();
        SetEnableColor();
        SetSortOrderBack();
    }
    OnStartErrorUndoDivision(isTimeOver);
    battleManager->StartRoutine(waitUndoMotionEnd(onEnd, isTimeOver));
}

// When the time is up, the battle moves nobody any more.
Routine UnitCtrl::waitUndoMotionEnd(Action<> onEnd, bool isTimeOver)
{
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    for (float time = World::Current().DeltaTime(); figure.IsPlayAnime(); time += World::Current().DeltaTime()) {
        // When the time is up, the figure is moved here in steps of DELTA_TIME. At 1/60, a frame
        // of 0.04 seconds makes three steps and leaves -0.01, which goes into the next frame, so
        // the pace stays right over several frames.
        for (; isTimeOver && time > 0; time -= DELTA_TIME) {
            figure.RealUpdate();
            figure.RealLateUpdate();
        }
        co_await NextFrame();
    }
    onEnd();
}

// It falls once it has become whole again.
Routine UnitCtrl::updateUndoDivision()
{
    while (IsPlayingBattleMotion())
        co_await NextFrame();
    PlayAnime(Motion::DIE);
    battleManager->Screen().ShowMoment(*this, BattleScreen::Moment::DEATH);
    AppendCoroutine(updateDie(++dieCoroutineId), ePauseType::SYSTEM);
}
