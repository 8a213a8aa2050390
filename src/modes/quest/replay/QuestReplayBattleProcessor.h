// The battle of a quest, fought again as it was. The server isn't told, and nothing is won.
#pragma once

#include "modes/quest/QuestBattleProcessor.h"

class QuestReplayBattleProcessor final : public QuestBattleProcessor {
public:
    using QuestBattleProcessor::QuestBattleProcessor;

    void SetupDropItem(UnitCtrl& enemy, int wave, int enemyId) override;
    bool TellsStories() const override { return false; }
    bool IsLogged() const override { return false; }
    void FinishBattle() override;
    void BattleRetire() override;
    float getZoomPosY() const override { return BaseBattleProcessor::getZoomPosY(); }   // nothing is told of them again
    eResourceId getVexelResourceId() const override { return BaseBattleProcessor::getVexelResourceId(); }
};
