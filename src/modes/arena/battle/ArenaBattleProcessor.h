// Live battles between the player and another one's party: what they have done is told to the server, which has the
// last word. In the grand arena up to three battles make a fight, and it is told at the end of the last.
#pragma once

#include "data/ArenaParameters.h"
#include "data/eSystemId.h"
#include "modes/arena/battle/VersusBattleProcessor.h"

class ArenaBattleProcessor : public VersusBattleProcessor {
public:
    explicit ArenaBattleProcessor(BattleManager& battle);

    int GetSeed() const override { return Arena().Seed; }
    int GetFrameRate() const override { return 30; }
    int GetSystemId() const override { return static_cast<int>(eSystemId::NORMAL_ARENA); }
    Shared<UnitDamageInfo> CreateDamageData(const UnitCtrl& unit) const override;
    void FinishBattle() override;

protected:
    virtual const ArenaParametersBase& Arena() const;
    virtual int OpponentId() const;
};

class GrandArenaBattleProcessor final : public ArenaBattleProcessor {
public:
    using ArenaBattleProcessor::ArenaBattleProcessor;

    int GetSystemId() const override { return static_cast<int>(eSystemId::GRAND_ARENA); }
    void FinishBattle() override;
    float GetResultWaitTime(eBattleResult result) const override;
    eResourceId getVexelResourceId() const override;

protected:
    const ArenaParametersBase& Arena() const override;
    int OpponentId() const override;
};
