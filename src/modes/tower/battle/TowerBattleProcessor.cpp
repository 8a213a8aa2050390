/*
 * Takes a floor's battle from its start to the messages queued for the server. The constructor
 * fetches the shared TowerTempData, and the units' life and energy, the borrowed unit and the
 * floor's boxes are read from there. FinishBattle turns the field back into one list for each
 * side. These lists go into the queued finish message and, through Keep, into the same
 * TowerTempData, where the next battle finds them.
 */
#include "modes/tower/battle/TowerBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/SingletonTree.h"
#include "data/UnitRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "engine/scene/World.h"
#include "modes/battle/BattleReport.h"
#include "modes/tower/TowerReport.h"
#include "modes/tower/TowerRequests.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/battle/TowerTimeUp.h"
#include "modes/tower/battle/TowerTreasure.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"

TowerBattleProcessor::TowerBattleProcessor(BattleManager& battle)
    : BaseBattleProcessor(battle), tower(CreateSingletonTree<BattleManager>().Get<TowerTempData>())
{
    BattleReport::ForgetDamages();
    // CurrentQuestId must be set before the processor is made: the boxes are looked up once here,
    // and OnDeadLastUnit only copies the list.
    tower->TreasureTypeList = TowerTreasure::BoxesOf(tower->CurrentQuestId);
}

// Who was borrowed has the same life in all battles, but begins to count anew.
void TowerBattleProcessor::AddUnitSkillUseCount(Dictionary<int, int>& useCounts, int unitId)
{
    // The dictionary may hold an own unit with the borrowed one's id, so the id is compared as
    // well. A unit without an entry leaves useCounts as it was.
    if (auto unit = tower->MyUnitsDictionary.Get(unitId, nullptr); unit && unitId != tower->DispatchUnitId)
        for (const SkillLimitCounter& skill : unit->SkillLimitCounter)
            useCounts.Set(skill.skillId, skill.counter);
}

// Works on whatever has Hp and Energy, so both lookups of SetupHpAndEnergy can use it. A null
// record leaves the unit as it is.
template <class Carried>
static void ComeAs(UnitCtrl& unit, const Shared<Carried>& carried)
{
    if (!carried)
        return;
    unit.SetCurrentHp(carried->Hp);
    unit.SetEnergy(static_cast<float>(carried->Energy), eSetEnergyType::INITIALIZE);
}

void TowerBattleProcessor::SetupHpAndEnergy()
{
    // The loop runs over a copy of UnitList, so a change to the battle's own list in the meantime
    // can't disturb it.
    for (const Ref<UnitCtrl>& unit : List(battleManager.UnitList))
        if (unit->UnitId == tower->DispatchUnitId)
            ComeAs(*unit, TowerUtility::GetDispatchUnit(tower->DispatchUnitList, unit->UnitId, tower->DispatchOwnerId));
        else
            ComeAs(*unit, tower->MyUnitsDictionary.Get(unit->UnitId, nullptr));
}

Shared<ContinuousUnit> TowerBattleProcessor::GetContinuousUnit(int wave, const UnitData& unit) const
{
    // The match is by IdentifyNum, not by UnitId, and wave must be an index the stage has. Null
    // means that nothing is carried over for this unit.
    for (const Shared<ContinuousUnit>& carried : battleManager.Stage->CurrentContinuousUnit[wave])
        if (carried->IdentifyNum == unit.IdentifyNum)
            return carried;
    return nullptr;
}

Shared<UnitDamageInfo> TowerBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    return BattleReport::CreateDamageData(unit, tower->DispatchUnitId, tower->DispatchOwnerId);
}

void TowerBattleProcessor::OnDeadLastUnit(UnitCtrl& unit)
{
    // A summoned unit that falls last drops nothing, nor does one of the player's side.
    if (!unit.IsOther || unit.IsSummonOrPhantom())
        return;
    unit.TreasureTypeList = tower->TreasureTypeList;
    unit.RewardCount = unit.TreasureTypeList.Count();
}

