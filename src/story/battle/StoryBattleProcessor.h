// A battle within a story: nobody else hears of it, it is the same each time, and won, lost or given up it leads back into
// the story. Its script (StoryBattleData), if it has one, says what happens when, on top of what the units do by themselves.
#pragma once

#include "battle/BaseBattleProcessor.h"
#include "battle/EnemyDrops.h"
#include "engine/scene/Routine.h"
#include "story/battle/StoryBattleTimeline.h"

class StoryBattleProcessor : public BaseBattleProcessor {
public:
    static void Open();   // the battle that is set up, with the guests who fight in it
    static void ReturnToStory();

    explicit StoryBattleProcessor(BattleManager& battle);

    int GetSeed() const override { return 0; }
    bool IsLogged() const override { return false; }
    void SetupDropItem(UnitCtrl& enemy, int wave, int enemyId) override { drops.GiveTo(enemy, wave, enemyId); }
    void PrepareBattle() override;
    void CleanUpData() override;
    void FinishBattle() override { ReturnToStory(); }
    void BattleRetire() override;

private:
    void LineUp(float startPosition);
    void MuteUnits();
    Routine FollowScript(StoryBattleTimeline script);
    Ref<UnitCtrl> SearchUnit(int unitId) const;
    void Run(const StoryBattleTimeLineData& entry);
    void PlayStory(int storyId, bool isLast);
    void Say(const StoryBattleVoiceTimeLineData& line);

    EnemyDrops drops;
};
