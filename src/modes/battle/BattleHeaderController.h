// The strip at the top of a battle: pause, the time that is left, the wave, what has dropped, and the boss's HP. What of it
// there is, and what the pause button opens, follows from the kind of battle.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"

class BattleManager;
class CustomUIButton;
class CustomUILabel;
class NoMoreTimeWarning;
class PartsBossGauge;
class PartsBossTotalDamage;
class PartsCrownIcon;
class PartsSkillWindow;
class UITweener;

class BattleHeaderController final : public Component, private ManagerReferences {
public:
    void Init(BattleManager& battle);

    void SetRestTime(float seconds);
    void PauseNoMoreTimeUp(bool isPaused);   // the warning that time runs out
    void SetWaveNum(int number);   // from 1; its enemies stand there
    void SetGoldNum(int number);   // all that has dropped
    void SetRewardNum(int number);
    void HideFinds();   // the last box has arrived

    void OnClickPauseButton();   // during a cut-in the menu waits for its end
    bool IsPauseButtonEnabled() const;
    bool IsPaused = false;   // its menu is open
    Action<> onRetire;       // the player gives up; the battle stays paused

    Ref<PartsBossGauge> BossGauge() const { return partsBossGauge; }
    Ref<PartsBossTotalDamage> BossTotalDamage() const { return partsBossTotalDamage; }
    Ref<PartsSkillWindow> SkillWindow() const { return partsSkillWindow; }

    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void UpdateLabel(CustomUILabel& label, const List<Ref<UITweener>>& tweens, int number) const;
    Routine PauseAfterCutIn();
    void Resume();
    void Retire();
    void OpenRetireQuestion();

    Ref<CustomUIButton> pauseButton;
    Ref<CustomUILabel> timeLimit;
    Ref<SceneObject> waveObject, goldObject, rewardsObject;
    Ref<CustomUILabel> waveIndicaterLabel, wave, goldLabel, rewardsLabel;
    List<Ref<UITweener>> goldTweens, rewardsTweens;   // a number pops when it rises
    Ref<PartsBossGauge> partsBossGauge;
    Ref<PartsBossTotalDamage> partsBossTotalDamage;
    Ref<PartsSkillWindow> partsSkillWindow;
    Ref<PartsCrownIcon> partsCrownIcon;   // of the grand arena
    Ref<NoMoreTimeWarning> noMoreTime;    // of the tower's floors
    Ref<SceneObject> rehearsalIcon;

    BattleManager* battleManager = nullptr;
    int gold = 0;
    int shownSeconds = -1;
    float timeScale = 1;   // before the pause
    bool isPauseDue = false;
};
