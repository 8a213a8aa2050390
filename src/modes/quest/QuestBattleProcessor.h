// What the quests of the main story do in their own way while a battle runs: their stories, until they have been cleared
// once, what the enemies drop, and the report to the server.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "battle/BattleManager.h"
#include "battle/EnemyDrops.h"

BattleOpening OpenQuestBattle();   // of the quest that the server has begun; the screen is still to be set

class QuestBattleProcessor : public BaseBattleProcessor {
public:
    explicit QuestBattleProcessor(BattleManager& battle);

    void SetupDropItem(UnitCtrl& enemy, int wave, int enemyId) override { drops.GiveTo(enemy, wave, enemyId); }
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;

    int GetNextWaveStartStoryId() const override;
    int GetWaveEndStoryId() const override;
    bool TellsStories() const override;
    int GetSystemId() const override;

    void FinishWave() override;
    void FinishBattle() override;
    void BattleRetire() override;

    float getZoomPosY() const override { return 4935; }   // what is told of the winners stands below them
    eResourceId getVexelResourceId() const override;

protected:
    eUnitRespawnPos getUnitRespawnPos(int index) const override;

    virtual void QueueFinish();

private:
    EnemyDrops drops;
};
