/*
 * Stages the opening of a tutorial battle before anyone may fight. The setup methods hold both
 * sides idle, PrepareBattle places them and starts PlayOpening, and that waits until the runners
 * have arrived. The coroutines share the runners count, which each RunIn lowers when it is done. A
 * story follows, and its end calls BeginFight, which releases everybody.
 */
#include "outgame/tutorial/TutorialBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/TutorialDefine.h"

using namespace TutorialDefine;
using BattleDefine::DELTA_TIME;

static constexpr int STORY_BEFORE_FIGHT = 21;
static constexpr float HIKARITAKE_POS = 100;   // the enemy's

// Places along x by prefab id. The second runner starts 200 behind the first, which at a speed of
// 400 is half a second of running.
static const Dictionary<int, float>& UNIT_DEFAULT_POS()
{
    static const Dictionary<int, float> PLACES{
        {TUTORIAL_PARTY_MEMBER_3, -700}, {TUTORIAL_PARTY_MEMBER_1, -1200}, {TUTORIAL_PARTY_MEMBER_2, -1400}};
    return PLACES;
}

static bool IsRunner(const UnitCtrl& unit)
{
    return unit.PrefabId == TUTORIAL_PARTY_MEMBER_1 || unit.PrefabId == TUTORIAL_PARTY_MEMBER_2;
}

void TutorialBattleProcessor::SetupEnemyStartProcess(UnitCtrl& enemy, int index)
{
    BaseBattleProcessor::SetupEnemyStartProcess(enemy, index);
    // Enemies of later waves aren't held back, since BeginFight has been reached by then.
    if (battleManager.CurrentWave == 0)
        enemy.IdleOnly = true;
}

// Only holds the party idle here; it sets neither HP nor energy.
void TutorialBattleProcessor::SetupHpAndEnergy()
{
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        unit->IdleOnly = true;
}

void TutorialBattleProcessor::PrepareBattle()
{
    // Units without an entry keep their place, and so does a boss below.
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        if (const float* x = UNIT_DEFAULT_POS().TryGet(unit->PrefabId))
            unit->transform().SetLocalPosX(*x);
    for (const Ref<UnitCtrl>& enemy : battleManager.EnemyList)
        if (!enemy->IsBoss)
            enemy->transform().SetLocalPosX(HIKARITAKE_POS);
    battleManager.AppendCoroutine(PlayOpening(), ePauseType::SYSTEM, nullptr);
}

Routine TutorialBattleProcessor::PlayOpening()
{
    constexpr float REST = 0.5f;
    for (const List<Ref<UnitCtrl>>* side : {&battleManager.UnitList, &battleManager.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side) {
            if (!IsRunner(*unit)) {
                unit->SetState(ActionState::WALK);
                continue;
            }
            // Counted before the coroutine is added, so that the wait below can't end before the
            // runners have set out.
            runners++;
            battleManager.AppendCoroutine(RunIn(unit), ePauseType::VISUAL, nullptr);
        }
    while (runners > 0)
        co_await NextFrame();
    // The frame at zero counts too: with a DELTA_TIME of 0.25 the rest passes 0.5, 0.25 and 0,
    // three frames.
    for (float rest = REST; rest >= 0; rest -= DELTA_TIME)
        co_await NextFrame();
    battleManager.SetPauseTimeLimit(true);   // meanwhile they stand there and breathe
    battleManager.Screen().PlayStory(STORY_BEFORE_FIGHT, Bind(&battleManager, [this] { BeginFight(); }));
}

Routine TutorialBattleProcessor::RunIn(Ref<UnitCtrl> unit)
{
    constexpr float SPEED = 400;
    unit->PlayAnime(UnitCtrl::Motion::RUN_GAME_START, true);
    // Runs until an enemy is among the unit's targets, so where it stops depends on its reach and
    // not on a fixed place.
    while (unit->TargetEnemyList.IsEmpty()) {
        unit->transform().SetLocalPosX(unit->X() + SPEED * DELTA_TIME);
        co_await NextFrame();
    }
    unit->PlayAnime(UnitCtrl::Motion::COOP_STAND_BY);
    while (unit->IsPlayingBattleMotion())
        co_await NextFrame();
    unit->PlayAnime(UnitCtrl::Motion::IDLE, true);
    // Lowered only after the stand-by motion has ended, so the story can't begin in the middle of
    // it.
    runners--;
}

void TutorialBattleProcessor::BeginFight()
{
    battleManager.SetPauseTimeLimit(false);
    // Everyone is released before the party is sent walking, so no unit gets the new state while
    // still held idle.
    for (const List<Ref<UnitCtrl>>* side : {&battleManager.UnitList, &battleManager.EnemyList})
        for (const Ref<UnitCtrl>& unit : *side)
            unit->IdleOnly = false;
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        unit->SetState(ActionState::WALK);
}
