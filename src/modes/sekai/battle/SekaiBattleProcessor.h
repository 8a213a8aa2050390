// A fight against the boss of a world raid. It comes as all players have left it; once it has fallen it stands all the same,
// and everything that hits it counts.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "data/eSystemId.h"

class SekaiTempData;

class SekaiBattleProcessor final : public BaseBattleProcessor {
public:
    explicit SekaiBattleProcessor(BattleManager& battle);

    void SetupHpAndEnergy() override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    int GetSystemId() const override { return static_cast<int>(eSystemId::SEKAI); }
    int GetFrameRate() const override { return 30; }
    float GetResultWaitTime(eBattleResult) const override { return 0; }
    void FinishBattle() override;
    void BattleRetire() override;
    ResultMotions GetResultAnimeId(const UnitCtrl& boss) const override;
    int GetResultBossPositionY() const override;

private:
    void CountDamages() const;
    void QueueFinish() const;

    Shared<SekaiTempData> store;
    const int64_t lifeAtStart;   // 0: it has fallen already
    int64_t hits = 0;            // on a boss that can't fall any more
};
