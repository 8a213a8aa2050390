/*
 * Runs one round of the special boss battle and leads over to the next. At the start it takes the
 * round's rules from the master data and its enemies from the server's answer, and after a former
 * round also life, energy, damage and log from the event's temporary data. During the fight,
 * fallen enemies and the boss's life decide when the round is won. At the end its report joins
 * those of the rounds before; then either the next round is started or the battle is finished with
 * one request for them all.
 */
#include "modes/rizuzuz/boss/RizuzuzSpecialBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitRecords.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialBattle.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialEnemy.h"
#include "modes/battle/PartsRuzederPointCounter.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "modes/rizuzuz/boss/SpecialBattleHud.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "rules/UnitDamageInfo.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;
using Purpose = eRizuzuzSpecialPurpose;

static MasterRizuzuzSpecialEnemy& Enemies() { return *MasterDataManager::Instance()->masterRizuzuzSpecialEnemy; }

// A life above the range of int is cut to the largest int: 3,000,000,000 becomes 2,147,483,647.
static int ToInt(int64_t hp) { return static_cast<int>(std::min<int64_t>(hp, std::numeric_limits<int>::max())); }

RizuzuzSpecialBattleProcessor::RizuzuzSpecialBattleProcessor(BattleManager& battle)
    : RizuzuzBossBattleProcessor(battle), round(GetRizuzuzSpecialBattle()), told(EnemyInfoOf(round->mode)),
      isNextMode(SelectedEvent().PlayNextMode)
{
    // The log goes on where the former rounds stopped. Round 3 has two waves before it, so its own
    // is counted after those.
    battle.recorder.earlier = SelectedEvent().SpecialBattleBattleLog;
    battle.battleLog.wavesBefore = round->mode - 1;
    // Points are taken over from the server only when the battle begins here, not when it
    // continues from a former round.
    if (!isNextMode)
        enemyPoint = SelectedEvent().TopReceiveParam->SpecialBattleInfo->EnemyPoint;
}

// Each round has a seed of its own, though the server sends them all in the one start answer.
int RizuzuzSpecialBattleProcessor::GetSeed() const { return told->seed; }
float RizuzuzSpecialBattleProcessor::GetActionStartTime() const
{
    return static_cast<float>(round->action_start_second);
}
int RizuzuzSpecialBattleProcessor::GetWaveEndStoryId() const { return round->story_id_mode_end; }
int RizuzuzSpecialBattleProcessor::GetSystemId() const { return static_cast<int>(eSystemId::RIZUZUZ_SPECIAL_BOSS); }

bool RizuzuzSpecialBattleProcessor::IsLastRound() const
{
    int next = round->mode + 1;   // some events have fewer of them
    // There is a next round only if both the master data and the server's answer know it. If the
    // answer ends with round 2, that is the last one, even if the master data have a third.
    return !GetRizuzuzSpecialBattle(next) || !EnemyInfoOf(next);
}

// The start

Shared<ContinuousUnit> RizuzuzSpecialBattleProcessor::GetContinuousUnit(int wave, const UnitData& unit) const
{
    // Null means that nothing is recorded for this unit in the given wave.
    for (const Shared<ContinuousUnit>& left : battleManager.Stage->CurrentContinuousUnit[wave])
        if (left->UnitId == unit.Id)
            return left;
    return nullptr;
}

// His court doesn't walk in.
std::optional<EnemyEntry> RizuzuzSpecialBattleProcessor::GetEntry(const UnitCtrl& enemy) const
{
    constexpr float BEHIND_THE_PLACE = 100;
    // No entry is given in rounds whose aim is to defeat the boss, nor for an enemy without a row
    // of his own. With an initial position of 200 the entry is at 300.
    auto row = Purpose(round->purpose_type) == Purpose::DEFEAT ? nullptr : Enemies().Get(enemy.UnitId);
    if (!row)
        return std::nullopt;
    return EnemyEntry{static_cast<float>(row->initial_position) + BEHIND_THE_PLACE, round->start_idle_trigger,
                      static_cast<float>(round->appear_time), static_cast<float>(round->action_start_second)};
}

