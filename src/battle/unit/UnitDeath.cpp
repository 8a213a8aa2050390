#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitUtility.h"

constexpr float LONGEST_DAMAGE_WAIT = 10;   // how long what is on its way to it keeps a fallen unit on the field

using Moment = BattleScreen::Moment;

// A hit doesn't interrupt a unit that stands idle, but it is seen to flinch, and then goes on as before.
void UnitCtrl::PlayDamageWhenIdle(bool damageMotionWhenUnionBurst)
{
    bool isTarget = battleManager->BlackoutUnitTargetList.Contains(this);
    bool isIdle = CurrentState == ActionState::IDLE && !ModeChangeEnd;
    if ((!isTarget && !isIdle) || battleManager->BlackOutUnitList->Contains(this) || IsAbnormalState(eAbnormalState::STONE))
        return;
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    if (!flinch.isActive) {
        auto current = figure.GetState().GetCurrent(0);
        flinch = {true, figure.IsStopState, figure.loop, current ? current->AnimationTime() : 0, figure.AnimationName()};
    }
    std::string damageMotion = figure.ConvertAnimeIdToAnimeName(Motion::DAMEGE, motionPrefix);
    figure.SetTimeScale(1);
    figure.loop = isTarget && !damageMotionWhenUnionBurst;
    if (figure.loop)
        figure.GetState().SetAnimation(0, figure.ConvertAnimeIdToAnimeName(Motion::IDLE, motionPrefix), true);
    else if (!isTarget || figure.AnimationName() != damageMotion)
        figure.GetState().SetAnimation(0, damageMotion, false);
    AppendCoroutine(updateDamageWhenIdle(damageMotionWhenUnionBurst), ePauseType::IGNORE_BLACK_OUT);
}

Routine UnitCtrl::updateDamageWhenIdle(bool damageMotionWhenUnionBurst)
{
    bool wasTarget = battleManager->BlackoutUnitTargetList.Contains(this);
    for (;; co_await NextFrame()) {
        BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
        bool isTarget = battleManager->BlackoutUnitTargetList.Contains(this);
        if (wasTarget && !isTarget && Hp != 0) {
            ResumeMotion();
            break;
        }
        if (CurrentState != ActionState::IDLE && !isTarget)
            break;
        if (IsPlaying(Motion::JOY_LONG))
            co_return;
        bool hasEnded = !figure.IsPlayAnime();
        bool isFlinching = figure.AnimationName() == figure.ConvertAnimeIdToAnimeName(Motion::DAMEGE, motionPrefix);
        if (hasEnded && (CurrentState == ActionState::IDLE || (damageMotionWhenUnionBurst && Hp != 0 && isFlinching))) {
            figure.loop = true;
            figure.GetState().SetAnimation(0, figure.ConvertAnimeIdToAnimeName(Motion::IDLE, motionPrefix), true);
            if (CurrentState == ActionState::IDLE)
                break;
            co_return;
        }
    }
    flinch.isActive = false;
}

void UnitCtrl::ResumeMotion()
{
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    figure.loop = flinch.loop;
    figure.IsStopState = flinch.isStopState;
    auto entry = figure.GetState().SetAnimation(0, flinch.name, flinch.loop);
    entry->time = entry->lastTime = flinch.time;
    figure.SetTimeScale(1);
}

void UnitCtrl::setStateDamage(bool quiet)
{
    ModeChangeEnd = false;
    if (CurrentState == ActionState::DAMAGE || CurrentState == ActionState::DIE)
        return;
    if (!quiet)
        battleManager->Screen().ShowMoment(*this, Moment::DAMAGE);
    PlayAnime(Motion::DAMEGE, false, true);
    CurrentState = ActionState::DAMAGE;
    AppendCoroutine(updateDamage(++damageCoroutineId), ePauseType::IGNORE_BLACK_OUT);
}

