/*
 * Moves a unit's figure and state through flinching, being knocked, falling, reviving and
 * cheering. A unit that stands idle or is aimed at by a burst only flinches, and flinch remembers
 * what its figure did before. A fall may pass through setStateDie twice: first it marks the unit
 * as dead and sends it to DAMAGE while something is still on its way to it, then updateDamage
 * calls DieNow for the real end. updateDie then fades the figure out and hands over to revival or
 * to Disappear. The routines run across frames, so damageCoroutineId and dieCoroutineId tell an
 * outdated one to stop.
 */
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitUtility.h"

constexpr float LONGEST_DAMAGE_WAIT = 10;   // how long what is on its way to it keeps a fallen unit on the field

using Moment = BattleScreen::Moment;

// A hit doesn't interrupt a unit that stands idle, but it is seen to flinch, and then goes on as before. So does whoever a
// burst is aimed at, while everybody else stands still.
void UnitCtrl::PlayDamageWhenIdle(bool damageMotionWhenUnionBurst)
{
    bool isTarget = battleManager->BlackoutUnitTargetList.Contains(this);
    bool isIdle = CurrentState == ActionState::IDLE && !ModeChangeEnd;
    // Units that are bursting themselves, and those turned to stone, don't flinch.
    if ((!isTarget && !isIdle) || battleManager->BlackOutUnitList->Contains(this) || IsAbnormalState(eAbnormalState::STONE))
        return;
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    // Noted only at the first hit of a flinch. A second hit would otherwise note the damage motion
    // itself as what to go back to.
    if (!flinch.isActive) {
        auto current = figure.GetState().GetCurrent(0);
        flinch = {true, figure.IsStopState, figure.loop, current ? current->AnimationTime() : 0, figure.AnimationName()};
    }
    figure.SetTimeScale(1);
    figure.loop = isTarget && !damageMotionWhenUnionBurst;
    std::string motion = figure.ConvertAnimeIdToAnimeName(figure.loop ? Motion::IDLE : Motion::DAMEGE, motionPrefix);
    // An idle unit starts the motion anew with each hit. A burst's target that is already in it
    // plays on, so that a burst of many hits doesn't keep it at the first frame.
    if (!isTarget || figure.loop || figure.AnimationName() != motion) {
        auto entry = figure.GetState().SetAnimation(0, motion, figure.loop);
        if (isTarget && !figure.loop)
            entry->time = entry->lastTime = entry->nextLastTime = BattleDefine::DELTA_TIME;
    }
    AppendCoroutine(updateDamageWhenIdle(damageMotionWhenUnionBurst), ePauseType::IGNORE_BLACK_OUT);
}

Routine UnitCtrl::updateDamageWhenIdle(bool damageMotionWhenUnionBurst)
{
    bool wasTarget = battleManager->BlackoutUnitTargetList.Contains(this);
    for (;; co_await NextFrame()) {
        BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
        bool isTarget = battleManager->BlackoutUnitTargetList.Contains(this);
        // The burst has let go of it. With no HP left the old motion isn't taken up again, as the
        // unit is about to fall.
        if (wasTarget && !isTarget && Hp != 0) {
            resumeSkeletonWithTime();
            break;
        }
        bool isIdle = CurrentState == ActionState::IDLE;
        // Another state has taken over and moves the figure itself, so nothing is restored.
        if (!isIdle && !isTarget)
            break;
        if (IsPlaying(Motion::JOY_LONG))
            co_return;
        if (figure.IsPlayAnime())
            continue;
        auto nameOf = [&](Motion motion) { return figure.ConvertAnimeIdToAnimeName(motion, motionPrefix); };
        // The motion has run out. An idle unit is done with its flinch. A target in some other
        // state is put into the idle loop too, but flinch stays active, so that later hits don't
        // overwrite what was noted.
        if (isIdle || (damageMotionWhenUnionBurst && Hp != 0 && figure.AnimationName() == nameOf(Motion::DAMEGE))) {
            figure.loop = true;
            figure.GetState().SetAnimation(0, nameOf(Motion::IDLE), true);
            if (isIdle)
                break;
            co_return;
        }
    }
    flinch.isActive = false;
}

// Goes on where the figure was before a burst met it, unless it does something else by now.
void UnitCtrl::resumeSkeletonWithTime()
{
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    auto play = [&](const std::string& name, bool isLoop, float time, float speed) {
        figure.loop = isLoop;
        auto entry = figure.GetState().SetAnimation(0, name, isLoop);
        entry->time = entry->lastTime = time;
        figure.SetTimeScale(speed);
    };
    std::string playing = figure.AnimationName();
    std::string idle = figure.ConvertAnimeIdToAnimeName(Motion::IDLE, motionPrefix);
    std::string damage = figure.ConvertAnimeIdToAnimeName(Motion::DAMEGE, motionPrefix);
    // An empty name means that nothing plays, which doesn't count as doing something else.
    if (!playing.empty() && playing != idle && playing != damage)
        return;
    // Three outcomes: a unit that was held and still can't act goes back to the frozen damage pose
    // at speed 0; one in the midst of an action, or idle and able to act, takes up its noted
    // motion at the noted time; otherwise the figure is left as it is.
    bool isHeld = flinch.isStopState && IsUnableActionState();
    bool acted = CurrentState != ActionState::IDLE && CurrentState != ActionState::DAMAGE;
    if (isHeld)
        play(damage, false, figure.StopStateTime, 0);
    else if (acted || (flinch.name == idle && !IsUnableActionState()))
        play(flinch.name, flinch.loop, flinch.time, 1);
    figure.IsStopState = flinch.isStopState;
}

