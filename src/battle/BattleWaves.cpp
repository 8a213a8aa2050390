/*
 * Leads a battle from the fall of a side to the start of the next wave or to the result.
 * CallbackDead, WinWave and endFightOfNobody set otherAllDead or playerAllDead and go through
 * endFight, which moves PLAY to WAIT_WAVE_END. IsWaveOver then tells whether the field has come to
 * rest, and finishWave reads the flags, clears them and chooses between another wave and the end.
 * For another wave, NextWaveProcess starts the walk, whose routine ends in incrementWave, and that
 * sets PLAY again.
 */
#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"

constexpr float ALL_ACTION_DONE_MAX_COUNT = 10;   // longer, no execution that got lost keeps a wave open
constexpr float WALK_TO_NEXT_WAVE = 1.35f;

const List<Ref<UnitCtrl>>& BattleManager::SideOf(const UnitCtrl& unit) const { return unit.IsOther ? EnemyList : UnitList; }
const List<Ref<UnitCtrl>>& BattleManager::OpponentsOf(const UnitCtrl& unit) const
{
    return unit.IsOther ? UnitList : EnemyList;
}

void BattleManager::RemoveFromSide(UnitCtrl& unit) { (unit.IsOther ? EnemyList : UnitList).Remove(&unit); }

Ref<UnitCtrl> BattleManager::FindEnemy(int unitId) const
{
    for (const Ref<UnitCtrl>& enemy : EnemyList)
        if (enemy->UnitId == unitId)
            return enemy;
    return nullptr;
}

bool BattleManager::IsSideDead(const List<Ref<UnitCtrl>>& side) const
{
    for (const Ref<UnitCtrl>& unit : side) {
        // Summons, units that the processor ignores and partners' units don't hold a side up. A
        // side with none but these counts as dead, and so does an empty one.
        bool counts = !unit->IsSummonOrPhantom() && !battleProcessor->JudgeIgnoreUnit(*unit) && !unit->IsCoopUnit;
        if (counts && !unit->IsDead)
            return false;
    }
    return true;
}

static void StopAll(const List<Ref<UnitCtrl>>& side)
{
    for (const Ref<UnitCtrl>& unit : side) {
        unit->IdleOnly = true;
        unit->CureAllAbnormalState();
    }
}

void BattleManager::CallbackDead(UnitCtrl& unit)
{
    if (!IsSideDead(SideOf(unit)))
        return;
    (unit.IsOther ? otherAllDead : playerAllDead) = true;
    battleProcessor->OnDeadLastUnit(unit);
    endFight(OpponentsOf(unit));
}

void BattleManager::WinWave()
{
    otherAllDead = true;
    // The enemies may still be alive here, and endFight stops only the winners.
    StopAll(EnemyList);
    endFight(UnitList);
}

void BattleManager::endFight(const List<Ref<UnitCtrl>>& winners)
{
    isPauseTimeLimit = true;
    StopAll(winners);
    // When the other side falls as well while the wave is ending, its flag is set and its
    // opponents are stopped, but the wait isn't begun again and onDecided isn't called twice.
    if (GameState != eBattleGameState::PLAY)
        return;
    GameState = eBattleGameState::WAIT_WAVE_END;
    actionWaitTime = 0;
    // The loop goes over a copy, so that it holds even if OnDivisionWon changes the side's list.
    for (const Ref<UnitCtrl>& unit : List(winners))
        if (unit->IsDivision() && !unit->IsOther)
            unit->SummonSource->OnDivisionWon();
    CallAtEndOfStep(onDecided);
}

// A side of which nobody came has lost. Only a story may need no enemies.
void BattleManager::endFightOfNobody()
{
    playerAllDead = UnitList.IsEmpty();
    // With both sides empty only playerAllDead is set, so finishWave takes it as lost.
    otherAllDead = !playerAllDead && EnemyList.IsEmpty() && BattleCategory != eBattleCategory::STORY;
    if (playerAllDead || otherAllDead)
        endFight(playerAllDead ? EnemyList : UnitList);
}

static bool IsAtRest(const UnitCtrl& unit)
{
    return unit.IsDead ? unit.HasFaded() : unit.CurrentState == ActionState::IDLE && !unit.IsDivisionSourceForDie;
}

