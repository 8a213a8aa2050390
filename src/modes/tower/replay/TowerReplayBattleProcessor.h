// A battle for a floor, fought again. Between two of them the enemies grow as tired as they did then.
#pragma once

#include "modes/battle/GeneralReplayBattleProcessor.h"

class TowerReplayBattleProcessor final : public GeneralReplayBattleProcessor {
public:
    using GeneralReplayBattleProcessor::GeneralReplayBattleProcessor;

    void FinishBattle() override;
    float GetWaitTimeWhenFinishBattle() const override;
    float GetResultWaitTime(eBattleResult result) const override;
    bool PrepareNextParty() override;
};