void TowerBattleProcessor::FinishBattle()
{
    auto report = [&](bool isPlayer) {
        return TowerReport::CreateTowerQueryUnitList(battleManager, *tower, tower->CurrentQuestId, false, isPlayer);
    };
    // Both lists are built before anything is sent, and each callback captures a copy:
    // FinishBattle may have returned by the time they run, and its locals would be gone.
    Report result{report(true), report(false)};
    BattleReport::ResultApiSendExec(
        battleManager, Bind(this, [this, result] { QueueFinish(result); }), Bind(this, [this, result] {
            Keep(result);
            TowerTimeUp::Show(battleManager, Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle));
        }));
}

static TowerBattleFinishPostParam FinishOf(const BattleManager& battle, int questId, const List<TowerQueryUnit>& units,
                                           const List<TowerQueryUnit>& enemies)
{
    return {.questId = questId,
            .userUnit = units,
            .versusUserUnit = enemies,
            .remainTime = battle.GetMiliLimitTime(),
            .fps = SaveDataManager::Instance()->BattleFrameRate(),
            .autoClear = battle.OnlyAutoClearFlag};
}

void TowerBattleProcessor::QueueFinish(const Report& report) const
{
    ApiManager::Instance()->AddTowerBattleFinishPostParam(
        FinishOf(battleManager, tower->CurrentQuestId, report.units, report.enemies));
}

void TowerRehearsalBattleProcessor::QueueFinish(const Report& report) const
{
    // The outer braces wrap the ordinary finish record into the rehearsal's own type, so both
    // kinds of battle fill the same fields through FinishOf.
    ApiManager::Instance()->AddTowerRehearsalFinishPostParam(
        {FinishOf(battleManager, tower->CurrentQuestId, report.units, report.enemies)});
}

// After a victory other enemies wait: those of the next floor.
void TowerBattleProcessor::Keep(const Report& report)
{
    // The player's units are written back whatever the result. The enemies follow after a defeat
    // and after a run-out time alike.
    TowerUtility::UpdateMyUnitList(*tower, report.units);
    if (battleManager.BattleResult != eBattleResult::WIN)
        TowerUtility::UpdateEnemyListByPostParam(*tower, report.enemies);
}

// There is little rest on the stairs: the floor says how much.
void TowerBattleProcessor::BattleRecovery(UnitCtrl& unit) const
{
    // A rate of 15 becomes 0.15; the cast comes before the division, as whole numbers would give 0
    // for it. A quest id that isn't in this table brings no recovery.
    if (auto floor = MasterDataManager::Instance()->masterTowerQuestData->Get(tower->CurrentQuestId))
        unit.BattleRecovery(static_cast<float>(floor->recovery_hp_rate) / 100,
                            static_cast<float>(floor->recovery_tp_rate) / 100);
}

void TowerBattleProcessor::BattleRetire()
{
    ApiManager::Instance()->AddTowerBattleRetirePostParam({tower->CurrentQuestId});
}

float TowerBattleProcessor::GetWaitTimeWhenFinishBattle() const
{
    return battleManager.BattleResult == eBattleResult::WIN ? 1 : 0;
}

// Nobody waits any longer where the time was up: what that costs has been shown.
float TowerBattleProcessor::GetResultWaitTime(eBattleResult result) const
{
    return result == eBattleResult::TIME_OVER ? 0 : BaseBattleProcessor::GetResultWaitTime(result);
}

// They fall at the same pace however fast the battle runs.
float TowerBattleProcessor::GetDropTreasureBoxDeltaTime() const
{
    // At double speed the step is halved, at half speed doubled. The lower bound of 0.01 keeps a
    // time scale of 0 from dividing by zero.
    return BattleDefine::DELTA_TIME / std::max(World::Current().timeScale, 0.01f);
}

eResourceId TowerBattleProcessor::getVexelResourceId() const
{
    return eResourceId::VEXEL_COMBINEANIMATION_TOWER_BATTLEWIN;
}