// Who has left them in another order before finds them so.
void RizuzuzSpecialBattleProcessor::TakePlacesOfLastTime() const
{
    auto placeOf = [this](int order) {
        for (auto place : Enemies().dictionary())
            if (place->event_id == round->event_id && place->mode == round->mode && place->order == order)
                return place;
        // An empty value of the type that Get returns, so that both returns of the lambda agree on
        // their type.
        return decltype(Enemies().Get(0))();
    };
    // The order counts from 1, and 0 means that no place was remembered. An enemy with order 2 is
    // moved to the initial position of the row with order 2 of this round, whichever enemy that
    // row belongs to.
    for (const EventSpecialEnemyUnit& unit : told->enemyUnit)
        if (Ref<UnitCtrl> enemy = battleManager.FindEnemy(unit.unitId); enemy && !enemy->IsBoss && unit.order != 0)
            if (auto place = placeOf(unit.order))
                enemy->transform().SetLocalPosX(static_cast<float>(place->initial_position));
}

void RizuzuzSpecialBattleProcessor::SetupTreasureBoxEffect(UnitCtrl& enemy)
{
    // The boxes belong to the victory over the whole battle, so the rounds before the last show
    // none.
    if (IsLastRound())
        RizuzuzBossBattleProcessor::SetupTreasureBoxEffect(enemy);
}

List<int> RizuzuzSpecialBattleProcessor::GetHitTreasureNums() const
{
    return SelectedEvent().SpecialBattleStartReceiveParam->HitTreasureNums;
}

// What he has suffered goes along; before his last round he can't fall.
void RizuzuzSpecialBattleProcessor::SetupHpAndEnergy()
{
    Ref<UnitCtrl> boss = battleManager.GetBossUnit();
    // The boss may have less life at most in this round than he had left in the one before, so the
    // value is limited to the new maximum.
    if (isNextMode)
        boss->SetCurrentHp(std::min<int64_t>(SelectedEvent().BossHp, boss->MaxHp));
    else if (Purpose(round->purpose_type) != Purpose::DEFEAT)
        TakePlacesOfLastTime();
    boss->IsTough = !IsLastRound();
    // Bound after his life has been set, so that taking over his wounds isn't mistaken for a hit
    // that could end the round.
    boss->OnHpChange += Bind(this, [this](bool, float, bool) { OnBossHurt(); });
    for (const Ref<UnitCtrl>& enemy : battleManager.EnemyList)
        enemy->OnDieForZeroHp += Bind(this, &RizuzuzSpecialBattleProcessor::OnEnemyFallen);
}

void RizuzuzSpecialBattleProcessor::SetupHpAndEnergyAfterApplyPassiveSkill()
{
    if (!isNextMode)
        return;
    // TakeAlong also writes down units with no life left, and those are set to 0 here again. The
    // loop walks over a copy because the list can shrink meanwhile.
    for (const Ref<UnitCtrl>& unit : List(battleManager.UnitList))   // who has fallen leaves it
        for (const Shared<ContinuousUnit>& before : SelectedEvent().SpecialBattleHpInfo)
            if (before->UnitId == unit->UnitId) {
                unit->SetCurrentHp(before->Hp);
                unit->SetEnergy(static_cast<float>(before->Energy), eSetEnergyType::INITIALIZE);
            }
}

Shared<UnitDamageInfo> RizuzuzSpecialBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    Shared<UnitDamageInfo> record = RizuzuzBossBattleProcessor::CreateDamageData(unit);
    // The player's units go on counting from the damage of the former round, so the last report
    // covers the whole battle. Enemies begin anew.
    if (isNextMode && !unit.IsOther)
        for (const Shared<UnitDamageInfo>& before : SelectedEvent().SpecialBattleDamageInfo)
            if (before->unitId == unit.UnitId)
                record->damage = before->damage;
    return record;
}

// Always after a round before, otherwise only to who has never fought him
int RizuzuzSpecialBattleProcessor::GetStartStoryId() const
{
    bool isKnown = GetEventBossStatusInfo(SelectedEvent().SelectedBossId)->AttackNum > 0;
    // The result 0 means that there is no story, and PrepareBattle then starts no routine for it.
    return isNextMode || !isKnown ? round->story_id_mode_start : 0;
}

void RizuzuzSpecialBattleProcessor::PrepareBattle()
{
    constexpr Vector3 BELOW_THE_REWARDS{-512, 246, 0};
    if (int storyId = GetStartStoryId())
        battleManager.AppendCoroutine(TellStart(storyId), ePauseType::SYSTEM, nullptr);
    // Points count in rounds with this aim alone. In the others the counter stays empty, which is
    // why its users check it first.
    if (Purpose(round->purpose_type) != Purpose::GET_POINT)
        return;
    pointCounter = SpecialBattleHud::ShowPoints(ViewManager::Instance()->CurrentView()->sceneObject, enemyPoint);
    if (pointCounter)
        pointCounter->sceneObject->SetLocalPosition(BELOW_THE_REWARDS);
}

