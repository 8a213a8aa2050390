// The second battle of the prologue. One of three stands before the enemy already, two come running. Everybody waits for a
// story, and only then they fight.
#pragma once

#include "story/battle/StoryBattleProcessor.h"

class TutorialBattleProcessor final : public StoryBattleProcessor {
public:
    using StoryBattleProcessor::StoryBattleProcessor;

    void SetupEnemyStartProcess(UnitCtrl& enemy, int index) override;
    void SetupHpAndEnergy() override;
    void PrepareBattle() override;

private:
    Routine PlayOpening();
    Routine RunIn(Ref<UnitCtrl> unit);
    void BeginFight();

    int runners = 0;   // on their way
};
