/*
 * Brings units onto the field and takes supporting ones off it again. A boss enters through
 * setStateGameStart, which starts one of two routines that take about the same time and both
 * finish in EndGameStart; the GameStartDone set there releases the boss's shadows. Enemies with an
 * entry of their own go through BeginAtPlace instead. The routines wait frame by frame, and
 * IsMoveSpeedForceZero holds a unit in place until its routine clears it.
 */
#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"

Routine UnitCtrl::updateStandBy()
{
    // A unit that leaves IDLE ends its stand-by early; it is still reported as done, but its new
    // motion isn't replaced by the idle one.
    while (IsPlayingBattleMotion() && CurrentState == ActionState::IDLE)
        co_await NextFrame();
    StandByDone = true;
    battleManager->CallbackStanbyDone(*this);
    if (CurrentState == ActionState::IDLE)
        PlayAnime(Motion::IDLE, true);
}

void UnitCtrl::setStateGameStart()
{
    isAwakeMotion = true;
    SetLeftDirection(true);
    GetCurrentSkeletonCtrl()->PlayAnime(Motion::GAME_START, motionPrefix, false);   // silently: it only begins in a moment
    CurrentState = ActionState::GAME_START;
    bool isKnown = battleManager->Processor().IsBossKnown();
    AppendCoroutine(isKnown ? updateGameStartMotionIdle() : updateGameStart(), ePauseType::SYSTEM);
}

// A boss lets everybody wait for a moment, and then shows itself.
Routine UnitCtrl::updateGameStart()
{
    // Holds the motion that setStateGameStart has begun, until more than BossAppearDelay has
    // passed.
    for (float time = DeltaTimeForPause(); time <= BossAppearDelay; time += DeltaTimeForPause()) {
        GetCurrentSkeletonCtrl()->Pause();
        co_await NextFrame();
    }
    GetCurrentSkeletonCtrl()->Resume();
    PlayAnime(Motion::GAME_START);
    battleManager->Screen().ShowMoment(*this, BattleScreen::Moment::ENTRY);
    unitActionController->StartShakes(gameStartShakes);
    while (!IsDead && IsPlayingBattleMotion() && !CancelByAwake)
        co_await NextFrame();
    EndGameStart();
}

// It stands there as the party before has left it, for as long as it would have shown itself.
Routine UnitCtrl::updateGameStartMotionIdle()
{
    const BattleSkeletonController& figure = *GetCurrentSkeletonCtrl();
    // A motion of 3 seconds and a delay of 1 make a wait of 4 seconds.
    float left = figure.DurationOf(figure.ConvertAnimeIdToAnimeName(Motion::GAME_START, motionPrefix)) + BossAppearDelay;
    PlayAnime(Motion::IDLE, true);
    for (left -= DeltaTimeForPause(); left > 0 && !IsDead && !CancelByAwake; left -= DeltaTimeForPause())
        co_await NextFrame();
    EndGameStart();
}

void UnitCtrl::EndGameStart()
{
    // Set for a dead unit too, as waitBossMotionEnd looks at nothing else and would keep the
    // shadows standing.
    GameStartDone = true;
    if (IsDepthBack) {
        IsDepthBack = false;
        SetSortOrderBack();
    }
    if (!IsDead && !CancelByAwake)
        SetState(Hp > 0 ? ActionState::IDLE : ActionState::DIE);   // a strong party fells it while it shows itself
}

// The steps in which it runs there belong to nobody: everybody else stands still.
void UnitCtrl::ComeAsSupport()
{
    constexpr float FARTHEST = BattleDefine::BATTLE_FIELD_SIZE;
    sceneObject->SetActive(true);
    BattleStartProcess(RespawnPos);
    ResetPosForUserUnit();
    resetActionPatternAndCastTime();
    SetEnableColor();
    SetLeftDirection(false);
    // The whole run happens within this one call. It ends when the unit has a target and is at
    // least its BodyWidth beyond -BATTLE_FIELD_SIZE, or at FARTHEST if no target turns up, so the
    // loop can't go on forever.
    while (X() < FARTHEST && (!HasSkillTarget() || X() < BodyWidth - BattleDefine::BATTLE_FIELD_SIZE))
        transform().SetLocalPosX(X() + BattleDefine::DELTA_TIME * BattleDefine::COOP_UNIT_SPEED);
}

bool UnitCtrl::canSupportUnitReturn() const
{
    return IsCoopUnit && motionPrefix != 1 && !IsAbnormalState(eAbnormalState::CONTINUOUS_ATTACK_NEARBY);
}

Routine UnitCtrl::LeaveAsSupport()
{
    battleManager->RemoveFromSide(*this);
    SetLeftDirection(true);
    PlayAnime(Motion::RUN, true);
    // When the battle gets a result, the unit stops running and disappears wherever it is.
    while (X() >= BattleDefine::INVISIBLE_X && battleManager->BattleResult == eBattleResult::INVALID_VALUE) {
        transform().SetLocalPosX(X() - BattleDefine::DELTA_TIME * BattleDefine::COOP_UNIT_SPEED);
        co_await NextFrame();
    }
    sceneObject->SetActive(false);
}

void UnitCtrl::BeginAtPlace(const EnemyEntry& entry)
{
    if (entry.darkness == 0) {
        StartStateIsWalk = false;
        return SetState(ActionState::GAME_START);
    }
    SetAlpha(0);
    IsMoveSpeedForceZero = true;
    AppendCoroutine(waitShadowAppear(entry), ePauseType::SYSTEM);
}

// The entry is taken by value, because the caller's own is gone by the time this goes on. One
// clock runs through the three loops, so both times count from the start: with appearTime 1 and
// actionTime 2, the unit is seen at 1.1 seconds and may walk at 2.
Routine UnitCtrl::waitShadowAppear(EnemyEntry entry)
{
    constexpr float BEHIND_DARKNESS = 0.1f;
    float time = 0;
    for (; time < entry.appearTime; time += DeltaTimeForPause())
        co_await NextFrame();
    battleManager->Screen().ShowDarkness(*this, entry.darkness);
    for (; time < entry.appearTime + BEHIND_DARKNESS; time += DeltaTimeForPause())
        co_await NextFrame();
    SetEnableColor();
    for (; time < entry.actionTime; time += DeltaTimeForPause())
        co_await NextFrame();
    IsMoveSpeedForceZero = false;   // its next step looks where to go
}

// A boss's shadows stay where they are until it has shown itself.
Routine UnitCtrl::waitBossMotionEnd()
{
    while (!battleManager->GetBossUnit()->GameStartDone)
        co_await NextFrame();
    // Must be cleared before SetLeftDirection, which would otherwise set moveRate to 0 again.
    IsMoveSpeedForceZero = false;
    SetLeftDirection(IsOther);
    SetState(ActionState::IDLE);
}