Routine RizuzuzSpecialBattleProcessor::TellStart(int storyId)
{
    // Waits in steps of the battle's own time, one for each frame, until the second given by the
    // round.
    for (float time = 0; time < static_cast<float>(round->story_start_second); time += BattleDefine::DELTA_TIME)
        co_await NextFrame();
    battleManager.PlayStory(storyId, nullptr);
}

// The aim

bool RizuzuzSpecialBattleProcessor::JudgeIgnoreUnit(const UnitCtrl& unit) const
{
    return unit.UnitId == round->unnecessary_defeat_chara;
}

// Whoever needn't fall stops, too, also on his way to somebody whom he can't see.
void RizuzuzSpecialBattleProcessor::OnDeadLastUnit(UnitCtrl& unit)
{
    // If the last unit to fall was the player's own, nothing is won here.
    if (unit.IsOther)
        battleManager.WinWave();
}

void RizuzuzSpecialBattleProcessor::OnBossHurt()
{
    const UnitCtrl& boss = *battleManager.GetBossUnit();
    // The trigger is a percentage of the full life. With 7000 and 50 the round ends below 3500,
    // but not at 3500 itself. The state is checked so that hits after the end don't win a second
    // time.
    if (boss.Hp < boss.MaxHp * round->trigger_hp / 100 && battleManager.GameState == eBattleGameState::PLAY)
        battleManager.WinWave();
}

int RizuzuzSpecialBattleProcessor::PointsOf(const UnitCtrl& enemy) const
{
    // A result of 0 stands for an enemy who doesn't count, and the callers rely on that. In rounds
    // with another aim this holds for everybody.
    auto row = Purpose(round->purpose_type) == Purpose::GET_POINT ? Enemies().Get(enemy.UnitId) : nullptr;
    return row ? row->enemy_point : 0;
}

void RizuzuzSpecialBattleProcessor::OnEnemyFallen(Ref<UnitCtrl> enemy)
{
    int points = PointsOf(*enemy);
    if (points == 0)
        return;
    killOrder.Add(enemy->UnitId);
    // The sum stops at the goal: 9 points and 3 more give 10 if 10 are needed. The comparison for
    // equality below would miss the goal without this limit.
    enemyPoint = std::min(enemyPoint + points, round->purpose_count);
    if (pointCounter)
        pointCounter->SetNum(enemyPoint, true);
    if (enemyPoint == round->purpose_count && battleManager.GameState == eBattleGameState::PLAY)
        battleManager.WinWave();
}

// The end

// Those with points stand there again the next time, in the order in which they were left.
List<EventSpecialEnemyUnit> RizuzuzSpecialBattleProcessor::createEnemyHpInfoList() const
{
    // A copy, because the removing and sorting that follow must not disturb the battle's own list.
    List<Ref<UnitCtrl>> withPoints = battleManager.EnemyList;
    withPoints.RemoveAll([this](const Ref<UnitCtrl>& enemy) { return PointsOf(*enemy) == 0; });
    withPoints.Sort([](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) {
        // Whoever still lives comes before the fallen, and within both groups the order goes by
        // position from small to large X. Two living enemies at 300 and 100 are listed as 100,
        // 300.
        return (a->Hp == 0) != (b->Hp == 0) ? a->Hp > b->Hp : a->X() < b->X();
    });
    List<EventSpecialEnemyUnit> enemies;
    for (const EventSpecialEnemyUnit& unit : told->enemyUnit) {
        Ref<UnitCtrl> enemy = battleManager.FindEnemy(unit.unitId);
        if (!enemy)
            enemies.Add({.unitId = unit.unitId});   // fallen in an earlier battle
        else if (int place = withPoints.IndexOf(enemy); place >= 0)
            enemies.Add({unit.unitId, ToInt(enemy->Hp == 0 ? enemy->MaxHp : enemy->Hp), place + 1});
        else if (!enemy->IsSummonOrPhantom())
            enemies.Add({unit.unitId, ToInt(enemy->Hp), 0});
    }
    return enemies;
}