Routine UnitCtrl::updateDamage(int id)
{
    BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    auto holdPose = [](BattleSkeletonController& figure) {
        if (auto current = figure.GetState().GetCurrent(0))
            current->time = current->lastTime = figure.StopStateTime;
        figure.Pause();
    };
    for (float time = 0; id == damageCoroutineId; co_await NextFrame()) {
        if (Hp > 0) {
            if (IsUnableActionState() && figure.IsStopState) {
                holdPose(figure);
                while (IsUnableActionState() && Hp != 0) {
                    co_await NextFrame();
                    if (id != damageCoroutineId)
                        co_return;
                }
            }
            figure.Resume();
            if (Hp == 0) {
                DieNow();
                co_return;
            }
            if (!IsPlayingBattleMotion()) {
                SetState(ActionState::IDLE);
                co_return;
            }
        } else if (ActionsTargetOnMe.IsEmpty() && KnockBackEnableCount < 1) {
            figure.Resume();
            DieNow();
            co_return;
        } else {
            time += BattleDefine::DELTA_TIME;
            if (time > LONGEST_DAMAGE_WAIT)
                ActionsTargetOnMe.Clear();
            if (auto current = figure.GetState().GetCurrent(0); current && current->time >= figure.StopStateTime)
                holdPose(figure);
        }
    }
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
    if (!OnDeadForRevival && !IsDead && UnDeadTimeHitCount <= 1) {
        IsDead = true;
        battleManager->CallbackDead(*this);
    }
    if (CurrentState == ActionState::DAMAGE)
        return;   // updateDamage goes on from here
    if (!ActionsTargetOnMe.IsEmpty() && UnDeadTimeHitCount == 0)
        return SetState(ActionState::DAMAGE, 0, 0, true);

    CureAllAbnormalState();
    if (KillBonusTarget)
        KillBonusTarget->ChargeEnergy(eSetEnergyType::KILL_BONUS, battleManager->energyStackValueDefeat, nullptr);
    PlayAnime(Motion::DIE);
    battleManager->Screen().ShowMoment(*this, Moment::DEATH);
    if (!OnDeadForRevival)
        OnDieForZeroHp(this);

    accumulateDamage = 0;
    TargetEnemyList.Clear();
    targetPlayerList.Clear();
    CurrentState = ActionState::DIE;
    for (const auto& [id, summoned] : Dictionary(SummonUnitDictionary)) {
        summoned->IdleOnly = true;
        summoned->CureAllAbnormalState();
        battleManager->CallbackDead(*summoned);
    }
    if (GetCurrentSkeletonCtrl()->IsAnimation(Motion::DIE_LOOP)) {
        RespawnPos = eUnitRespawnPos::MAIN_POS_1;
        SetSortOrderBack();
    }
    AppendCoroutine(updateDie(++dieCoroutineId), ePauseType::SYSTEM);
}

Routine UnitCtrl::updateDie(int id)
{
    while (id == dieCoroutineId && IsPlayingBattleMotion())
        co_await NextFrame();
    if (id != dieCoroutineId)
        co_return;
    battleManager->Screen().ShowMoment(*this, Moment::FADE);
    if (GetCurrentSkeletonCtrl()->IsAnimation(Motion::DIE_LOOP)) {
        PlayAnime(Motion::DIE_LOOP, true);
        co_return;
    }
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

void UnitCtrl::Disappear()
{
    std::exchange(OnDieFadeOutEnd, nullptr)(this);
    if (UnitUtility::JudgeIsSummon(UnitId) || IsSummonOrPhantom() || IsCoopUnit)
        battleManager->RemoveFromSide(*this);
    TimeToDie = IsCoopUnit;
    sceneObject->SetActive(false);
}

// Summoned units go with whoever has summoned them.
Routine UnitCtrl::FadeAsSummon()
{
    battleManager->RemoveFromSide(*this);
    for (float alpha = 1 - BattleDefine::DELTA_TIME; alpha > 0; alpha -= BattleDefine::DELTA_TIME) {
        SetAlpha(alpha);
        co_await NextFrame();
    }
    if (OnDeadForRevival) {
        std::exchange(OnDeadForRevival, nullptr)(this);
        co_return;
    }
    CureAllAbnormalState();
    Disappear();
}

bool UnitCtrl::HasFaded() const
{
    return IsPlaying(Motion::DIE_LOOP) || !sceneObject->IsActive();
}

void UnitCtrl::SetAlpha(float alpha) { GetCurrentSkeletonCtrl()->SetCurColor(WHITE.WithAlpha(alpha)); }

void UnitCtrl::setStateJoy()
{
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
