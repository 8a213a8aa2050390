/*
 * Drives what a unit does from step to step. SetState logs the change and calls the setState
 * method for the new state, which sets CurrentState and usually starts a coroutine; that coroutine
 * watches the unit and calls SetState again when the state is over. From idle a unit walks until
 * somebody is in reach, then waits for its cast timer and takes the next action of its pattern.
 * States also change from outside, so the coroutines check the state, or an id of their own,
 * before they go on.
 */
#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

using State = ActionState;

void UnitCtrl::SetState(State state, int nextSkillId, int skillId)
{
    // Walking and idling leave the flag standing; any other state starts without it.
    if (state != State::WALK && state != State::IDLE)
        CancelByConvert = false;
    // The burst has one fixed skill, whatever the caller passed.
    if (state == State::SKILL_1)
        skillId = UnionBurstSkillId;
    const BattleLog& log = battleManager->battleLog;
    // Taken before the switch, where CurrentState changes.
    int before = static_cast<int>(CurrentState);
    if (state == State::SKILL_1)
        log.AppendBattleLog({eBattleLogType::BUTTON_TAP, 0, skillId, before}, this, this);
    log.AppendBattleLog({eBattleLogType::SET_STATE, static_cast<int>(state), skillId, before}, this, this);

    if (!m_bPause) {
        setMotionResume();
        if (state == State::IDLE && IsAbnormalState(eAbnormalState::HASTE))
            GetCurrentSkeletonCtrl()->SetTimeScale(HASTE_ANIM_SPEED);
    }
    setRecastTime(nextSkillId);
    SetDirectionAuto();
    battleManager->Screen().ShowState(*this, state, skillId);
    // A handler may call SetState again, as setStateAttack does when its action can't start. So
    // the state may already be another one when this returns.
    switch (state) {
    case State::IDLE: return setStateIdle();
    case State::ATK: return setStateAttack();
    case State::SKILL_1: return setStateSkill1();
    case State::SKILL: return setStateSkill(skillId);
    case State::WALK: return setStateWalk();
    case State::DAMAGE: return setStateDamage();
    case State::DIE: return setStateDie();
    case State::GAME_START: return setStateGameStart();
    }
}

bool UnitCtrl::IsCancelActionState(bool isSkill1) const
{
    if (CurrentState == State::DAMAGE || CurrentState == State::DIE)
        return true;
    // A burst goes on in its own state but stops everything else; the two flags count only outside
    // it.
    return CurrentState == State::SKILL_1 ? !isSkill1 : CancelByAwake || CancelByConvert;
}

bool UnitCtrl::IsUsing(int skillId) const
{
    // The id alone isn't enough: it is still set when the unit has gone back to idle.
    return CurrentSkillId == skillId &&
           (CurrentState == State::SKILL || CurrentState == State::SKILL_1 || CurrentState == State::ATK);
}

void UnitCtrl::SetPause(bool value)
{
    m_bPause = value;
    Ref<BattleSkeletonController> figure = GetCurrentSkeletonCtrl();
    // Targets of a blackout keep moving while the others stand still.
    if (value && !battleManager->BlackoutUnitTargetList.Contains(this))
        figure->Pause();
    else if (!value && !IsUnableActionState())
        figure->Resume();
}

float UnitCtrl::DeltaTimeForPause() const
{
    // Timers and steps that use this stop in a pause without asking for it themselves.
    return m_bPause && !isPlayingNoCutinMotion ? 0 : BattleDefine::DELTA_TIME;
}

void UnitCtrl::AppendCoroutine(Routine routine, ePauseType pauseType, Ref<UnitCtrl> unit) const
{
    battleManager->AppendCoroutine(std::move(routine), pauseType, unit);
}

void UnitCtrl::_Update()
{
    if (!TimeToDie)
        return;
    // The coroutines work on this unit, so they have to go before its object does.
    battleManager->RemoveCoroutine(this);
    sceneObject->Destroy();
}

