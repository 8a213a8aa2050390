/*
 * Turns the time of each drawn frame into battle steps of fixed length. Update answers the other
 * devices, catches up with them unseen, and then runs updateFrame as often as the accumulated time
 * asks for; figures are refreshed once at the end. A step first lets due bursts begin, then goes
 * through clock, units, coroutines and figures in an order that all devices have to share. When
 * the clock runs out, EndByTime pauses the battle and finishBattle follows the time-up scene.
 */
#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/QuietScreen.h"
#include "battle/unit/UnitCtrl.h"
#include "engine/scene/World.h"

using BattleDefine::DELTA_TIME;

constexpr float TIME_UP_WAIT_TIME = 0.5f;

// As many steps as the frame's time holds; what is left over counts for the next one.
void BattleManager::Update()
{
    hasStepRun = false;
    if (!battleProcessor->Update())
        return;
    coop.AnswerNotices();
    CatchUp();
    float time = World::Current().DeltaTime();
    // Asks only for the screen's pause, so this clock runs on while steps are held for the others.
    if (!screen->IsPaused())
        cutinSkipTimeAccumulated += time;
    for (; cutinSkipTimeAccumulated >= DELTA_TIME; cutinSkipTimeAccumulated -= DELTA_TIME)
        coroutines.NoDialogUpdate();

    // Time spent held or paused isn't saved up, or many steps would follow at once.
    if (!IsPauseFrameCount && !coop.IsHeld())
        deltaTimeAccumulated += time;
    // Starting from 0, a frame of 1/30 runs two steps. One slightly under 1/60 still runs a step
    // and leaves a small debt below 0 for later frames.
    while (!IsPauseFrameCount && !coop.IsHeld() && deltaTimeAccumulated >= 0) {
        updateFrame();
        deltaTimeAccumulated -= DELTA_TIME;
        if (deltaTimeAccumulated < DELTA_TIME)
            break;
    }
    if (auto isPaused = std::exchange(pauseOnFrameEnd, {}))
        GamePause(*isPaused);
    if (!hasStepRun)
        EachFigure(&BattleSkeletonController::UpdateIndependentBattleSync);
    EachFigure(hasStepRun ? &BattleSkeletonController::RealLateUpdate
                          : &BattleSkeletonController::LateUpdateIndependentBattleSync);   // once, however many steps it were
}

void BattleManager::EachFigure(void (BattleSkeletonController::*update)())
{
    for (const Ref<BattleSkeletonController>& figure : unitSkeletonControllerList)
        if (figure)
            (*figure.*update)();
}

// What others have seen already isn't drawn.
void BattleManager::CatchUp()
{
    QuietScreen quiet(*screen);
    // The quiet screen lives only in this method, so the real one has to be put back before it
    // ends.
    BattleScreen* seen = std::exchange(screen, &quiet);
    coop.IsCoopSkipMode = true;
    while (FrameCount < coop.FrameOfOthers() && GameState == eBattleGameState::PLAY && !IsPauseFrameCount && !coop.IsHeld())
        updateFrame();
    coop.IsCoopSkipMode = false;
    screen = seen;
}

void BattleManager::updateFrame()
{
    if (coop.BeginDue())
        return;
    if (ActionStartTimeCounter > 0)
        ActionStartTimeCounter -= DELTA_TIME;
    bool isClockRunning = !isPauseTimeLimit && BlackOutUnitList->IsEmpty();
    if (isClockRunning) {
        TimeLimit -= DELTA_TIME;
        screen->SetRestTime(TimeLimit);
        // Leaves before FrameCount grows, so the step in which the time runs out isn't counted.
        if (TimeLimit <= 0)
            return EndByTime();
    }
    FrameCount++;
    battleProcessor->Step(isClockRunning);
    if (TimeLimit <= 0 && BattleResult != eBattleResult::WIN)
        return;   // the time is up: nobody acts any more

    if (GameState == eBattleGameState::PLAY || GameState == eBattleGameState::WAIT_WAVE_END) {
        // The count is taken first, so a unit appended meanwhile acts from the next step on; an
        // enemy appended to EnemyList still acts in this one.
        for (int i = 0, count = UnitList.Count(); i < count && i < UnitList.Count(); i++)
            UnitList[i]->_Update();
        for (int i = 0; i < EnemyList.Count(); i++)
            EnemyList[i]->_Update();
    }
    cameraShakes.UpdateShake();
    coroutines._Update();
    EachFigure(&BattleSkeletonController::RealUpdate);

    if (GameState == eBattleGameState::WAIT_WAVE_END) {
        actionWaitTime += DELTA_TIME;
        if (IsWaveOver())
            finishWave();
    }
    // The list is emptied first: what an action adds waits for the next step.
    for (const Action<>& action : std::exchange(atEndOfStep, {}))
        action();
    screen->Step();
    hasStepRun = true;
    unionBursts.TryExecUnionBurst();   // last, since a cut-in holds everything at this point
}

void BattleManager::EndByTime()
{
    TimeLimit = 0;
    isPauseTimeLimit = true;
    battleLog.AppendWaveEnd();
    screen->SetRestTime(0);
    GamePause(true);
    screen->HideControls();
    GameState = eBattleGameState::WAIT_WAVE_END;
    onDecided();
    // Not through AppendCoroutine, whose coroutines GamePause has just stopped.
    StartRoutine(TellTimeUp());
}

Routine BattleManager::TellTimeUp()
{
    co_await Seconds(TIME_UP_WAIT_TIME);
    battleProcessor->PlayTimeup(Bind(this, &BattleManager::finishBattle, eBattleResult::TIME_OVER));
}

void BattleManager::GamePause(bool isPaused, bool isBlackoutEnd)
{
    // During a black-out a resume reaches only the units in BlackOutUnitList; the others stay as
    // they are.
    for (const List<Ref<UnitCtrl>>* side : {&UnitList, &EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            if (isPaused || BlackOutUnitList->IsEmpty() || BlackOutUnitList->Contains(unit))
                unit->SetPause(isPaused);
    if (!isBlackoutEnd)
        IsPauseFrameCount = isPaused;
    coroutines.SystemPause = coroutines.VisualPause = isPaused;
    screen->SetPause(isPaused);
}

void BattleManager::AppendCoroutine(Routine routine, ePauseType pauseType, Ref<Component> unit)
{
    coroutines.AppendCoroutine(std::move(routine), pauseType, unit);
}

void BattleManager::AddUnitSkeletonControllerList(Ref<BattleSkeletonController> controller)
{
    unitSkeletonControllerList.Add(controller);
}

void BattleManager::RemoveUnitSkeletonControllerList(Ref<BattleSkeletonController> controller)
{
    // Also clears out figures that are gone.
    unitSkeletonControllerList.RemoveAll([&](const Ref<BattleSkeletonController>& it) { return !it || it == controller; });
}
