// A battle against a boss of a story event. He comes as the player has left him, and the server hears what he has lost.
#pragma once

#include "battle/BaseBattleProcessor.h"

struct ClanBattleFinishUnit;
struct RizuzuzBossResult;

class RizuzuzBossBattleProcessor : public BaseBattleProcessor {
public:
    explicit RizuzuzBossBattleProcessor(BattleManager& battle);

    void SetupHpAndEnergy() override;
    void SetupDropItem(UnitCtrl& enemy, int wave, int enemyId) override;
    void SetupTreasureBoxEffect(UnitCtrl& enemy) override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    int GetNextWaveStartStoryId() const override;
    int GetWaveEndStoryId() const override;
    int GetSystemId() const override;
    float GetWaitTimeWhenFinishBattle() const override;
    float GetResultWaitTime(eBattleResult) const override { return 0; }
    void FinishBattle() override;
    void PlayTimeup(Action<> onEnd) override;
    float GetDropTreasureBoxDeltaTime() const override;
    eResourceId getVexelResourceId() const override;
    ResultMotions GetResultAnimeId(const UnitCtrl& boss) const override;
    int GetResultBossPositionY() const override;

protected:
    virtual List<int> GetHitTreasureNums() const;   // that the boss leaves when he falls
    virtual void QueueFinish();
    virtual const RizuzuzBossResult& ResultOfFinish() const;
    ClanBattleFinishUnit ReportOfParty() const;
    void RememberBossHp() const;   // for the answer, which doesn't tell it after a defeat
    int TotalDamage() const;       // since the start

private:
    void GoOn() const;   // once the server has answered
};