void UnitCtrl::setStateDamage()
{
    // Cleared even when the state isn't entered below.
    ModeChangeEnd = false;
    if (CurrentState == ActionState::DAMAGE || CurrentState == ActionState::DIE || IsWaitingForRevival())
        return;
    battleManager->Screen().ShowMoment(*this, Moment::DAMAGE);
    unitActionController->StartShakes(damageShakes);
    PlayAnime(Motion::DAMEGE, false, true);
    CurrentState = ActionState::DAMAGE;
    // The raised id ends any earlier updateDamage at its next check, so two never steer the figure
    // at once.
    AppendCoroutine(updateDamage(++damageCoroutineId), ePauseType::IGNORE_BLACK_OUT);
}

Routine UnitCtrl::updateDamage(int id)
{
    for (float time = 0; id == damageCoroutineId && CurrentState == ActionState::DAMAGE; co_await NextFrame()) {
        // Alive, it waits for the motion to end and becomes idle. Without HP it stays in the pose
        // until nothing holds it on the field any more.
        if (Hp > 0) {
            if (IsUnableActionState() && GetCurrentSkeletonCtrl()->IsStopState) {
                // Lets resumeSkeletonWithTime know that the unit was held, should a burst
                // interrupt the pose.
                flinch.isStopState = true;
                HoldDamagePose();
                while (IsUnableActionState() && Hp != 0) {
                    if (id != damageCoroutineId)
                        co_return;
                    co_await NextFrame();
                }
            }
            GetCurrentSkeletonCtrl()->Resume();
            // HP ran out while it was held. If something is still aimed at it, setStateDie sends
            // it back to DAMAGE, where a new updateDamage does the waiting.
            if (Hp == 0) {
                DieNow();
                co_return;
            }
            if (!IsPlayingBattleMotion()) {
                SetState(ActionState::IDLE);
                co_return;
            }
            continue;
        }
        time += BattleDefine::DELTA_TIME;
        // Only time without HP is counted. Past the limit whatever is on its way is forgotten, but
        // a knock back still under way holds the unit even then.
        if (time > LONGEST_DAMAGE_WAIT) {
            ActionsTargetOnMe.Clear();
            FirearmCtrlsOnMe.Clear();
        }
        if (!IsAimedAt() && KnockBackEnableCount < 1) {
            GetCurrentSkeletonCtrl()->Resume();
            DieNow();
            co_return;
        }
        // The motion plays up to StopStateTime and freezes there until the unit may fall.
        auto current = GetCurrentSkeletonCtrl()->GetState().GetCurrent(0);
        if (current && current->lastTime >= GetCurrentSkeletonCtrl()->StopStateTime)
            HoldDamagePose();
    }
}

void UnitCtrl::HoldDamagePose() const
{
    // Set to the exact time, as a frame may have carried the motion past it.
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    if (auto current = figure.GetState().GetCurrent(0))
        current->time = current->lastTime = figure.StopStateTime;
    figure.Pause();
}

void UnitCtrl::EndKnock()
{
    // Knock backs are counted, not flagged: updateDamage lets a fallen unit go only when none is
    // left.
    KnockBackEnableCount--;
    if (!IsUnableActionState())
        setMotionResume();
}

void UnitCtrl::DieNow()
{
    CurrentState = ActionState::IDLE;   // from DAMAGE it would only be marked as dead
    SetState(ActionState::DIE);
}

