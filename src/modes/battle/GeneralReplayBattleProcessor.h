// The battles of the tower, fought again one after the other as ReplayTempData has them. The server isn't told.
#pragma once

#include "battle/BaseBattleProcessor.h"

struct ReplayTempData;

class GeneralReplayBattleProcessor : public BaseBattleProcessor {
public:
    GeneralReplayBattleProcessor(BattleManager& battle, const Shared<ReplayTempData>& replay);

    int GetSeed() const override;
    bool IsLogged() const override { return false; }
    void AddUnitSkillUseCount(Dictionary<int, int>& useCounts, int unitId) override;
    void SetupHpAndEnergy() override;
    Shared<ContinuousUnit> GetContinuousUnit(int wave, const UnitData& unit) const override;
    bool CheckContinuousUnitDead(int wave, const UnitData& unit) const override;
    bool IsBossKnown() const override;   // as it was to the second party on an extra floor of the tower
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    void FinishBattle() override;
    void BattleRetire() override;

    // After a battle: whether another party has to go on. If so, the stage stands ready for it, with the enemies as they are.
    virtual bool PrepareNextParty();

protected:
    void KeepDamages();   // for the report on all battles

    Shared<ReplayTempData> replayTempData;
};
