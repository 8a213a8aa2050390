// A floor of the tower: everybody comes as the last battle has left him, and the server hears how he leaves this one. Whose
// time runs out pays for it with life.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "data/TowerRecords.h"
#include "data/eSystemId.h"

struct TowerTempData;

class TowerBattleProcessor : public BaseBattleProcessor {
public:
    explicit TowerBattleProcessor(BattleManager& battle);

    void AddUnitSkillUseCount(Dictionary<int, int>& useCounts, int unitId) override;
    void SetupHpAndEnergy() override;
    Shared<ContinuousUnit> GetContinuousUnit(int wave, const UnitData& unit) const override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    int GetSystemId() const override { return static_cast<int>(eSystemId::TOWER); }

    void OnDeadLastUnit(UnitCtrl& unit) override;   // drops the floor's treasure boxes
    void FinishBattle() override;
    void BattleRecovery(UnitCtrl& unit) const override;
    void BattleRetire() override;
    float GetWaitTimeWhenFinishBattle() const override;
    float GetResultWaitTime(eBattleResult result) const override;
    float GetDropTreasureBoxDeltaTime() const override;
    eResourceId getVexelResourceId() const override;

protected:
    struct Report {
        List<TowerQueryUnit> units, enemies;
    };
    virtual void QueueFinish(const Report& report) const;
    virtual void Keep(const Report& report);   // for the next battle

    Shared<TowerTempData> tower;
};

// The same without consequences
class TowerRehearsalBattleProcessor final : public TowerBattleProcessor {
public:
    using TowerBattleProcessor::TowerBattleProcessor;

    void OnDeadLastUnit(UnitCtrl&) override {}
    void BattleRetire() override {}

protected:
    void QueueFinish(const Report& report) const override;
    void Keep(const Report&) override {}
};
