// One of the three parties on an extra floor of the tower. It comes unharmed, to enemies as the party before has
// left them. Only the last one to fight tells the server how it went, for all of them.
#pragma once

#include "modes/tower/battle/TowerBattleProcessor.h"

class TowerExBattleProcessor final : public TowerBattleProcessor {
public:
    explicit TowerExBattleProcessor(BattleManager& battle);

    int GetFrameRate() const override;
    void AddUnitSkillUseCount(Dictionary<int, int>&, int) override {}
    void SetupHpAndEnergy() override {}
    bool IsBossKnown() const override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;

    void FinishBattle() override;
    void BattleRetire() override;   // for all parties
    float GetWaitTimeWhenFinishBattle() const override;
    float GetResultWaitTime(eBattleResult result) const override;
    float GetDropTreasureBoxDeltaTime() const override { return BaseBattleProcessor::GetDropTreasureBoxDeltaTime(); }
    eResourceId getVexelResourceId() const override;

private:
    void KeepReports();
    void KeepEnemies(bool isLast);
    void QueueFinishOfAll() const;
};