// Always beside what the unit does, and after it: whoever comes into reach is seen in the next step.
Routine UnitCtrl::updateAttackTarget()
{
    for (;;) {
        // The first skill of a pattern is used from as far away as it reaches.
        bool isSkillFirst = patternPlace.IsAtStart() && patternPlace.Current() != ATTACK_ID;
        float width = isSkillFirst ? SkillAreaWidthList[patternPlace.Current()] : SearchAreaSize;
        FindUnitsInReach(TargetEnemyList, battleManager->OpponentsOf(*this), width);
        FindUnitsInReach(targetPlayerList, battleManager->SideOf(*this), width);
        co_await NextFrame();
    }
}

void UnitCtrl::FindUnitsInReach(List<Ref<UnitCtrl>>& inReach, const List<Ref<UnitCtrl>>& units, float width) const
{
    for (const Ref<UnitCtrl>& unit : units) {
        if (!unit)
            continue;
        if (judgeFrontAreaTarget(*unit, width))
            inReach.AddIfNoContains(unit);
        else
            inReach.Remove(unit);
    }
    // The loop above never meets units that have left the given list, so they are taken out here.
    // It goes backwards, since removing one moves the later ones down.
    for (int i = inReach.Count() - 1; i >= 0; i--)
        if (!units.Contains(inReach[i]))
            inReach.RemoveAt(i);
}

void UnitCtrl::setStateIdle()
{
    if (motionPrefix == 1 && !unitActionController->Skill1ModeChanging)
        return;
    isAwakeMotion = false;
    SupportSkillEnd |= SupportSkillUsed && canSupportUnitReturn();
    // Idling again would start a second motion and coroutine, and the dead don't get up this way.
    if (CurrentState == State::IDLE || CurrentState == State::DIE)
        return;
    CurrentState = State::IDLE;
    if (StandByDone) {
        if (!IsPlaying(Motion::IDLE))
            PlayAnime(Motion::IDLE, true);
        battleManager->CallbackStartDashDone(*this);
    } else {
        PlayAnime(Motion::STAND_BY);
        AppendCoroutine(updateStandBy(), ePauseType::VISUAL, this);
    }
    // The new id ends an older updateIdle that may still be waiting, so only one counts the cast
    // timer down.
    AppendCoroutine(updateIdle(++idleCoroutineId), ePauseType::SYSTEM, this);
    if (CurrentSkillId == UnionBurstSkillId) {
        battleManager->Screen().ShowMoment(*this, BattleScreen::Moment::AFTER_BURST);
        ExecUbAbnormal();
    }
}

static int CountStanding(const List<Ref<UnitCtrl>>& units)
{
    int count = 0;
    for (const Ref<UnitCtrl>& unit : units)
        count += unit && unit->IsStanding();
    return count;
}

// Nobody is in reach: the opponents, or for somebody confused his own side.
bool UnitCtrl::MustWalk() const
{
    if (!IsConfusionOrConvert())
        return TargetEnemyList.IsEmpty();
    for (const Ref<UnitCtrl>& unit : targetPlayerList)
        if (unit->IsStanding() && unit.Get() != this)
            return false;
    // Somebody confused who is the last one standing has nobody to walk to, and stays.
    return CountStanding(battleManager->SideOf(*this)) != 1;
}

