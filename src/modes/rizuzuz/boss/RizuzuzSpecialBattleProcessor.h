// A round of the battle against the special boss. A victory in any but the last one leads to the next at once: the
// party's life and energy, what it has done, the boss's life and the time go along, and the server hears of all of
// them together.
#pragma once

#include "engine/scene/Routine.h"
#include "modes/rizuzuz/boss/RizuzuzBossBattleProcessor.h"

class PartsRuzederPointCounter;
struct EventEnemyInfo;
struct EventSpecialEnemyUnit;
namespace Master {
struct RizuzuzSpecialBattle;
}

class RizuzuzSpecialBattleProcessor final : public RizuzuzBossBattleProcessor {
public:
    explicit RizuzuzSpecialBattleProcessor(BattleManager& battle);

    int GetSeed() const override;
    float GetActionStartTime() const override;
    void SetupHpAndEnergy() override;
    void SetupHpAndEnergyAfterApplyPassiveSkill() override;
    void PrepareBattle() override;
    std::optional<EnemyEntry> GetEntry(const UnitCtrl& enemy) const override;
    void SetupTreasureBoxEffect(UnitCtrl& enemy) override;
    Shared<ContinuousUnit> GetContinuousUnit(int wave, const UnitData& unit) const override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    bool JudgeIgnoreUnit(const UnitCtrl& unit) const override;
    void OnDeadLastUnit(UnitCtrl& unit) override;
    int GetNextWaveStartStoryId() const override { return 0; }
    int GetWaveEndStoryId() const override;
    int GetSystemId() const override;
    void FinishBattle() override;
    void BattleRetire() override;

private:
    List<int> GetHitTreasureNums() const override;
    void QueueFinish() override;
    const RizuzuzBossResult& ResultOfFinish() const override;
    void TakePlacesOfLastTime() const;
    int GetStartStoryId() const;
    Routine TellStart(int storyId);
    int PointsOf(const UnitCtrl& enemy) const;
    void OnEnemyFallen(Ref<UnitCtrl> enemy);
    void OnBossHurt();
    bool IsLastRound() const;
    Shared<EventEnemyInfo> DescribeRound() const;
    List<EventSpecialEnemyUnit> createEnemyHpInfoList() const;
    void TakeAlong() const;

    Ref<const Master::RizuzuzSpecialBattle> round;
    Shared<EventEnemyInfo> told;   // of this round, by the server
    const bool isNextMode;         // he has come from the one before
    int enemyPoint = 0;
    List<int> killOrder;           // enemies with points
    Ref<PartsRuzederPointCounter> pointCounter;
};