void UnitCtrl::setStateDie()
{
    if (CurrentState == ActionState::DIE)
        return;
    // IsDead keeps the second pass from reporting the death again. A unit that will revive is
    // neither marked nor reported; DieForGood makes up for that if the revival is off.
    if (!OnDeadForRevival && !IsDead && UnDeadTimeHitCount <= 1) {
        IsDead = true;
        battleManager->CallbackDead(*this);
    }
    if (CurrentState == ActionState::DAMAGE)
        return;   // updateDamage goes on from here
    if (IsAimedAt() && UnDeadTimeHitCount == 0)
        return SetState(ActionState::DAMAGE);

    CureAllAbnormalState();
    // Paid at the real fall rather than at the hit, to the unit that SetDamageImpl noted.
    if (KillBonusTarget)
        KillBonusTarget->ChargeEnergy(eSetEnergyType::KILL_BONUS, battleManager->energyStackValueDefeat, nullptr);
    if (IsDivisionSourceForDie) {   // is seen to become whole before it falls
        ReturnFromDivision();
        OnStartErrorUndoDivision(false);
    } else {
        if (UnDeadTimeHitCount == 1 && GetCurrentSkeletonCtrl()->IsAnimation(Motion::DIE, 1))
            PlaySkillAnime(Motion::DIE, 1, -1);   // it lies there already, and waits to revive
        else
            PlayAnime(Motion::DIE);
        battleManager->Screen().ShowMoment(*this, Moment::DEATH);
    }
    unitActionController->StartShakes(dieShakes);
    if (!OnDeadForRevival)
        OnDieForZeroHp(this);

    accumulateDamage = 0;
    TargetEnemyList.Clear();
    targetPlayerList.Clear();
    CurrentState = ActionState::DIE;
    // Walks a copy, so that the dictionary may change while the deaths are reported.
    for (const auto& [id, summoned] : Dictionary(SummonUnitDictionary)) {
        summoned->IdleOnly = true;
        summoned->CureAllAbnormalState();
        battleManager->CallbackDead(*summoned);
    }
    // A figure with this motion stays lying on the field instead of fading, so it is moved behind
    // the others.
    if (GetCurrentSkeletonCtrl()->IsAnimation(Motion::DIE_LOOP)) {
        RespawnPos = eUnitRespawnPos::MAIN_POS_1;
        SetSortOrderBack();
    }
    AppendCoroutine(IsDivisionSourceForDie ? updateUndoDivision() : updateDie(++dieCoroutineId), ePauseType::SYSTEM);
}

Routine UnitCtrl::updateDie(int id)
{
    while (id == dieCoroutineId && IsPlayingBattleMotion())
        co_await NextFrame();
    if (id != dieCoroutineId)
        co_return;
    battleManager->Screen().ShowMoment(*this, Moment::FADE);
    if (!OnDeadForRevival && GetCurrentSkeletonCtrl()->IsAnimation(Motion::DIE_LOOP)) {
        PlayAnime(Motion::DIE_LOOP, true);
        co_return;
    }
    // Alpha drops by the time passed, so a fade from 1 lasts one unit of that time. With
    // isDeadBySetCurrentHp it starts from the alpha the figure has now, without a jump back to
    // full.
    float alpha = isDeadBySetCurrentHp ? GetCurrentSkeletonCtrl()->CurColor().a : 1;
    for (alpha -= DeltaTimeForPause(); alpha > 0; alpha -= DeltaTimeForPause()) {
        SetAlpha(alpha);
        co_await NextFrame();
        if (id != dieCoroutineId)
            co_return;
    }
    if (OnDeadForRevival)
        OnDeadForRevival(this);
    else
        Disappear();
}

Routine UnitCtrl::SetStateWithDelayForRevival(float delay, ActionState state, int skillId)
{
    // The wait is cut short when the battle leaves PLAY, but the state is set all the same.
    float time = DeltaTimeForPause();
    for (; time <= delay && battleManager->GameState == eBattleGameState::PLAY; time += DeltaTimeForPause())
        co_await NextFrame();
    SetEnableColor();
    SetState(state, 0, skillId);
}

void UnitCtrl::DieForGood()
{
    // Dropped first, so that nothing treats the unit as one that comes back. What follows is what
    // setStateDie left out for its sake, and there is no fade.
    OnDeadForRevival = nullptr;
    IsDead = true;
    OnDieForZeroHp(this);
    battleManager->CallbackDead(*this);
    Disappear();
}

void UnitCtrl::Disappear()
{
    // Emptied before it is called, so that it can't run a second time.
    std::exchange(OnDieFadeOutEnd, nullptr)(this);
    if (UnitUtility::JudgeIsSummon(UnitId) || IsCoopUnit)
        battleManager->RemoveFromSide(*this);
    TimeToDie = IsCoopUnit;
    sceneObject->SetActive(false);
}

// Summoned units go with whoever has summoned them.
void UnitCtrl::FadeAsSummon(float alpha)
{
    battleManager->RemoveFromSide(*this);
    // Above 0 the unit is only drawn fainter. At 0 a unit with a revival gets that instead of its
    // end.
    if (alpha > 0)
        return SetAlpha(alpha);
    if (OnDeadForRevival)
        return std::exchange(OnDeadForRevival, nullptr)(this);
    CureAllAbnormalState();
    Disappear();
}

bool UnitCtrl::HasFaded() const
{
    // Either it lies there for good, or Disappear has switched its object off.
    return IsPlaying(Motion::DIE_LOOP) || !sceneObject->IsActive();
}

void UnitCtrl::SetAlpha(float alpha) { GetCurrentSkeletonCtrl()->SetCurColor(WHITE.WithAlpha(alpha)); }

void UnitCtrl::setStateJoy()
{
    // CurrentState isn't touched here; updateDamageWhenIdle knows a cheering unit by this motion
    // and leaves it alone.
    PlayAnime(Motion::JOY_LONG);
    SetEnableColor();
    CureAllAbnormalState();
    AppendCoroutine(updateStateJoy(), ePauseType::SYSTEM);
}

Routine UnitCtrl::updateStateJoy()
{
    while (IsPlayingBattleMotion())
        co_await NextFrame();
    SetState(ActionState::IDLE);
}