// The fallen have faded, nothing is on its way to anybody any more, and everybody else stands still.
bool BattleManager::IsWaveOver() const
{
    if (!otherAllDead && !playerAllDead)
        return false;   // the time is up
    // Executions under way hold the wave open only until actionWaitTime, which endFight set to 0,
    // has passed 10.
    if (!ExecutedActionList.IsEmpty() && actionWaitTime <= ALL_ACTION_DONE_MAX_COUNT)
        return false;
    for (const List<Ref<UnitCtrl>>* side : {&UnitList, &EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            if (!unit->IsCoopUnit && !IsAtRest(*unit))   // nobody waits for a partner's
                return false;
    return true;
}

void BattleManager::finishWave()
{
    for (const Ref<UnitCtrl>& unit : UnitList)
        unit->CureAllAbnormalState();
    // Must be read before the next line clears the flags.
    bool isWon = otherAllDead;   // also when both sides lie there
    playerAllDead = otherAllDead = false;
    GameState = eBattleGameState::IDLE;
    ExecutedActionList.Clear();
    battleLog.AppendWaveEnd();
    // CurrentWave counts from 0: of three waves the last is 2, and 2 + 1 < 3 fails, so the battle
    // ends.
    if (isWon && CurrentWave + 1 < allWaveEnemyUnitCtrlList.Count())
        return battleProcessor->FinishWave();
    screen->HideControls();
    if (isWon)
        PlayStory(battleProcessor->GetWaveEndStoryId(), Bind(this, &BattleManager::finishBattle, eBattleResult::WIN));
    else
        finishBattle(eBattleResult::LOSE);
}

void BattleManager::NextWaveProcess()
{
    GameState = eBattleGameState::NEXT_WAVE_PROCESS;
    for (const Ref<UnitCtrl>& unit : UnitList) {
        battleProcessor->BattleRecovery(*unit);
        unit->MoveToNext();
    }
    // It is appended for no unit, so it doesn't hang on the life of any one of them.
    AppendCoroutine(updateNextBattleWalk(), ePauseType::SYSTEM, nullptr);
}

Routine BattleManager::updateNextBattleWalk()
{
    for (float time = 0; time <= WALK_TO_NEXT_WAVE; time += BattleDefine::DELTA_TIME)
        co_await NextFrame();
    // CurrentWave still names the old wave until incrementWave runs, hence the + 1.
    screen->PlayWaveCurtain(IsBossWave(CurrentWave + 1));
    for (float time = 0; time <= BattleDefine::CURTAIN_TIME; time += BattleDefine::DELTA_TIME)
        co_await NextFrame();
    // Put off to the end of the step, so that the enemies aren't exchanged while routines are
    // still being stepped.
    CallAtEndOfStep(Bind(this, &BattleManager::incrementWave));
}

void BattleManager::incrementWave()
{
    // Raised before all else, since the boss check, the screen and the frame count below go by the
    // new number.
    CurrentWave++;
    nextWaveStartStoryId = battleProcessor->GetNextWaveStartStoryId();
    // Without a story, it counts as already played.
    startAdvPlayed = nextWaveStartStoryId == 0;
    IsBossBattle = IsBossWave(CurrentWave);
    for (const Ref<UnitCtrl>& unit : UnitList)
        unit->WaveStartProcess(false);
    setupCurrentEnemy();
    for (const Ref<UnitCtrl>& enemy : EnemyList) {
        enemy->WaveStartProcess(false);
        Enlist(*enemy);
        if (enemy->StartStateIsWalk)
            enemy->Enter();
    }
    screen->SetWave(CurrentWave + 1);
    isPauseTimeLimit = false;
    TimeLimit = Stage->BattleTimeLimit;
    GameState = eBattleGameState::PLAY;
    // Each wave starts at its own multiple, whatever the length of the one before: wave 2 at twice
    // CHANGE_WAVE_FRAME_NUM.
    FrameCount = CurrentWave * BattleDefine::CHANGE_WAVE_FRAME_NUM;
    // Has to follow PLAY, because in any other state endFight returns before it begins the wait.
    endFightOfNobody();
}
