// A fight against a boss of the clan's battle. The boss comes as the clan has left it, and the server hears what it has
// lost. A rehearsal is fought in the same way, and changes nothing.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "data/eSystemId.h"

class ClanBattleTempData;
struct ClanBattleFinishReceiveParam;
struct ClanBattleRehearsalFinishPostParam;

class ClanBattleProcessor final : public BaseBattleProcessor {
public:
    explicit ClanBattleProcessor(BattleManager& battle);

    void SetupHpAndEnergy() override;
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    int GetSystemId() const override { return static_cast<int>(eSystemId::CLAN_BATTLE); }
    float GetResultWaitTime(eBattleResult) const override { return 0; }
    void FinishBattle() override;
    ResultMotions GetResultAnimeId(const UnitCtrl& boss) const override;
    int GetResultBossPositionY() const override;

private:
    int64_t LifeAtStart(const UnitCtrl& boss) const;
    ClanBattleRehearsalFinishPostParam CreateReport() const;
    void QueueFinish(const ClanBattleRehearsalFinishPostParam& report) const;
    void GoOn() const;

    Shared<ClanBattleTempData> store;
};
