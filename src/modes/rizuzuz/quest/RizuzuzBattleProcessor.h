// A quest of a story event is fought like those of the main story, with stories of its own, and reported to the event.
#pragma once

#include "modes/quest/QuestBattleProcessor.h"

class RizuzuzBattleProcessor final : public QuestBattleProcessor {
public:
    using QuestBattleProcessor::QuestBattleProcessor;

    int GetNextWaveStartStoryId() const override;
    int GetWaveEndStoryId() const override;
    int GetSystemId() const override;
    void BattleRetire() override;

protected:
    eUnitRespawnPos getUnitRespawnPos(int index) const override { return BaseBattleProcessor::getUnitRespawnPos(index); }
    void QueueFinish() override;
};