Routine UnitCtrl::updateIdle(int id)
{
    // The wait is in the loop's head, so every continue below still lets a step pass. Alpha
    // outlives the steps and falls from 1 to 0 for a summon that fades.
    for (float alpha = 1; id == idleCoroutineId; co_await NextFrame()) {
        if (ModeChangeEnd || IsWaitingForRevival())
            continue;
        if (JoyFlag) {
            setStateJoy();
            JoyFlag = false;
            co_return;
        }
        if (IdleOnly && !IsCoopUnit) {
            if (IsSummonOrPhantom()) {
                alpha -= BattleDefine::DELTA_TIME;
                FadeAsSummon(alpha);
                if (alpha <= 0)
                    co_return;
            }
            continue;
        }
        if (!patternPlace.HasLoop())
            continue;
        if (SupportSkillEnd && canSupportUnitReturn()) {
            AppendCoroutine(LeaveAsSupport(), ePauseType::SYSTEM, this);
            co_return;
        }
        OnUpdateWhenIdle(battleManager->TimeLimit);
        // The callback may have started something else; going on would start a second action over
        // it.
        if (CurrentState != State::IDLE)
            co_return;
        if (battleManager->BlackOutUnitList->Contains(this))
            continue;
        if (MustWalk()) {
            // Confusion doesn't set the flag, but doesn't take it away either.
            isRunForCatchUp |= !IsConfusionOrConvert();
            SetState(State::WALK);
            co_return;
        }
        // The player's side waits until the start counter has run out, while the other side counts
        // from the beginning. Steps that left the loop body earlier, as in a blackout, don't
        // count.
        if (battleManager->ActionStartTimeCounter <= 0 || IsOther)
            m_fCastTimer -= DeltaTimeForPause();
        if (m_fCastTimer <= 0) {
            NextAction();
            co_return;
        }
        if (Hp <= 0) {
            SetState(State::DIE);
            co_return;
        }
    }
}

void UnitCtrl::NextAction()
{
    // Read before the pattern moves on: the current entry is used now, and the next one only goes
    // to setRecastTime.
    int skill = patternPlace.Current();
    int next = patternPlace.Advance();
    // A flag left from before would cancel the new action at its first check.
    CancelByAwake = false;
    SetState(skill == ATTACK_ID ? State::ATK : State::SKILL, next, skill);
}

void UnitCtrl::setStateAttack()
{
    CurrentState = State::ATK;
    CurrentSkillId = ATTACK_ID;
    if (!unitActionController->StartAction(ATTACK_ID))
        return SetState(State::IDLE);
    // Reached only if the action has started, so a failed attack brings no energy.
    ChargeEnergy(eSetEnergyType::BY_ATK, skillStackVal, this);
    AppendCoroutine(updateAttack(), ePauseType::SYSTEM, this);
}

Routine UnitCtrl::updateAttack()
{
    while (!IsCancelActionState(false)) {
        if (!IsPlayingBattleMotion()) {
            SetState(State::IDLE);
            EndCancel();
            co_return;
        }
        co_await NextFrame();
    }
    // A cancelled attack doesn't go to idle from here, unlike one whose motion has run out.
    unitActionController->CancelAction(ATTACK_ID);
    EndCancel();
}

void UnitCtrl::setStateSkill(int skillId)
{
    if (skillId == 0)
        return;
    CurrentState = State::SKILL;
    CurrentSkillId = skillId;
    // The silenced unit attacks instead, and setStateAttack replaces the skill id just set.
    if (IsAbnormalState(eAbnormalState::SILENCE) && AttackWhenSilence)
        return SetState(State::ATK);
    if (!unitActionController->StartAction(skillId) && !IsBoss)   // a boss is seen trying
        return SetState(State::IDLE);
    ChargeEnergy(eSetEnergyType::BY_ATK, skillStackVal, this);
    AppendCoroutine(updateSkill(skillId), ePauseType::SYSTEM, this);
}

// Whoever plays the next motion of a skill ends it. Where nobody does, since its action found no target or was dropped, it is
// over after a moment.
bool UnitCtrl::IsHandedOn(int skillId, int& stepsStill) const
{
    constexpr int MOMENT = 3;
    if (!unitActionController->HasNextAnime(skillId))
        return false;
    bool isHidden = !sceneObject->IsActive();   // it has divided
    auto motion = GetCurrentSkeletonCtrl()->GetState().GetCurrent(0);   // a run may cut its start off, and lasts as it likes
    // A looping motion counts as moving, since it never ends by itself.
    bool isAtIt = IsPlayingBattleMotion() || (motion && motion->loop) || unitActionController->IsOnItsWay(skillId);
    // Counts steps without movement in a row: the first two give 1 and 2 and wait on, the third
    // gives 3 and ends it. Any movement starts again from 0.
    stepsStill = isHidden || isAtIt ? 0 : stepsStill + 1;
    return stepsStill < MOMENT;
}

