#include "modes/dungeon/battle/DungeonBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"
#include "data/DungeonTempData.h"
#include "data/UnitDefine.h"
#include "data/UnitRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "modes/battle/BattleReport.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/dungeon/battle/DungeonBattleRequests.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/UnitDamageInfo.h"
#include "rules/UnitGrowth.h"

DungeonBattleProcessor::DungeonBattleProcessor(BattleManager& battle)
    : BaseBattleProcessor(battle), dungeonTempData(DungeonTempData::CreateInstance())
{
    BattleReport::ForgetDamages();
}

// At fourfold speed nobody sees more pictures.
int DungeonBattleProcessor::GetFrameRate() const
{
    auto save = SaveDataManager::Instance();
    return save->IsDungeonSpeedQuadruple() && save->AutoSpeedSetting().IsSpeedUp ? 30 : save->BattleFrameRate();
}

static Shared<DungeonUnit> StateOfLent(const ClanDispatchUnit& lent)
{
    auto state = MakeShared<DungeonUnit>();
    state->UnitId = lent.UnitData->Id;
    state->Hp = lent.Hp;
    state->Energy = lent.Energy;
    return state;
}

Shared<DungeonUnit> DungeonBattleProcessor::CarriedState(int unitId) const
{
    if (unitId == dungeonTempData->DispatchUnitId) {
        auto lent = DungeonUtility::GetDispatchUnit(unitId, dungeonTempData->DispatchOwnerId);
        return lent->UnitData ? StateOfLent(*lent) : nullptr;
    }
    return dungeonTempData->UnitsDic.Get(unitId, nullptr);
}

void DungeonBattleProcessor::AddUnitSkillUseCount(Dictionary<int, int>& useCounts, int unitId)
{
    if (auto carried = CarriedState(unitId))
        for (const SkillLimitCounter& skill : carried->SkillLimitCounter)
            useCounts.Set(skill.skillId, skill.counter);
}

void DungeonBattleProcessor::SetupHpAndEnergy()
{
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        if (auto carried = CarriedState(unit->UnitId)) {
            unit->SetCurrentHp(carried->Hp);
            unit->SetEnergy(static_cast<float>(carried->Energy), eSetEnergyType::INITIALIZE);
        }
}

Shared<ContinuousUnit> DungeonBattleProcessor::GetContinuousUnit(int wave, const UnitData& unit) const
{
    for (const Shared<ContinuousUnit>& carried : battleManager.Stage->CurrentContinuousUnit[wave])
        if (carried->UnitId == unit.Id)
            return carried;
    return nullptr;
}

Shared<UnitDamageInfo> DungeonBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    auto record = BattleReport::CreateDamageData(unit, dungeonTempData->DispatchUnitId,
                                                 dungeonTempData->DispatchOwnerId);
    if (unit.IsOther)
        record->viewerId = dungeonTempData->VersusViewerId;
    return record;
}

struct Rest {
    float hp = 0, tp = 0;   // a part of what it is elsewhere
};

static Rest RestIn(int areaId)
{
    auto area = MasterDataManager::Instance()->masterDungeonAreaData->Get(areaId);
    return area ? Rest{static_cast<float>(area->recovery_hp_rate) / 100, static_cast<float>(area->recovery_tp_rate) / 100}
                : Rest{};
}

void DungeonBattleProcessor::BattleRecovery(UnitCtrl& unit) const
{
    Rest rest = RestIn(dungeonTempData->EnterAreaId);
    unit.BattleRecovery(rest.hp, rest.tp);
}

// The TP after a victory come while the winners walk; the report can't wait for it.
static float EnergyAfterRest(const UnitCtrl& unit, float rate)
{
    float gain = static_cast<float>(unit.WaveEnergyRecoveryZero()) *
                 (static_cast<float>(100 + unit.EnergyRecoveryRateZero()) / 100);
    return std::min(unit.Energy() + rate * gain, static_cast<float>(UnitDefine::MAX_ENERGY));
}

// Of the life that he had at the beginning, when something has changed how much he can have
static int HpAtStart(const UnitCtrl& unit)
{
    float rate = static_cast<float>(unit.Start.MaxHp) / static_cast<float>(unit.MaxHp);
    return unit.Hp <= 0 ? 0 : std::max(1, BattleUtil::Truncate(static_cast<float>(unit.Hp) * rate));
}

List<DungeonQueryUnit> DungeonBattleProcessor::Report(const List<Ref<UnitCtrl>>& side) const
{
    bool isVictory = battleManager.BattleResult == eBattleResult::WIN;
    List<DungeonQueryUnit> report;
    for (const Ref<UnitCtrl>& unit : side) {
        if (unit->IsSummonOrPhantom())
            continue;
        float energy = unit->Energy();
        if (!unit->IsOther && isVictory) {
            energy = EnergyAfterRest(*unit, RestIn(dungeonTempData->EnterAreaId).tp);
            BattleRecovery(*unit);
        }
        bool isLent = unit->UnitId == dungeonTempData->DispatchUnitId;
        report.Add({.ownerViewerId = unit->IsOther ? 0
                                     : isLent      ? dungeonTempData->DispatchOwnerId
                                                   : UserData::Instance()->UserInfo->ViewerId,
                    .unitId = unit->UnitId,
                    .retired = unit->Hp <= 0,
                    .hp = HpAtStart(*unit),
                    .energy = static_cast<int>(energy),
                    .skillLimitCounter = UnitUtility::CalcSkillLimitCount(unit->SkillUseCount)});
    }
    return report;
}

void DungeonBattleProcessor::FinishBattle()
{
    List<DungeonQueryUnit> own = Report(battleManager.UnitList), others = Report(battleManager.EnemyList);
    dungeonTempData->DungeonEnemyUnitList = others;
    int questId = dungeonTempData->CurrentQuestId, restTime = battleManager.GetMiliLimitTime();
    BattleReport::ResultApiSendExec(battleManager, Bind(this,
                                                        [=] {
                                                            ApiManager::Instance()->AddDungeonBattleFinishPostParam(
                                                                {questId, own, others, restTime});
                                                        }),
                                    Bind(this, &DungeonBattleProcessor::OnReported, own));
}

// Until the server has agreed, everybody is as he was before the battle.
void DungeonBattleProcessor::OnReported(const List<DungeonQueryUnit>& own)
{
    TempData::Instance()->IsExpeditionVictory = battleManager.BattleResult == eBattleResult::WIN;
    DungeonUtility::KeepState(own);
    battleManager.CallbackRequestFinishBattle();
}

void DungeonBattleProcessor::BattleRetire()
{
    ApiManager::Instance()->AddDungeonBattleRetirePostParam({.questId = dungeonTempData->CurrentQuestId});
}

float DungeonBattleProcessor::GetWaitTimeWhenFinishBattle() const
{
    return battleManager.BattleResult == eBattleResult::WIN ? 1.0f : 0.0f;
}
