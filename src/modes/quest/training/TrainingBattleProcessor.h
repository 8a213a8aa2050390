// Training is fought like the quests of the main story, but tells none, and is reported for itself.
#pragma once

#include "modes/quest/QuestBattleProcessor.h"

class TrainingBattleProcessor final : public QuestBattleProcessor {
public:
    using QuestBattleProcessor::QuestBattleProcessor;

    int GetNextWaveStartStoryId() const override { return 0; }
    int GetWaveEndStoryId() const override { return 0; }
    int GetSystemId() const override;
    void BattleRetire() override;

protected:
    eUnitRespawnPos getUnitRespawnPos(int index) const override { return BaseBattleProcessor::getUnitRespawnPos(index); }
    void QueueFinish() override;
};