Routine UnitCtrl::updateSkill(int skillId)
{
    for (int stepsStill = 0;; co_await NextFrame()) {
        bool isOver = CancelByConvert || CurrentState == State::SKILL_1 || CurrentState == State::DAMAGE ||
                      CurrentState == State::DIE;
        // Awaking spares the skill that is the current trigger, which is why IsCancelActionState
        // isn't used here.
        if (isOver || (CancelByAwake && skillId != CurrentTriggerSkillId)) {
            unitActionController->CancelAction(skillId);
            EndCancel();
            co_return;
        }
        // Checked after the cancelling above, which would otherwise be missed, since a unit that
        // is hit is no longer using the skill.
        if (!IsUsing(skillId))
            co_return;   // ended by whoever has played its last motion
        // A skill of motion type NONE doesn't wait for the motion that is running.
        if (IsPlayingBattleMotion() && unitActionController->GetSkillMotionType(skillId) != SkillMotionType::NONE)
            continue;
        if (IsHandedOn(skillId, stepsStill))
            continue;
        SetState(State::IDLE);
        EndCancel();
        co_return;
    }
}

void UnitCtrl::setStateSkill1()
{
    CurrentState = State::SKILL_1;
    CurrentSkillId = UnionBurstSkillId;
    // No energy is charged here, unlike for attacks and other skills.
    if (!unitActionController->StartAction(UnionBurstSkillId))
        return SetState(State::IDLE);
    AppendCoroutine(updateSkill1(), ePauseType::SYSTEM, this);
}

Routine UnitCtrl::updateSkill1()
{
    auto isOver = [](const UnitCtrl& unit) {
        return unit.CurrentState == State::DAMAGE || unit.CurrentState == State::DIE;
    };
    while (!CancelByConvert && CurrentState == State::SKILL_1 && IsPlayingBattleMotion())
        co_await NextFrame();
    if (!CancelByConvert && !isOver(*this)) {
        if (CurrentState != State::SKILL_1)
            co_return;   // ended by whoever has played its last motion
        // The change of form takes over from here, so the usual end of the skill is left out.
        if (unitActionController->IsModeChange(UnionBurstSkillId) && unitActionController->Skill1ModeChanging) {
            ChangeForm();
            co_return;
        }
        int stepsStill = 0;
        while (CurrentState == State::SKILL_1 && IsHandedOn(UnionBurstSkillId, stepsStill))
            co_await NextFrame();
        if (CurrentState == State::SKILL_1)
            SkillEndProcess();
        // The unit may have been hit or killed while it waited, and then its action still has to
        // be cancelled below.
        if (!isOver(*this))
            co_return;
    }
    unitActionController->CancelAction(UnionBurstSkillId);
    // SetState keeps this flag for idle and walk, so it is cleared here.
    CancelByConvert = false;
}

void UnitCtrl::setStateWalk()
{
    if (CurrentState != State::IDLE)
        return;
    CurrentState = State::WALK;
    AppendCoroutine(updateWalk(++walkCoroutineId), ePauseType::SYSTEM, this);
    // The special run is only for the first entrance; catching up or having stood by before gives
    // the ordinary one.
    bool hasStarted = isRunForCatchUp || StandByDone;
    PlayAnime(moveRate == 0 ? Motion::IDLE : hasStarted ? Motion::RUN : Motion::RUN_GAME_START, true);
}