Shared<EventEnemyInfo> RizuzuzSpecialBattleProcessor::DescribeRound() const
{
    auto info = MakeShared<EventEnemyInfo>();
    info->enemyUnit = createEnemyHpInfoList();
    info->enemyPoint = enemyPoint;
    info->mode = round->mode;
    info->killOrder = killOrder;
    return info;
}

void RizuzuzSpecialBattleProcessor::TakeAlong() const
{
    RizuzuzTempData& event = SelectedEvent();
    // The processor of the next round copies this mark when it is constructed. The present one has
    // its own copy from its start, so setting the mark doesn't change how it behaves.
    event.PlayNextMode = true;
    TempData::Instance()->ReturnViewOnRematch = static_cast<int>(eViewId::RIZUZUZ_TOP);
    event.SpecialBattleBattleLog = battleManager.recorder.ToCsv();
    // Emptied first, or the units would appear once more for each round, and the values of an
    // older round would be found as well.
    event.SpecialBattleHpInfo.Clear();
    event.SpecialBattleDamageInfo.Clear();
    for (const Ref<UnitCtrl>& unit : battleManager.UnitCtrls) {
        // The list can have empty places.
        if (!unit)
            continue;
        auto left = MakeShared<ContinuousUnit>();
        left->UnitId = unit->UnitId;
        left->Hp = ToInt(unit->Hp);
        left->Energy = static_cast<int>(unit->Energy());
        event.SpecialBattleHpInfo.Add(left);
        event.SpecialBattleDamageInfo.Add(unit->UnitDamageInfo);
    }
}

// The battle is in the middle of a step, and its screen goes at once.
static Routine EnterRound(int mode, float timeLimit)
{
    co_await NextFrame();
    ViewManager::Instance()->DisableFadeOut();
    StartRizuzuzSpecialBattle(mode, timeLimit);
}

void RizuzuzSpecialBattleProcessor::FinishBattle()
{
    RememberBossHp();
    // Done before the decision below, so that a lost round and the last one are reported, too. The
    // list is emptied when a new special battle starts.
    SelectedEvent().SpecialFinishEnemyInfoList.Add(DescribeRound());
    if (pointCounter)
        pointCounter->SetActive(false);   // the result has one of its own
    // A defeat in any round ends the whole battle, and so does the end of the last round.
    if (battleManager.BattleResult != eBattleResult::WIN || IsLastRound())
        return RizuzuzBossBattleProcessor::FinishBattle();
    TakeAlong();
    auto views = ViewManager::Instance();
    // The routine is given to the ViewManager because the battle's screen goes away before it is
    // done. The time left is cut to whole seconds: 75,900 milliseconds become 75.
    views->StartRoutine(EnterRound(round->mode + 1, static_cast<float>(battleManager.GetMiliLimitTime() / 1000)));
}

void RizuzuzSpecialBattleProcessor::QueueFinish()
{
    const RizuzuzTempData& event = SelectedEvent();
    // One request covers the whole battle: the mode is the round in which it ended, and the list
    // holds the reports of the rounds fought so far.
    ApiManager::Instance()->AddRizuzuzSpecialBattleFinishPostParam({.eventId = event.SelectedEventId,
                                                                    .bossId = event.SelectedBossId,
                                                                    .userUnit = ReportOfParty(),
                                                                    .totalDamage = TotalDamage(),
                                                                    .remainTime = battleManager.GetMiliLimitTime(),
                                                                    .mode = round->mode,
                                                                    .enemyInfo = event.SpecialFinishEnemyInfoList});
    List<Shared<UnitDamageInfo>>& enemies = TempData::Instance()->EnemyDamageInfoList;
    enemies.RemoveAll([](const Shared<UnitDamageInfo>& enemy) {   // the report tells only of who has fought
        // The row is asked directly and not through PointsOf, which gives 0 in rounds that aren't
        // about points and would empty the list there.
        auto row = Enemies().Get(enemy->unitId);
        return row && row->enemy_point > 0;
    });
}

const RizuzuzBossResult& RizuzuzSpecialBattleProcessor::ResultOfFinish() const
{
    // May be called only after the finish answer has been applied, which is what stores this
    // result.
    return *SelectedEvent().SpecialBattleFinishReceiveParam;
}

void RizuzuzSpecialBattleProcessor::BattleRetire()
{
    // Giving up sends no more than the two ids. Its answer has no fields, so nothing is credited.
    ApiManager::Instance()->AddRizuzuzSpecialBattleRetirePostParam(
        {SelectedEvent().SelectedEventId, SelectedEvent().SelectedBossId});
}
