// The dungeon's battles: everybody begins as he left the last one, and how he leaves this one is told to the server.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "data/DungeonRecords.h"
#include "data/eSystemId.h"

class DungeonTempData;

class DungeonBattleProcessor final : public BaseBattleProcessor {
public:
    explicit DungeonBattleProcessor(BattleManager& battle);

    int GetFrameRate() const override;
    void AddUnitSkillUseCount(Dictionary<int, int>& useCounts, int unitId) override;
    void SetupHpAndEnergy() override;
    Shared<ContinuousUnit> GetContinuousUnit(int wave, const UnitData& unit) const override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    int GetSystemId() const override { return static_cast<int>(eSystemId::EXPEDITION_QUEST); }
    void BattleRecovery(UnitCtrl& unit) const override;
    void FinishBattle() override;
    void BattleRetire() override;
    float GetWaitTimeWhenFinishBattle() const override;

private:
    Shared<DungeonUnit> CarriedState(int unitId) const;   // null for who has none
    List<DungeonQueryUnit> Report(const List<Ref<UnitCtrl>>& side) const;
    void OnReported(const List<DungeonQueryUnit>& own);

    Shared<DungeonTempData> dungeonTempData;
};