bool UnitCtrl::HasArrived() const
{
    if (IdleOnly)
        return true;
    // The unit itself may be in this list, so it takes more than one to have somebody in reach.
    if (IsConfusionOrConvert())
        return targetPlayerList.Count() > 1 || CountStanding(battleManager->SideOf(*this)) == 1;
    return !TargetEnemyList.IsEmpty();
}

// There is nobody to walk to: they wait to be revived, or nobody sees them.
static bool IsNobodyThere(const List<Ref<UnitCtrl>>& opponents)
{
    // One flag isn't enough: with one opponent at 0 HP and another in stealth, not all have
    // fallen, yet nobody can be seen. An empty list counts as nobody, too.
    bool areAllFallen = true, areAllHidden = true;
    for (const Ref<UnitCtrl>& unit : opponents) {
        areAllFallen &= unit->Hp <= 0;
        areAllHidden &= unit->IsStealth || unit->Hp == 0;
    }
    return areAllFallen || areAllHidden;
}

Routine UnitCtrl::updateWalk(int id)
{
    while (CurrentState == State::WALK) {
        if (id != walkCoroutineId)
            co_return;   // it stopped and set out again: two of these would make it twice as fast
        if (HasArrived()) {
            isRunForCatchUp = false;
            SetState(State::IDLE);
            co_return;
        }
        // On the way to the next wave the unit walks on, even if all opponents have fallen.
        bool isOnTheWay = battleManager->GameState == eBattleGameState::NEXT_WAVE_PROCESS;
        if (!isOnTheWay && IsNobodyThere(battleManager->OpponentsOf(*this))) {
            if (IsPlaying(Motion::RUN))
                PlayAnime(Motion::IDLE, true);
        } else {
            if (IsPlaying(Motion::IDLE) && moveRate != 0)
                PlayAnime(Motion::RUN, true);
            // Catching up goes at the plain rate, other walks at RUN_MOVE_RATE times it. In a
            // pause the step is 0.
            float step = moveRate * DeltaTimeForPause() * (isRunForCatchUp ? 1 : BattleDefine::RUN_MOVE_RATE);
            transform().SetLocalPosX(X() + step);
        }
        SetDirectionAuto();
        co_await NextFrame();
    }
    // Reached when another state has broken the walk off. A walk replaced by a newer one returns
    // above instead and leaves the flag to it.
    isRunForCatchUp = false;
}

Ref<BattleSkeletonController> UnitCtrl::GetCurrentSkeletonCtrl() const
{
    // A prefix of -1 stands for the usual form; otherwise the figure of the changed form plays.
    return motionPrefix == -1 ? UnitSkeletonCtrl : UnitSkeletonCtrlModeChange;
}

void UnitCtrl::Play(Motion motion, const std::string& name, bool isLoop, float startTime, bool ignoreBlackout)
{
    currentMotion = motion;
    GetCurrentSkeletonCtrl()->PlayAnime(name, isLoop, startTime, ignoreBlackout);
    battleManager->Screen().ShowMotion(*this, motion, name, startTime);
}

void UnitCtrl::PlayAnime(Motion motion, bool isLoop, bool ignoreBlackout)
{
    Play(motion, GetCurrentSkeletonCtrl()->ConvertAnimeIdToAnimeName(motion, motionPrefix), isLoop, 0, ignoreBlackout);
}

void UnitCtrl::PlaySkillAnime(Motion motion, int number, int part, float startTime, bool isLoop)
{
    Ref<BattleSkeletonController> figure = GetCurrentSkeletonCtrl();
    // A motion in parts gets no form prefix; only one without parts, marked by -1, does.
    Play(motion, figure->ConvertAnimeIdToAnimeName(motion, number, part, part == -1 ? motionPrefix : -1), isLoop, startTime);
    if (startTime <= 0)
        return;
    auto entry = figure->GetState().GetCurrent(0);
    // Both times move together, so no stretch from 0 to startTime is left between them, and the
    // pose is applied in this same call.
    entry->time = entry->lastTime = startTime;
    figure->ApplyNow();
}
