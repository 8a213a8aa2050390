// What the player reads of the world raid's boss before he fights it: how much life all have left it, what the next box
// brings them, and when he gets new tries.
#pragma once

#include "modes/quest/detail/PartsQuestDetailBase.h"

class PartsEventRoboLlamaHpGauge;
class PartsSekaiDropRewardList;
class UIPanel;
class UnitSkeletonController;
namespace Master {
struct SekaiBossMode;
}

class PartsSekaiQuestDetail final : public PartsQuestDetailBase {
public:
    void Settings(int questId, const QuestDetailCallbacks& given) override;   // the id is that of a boss mode
    void StartHide() override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void onEditButtonDisabled() override;

    void createEnemyUnit(int enemyId);
    void ShowPeriod();
    void setChallengeCount();
    void OnRecovery(int count, bool isLimitIgnored);
    bool CanFight() const;

    Ref<PartsSekaiDropRewardList> dropRewardList;
    Ref<CustomUILabel> periodEndTimeLabel, challengeCountLabel, recoveryTimeLabel;
    Ref<CustomUIButton> rankingRewardButton, detailButton;
    Ref<PartsEventRoboLlamaHpGauge> bossHpGauge;
    Ref<CustomUILabel> bossNameLabel, bossLevelLabel;
    Ref<SceneObject> bossParent;
    Ref<UIPanel> overUIParent;   // before the boss

    Ref<const Master::SekaiBossMode> bossModeData;
    Ref<UnitSkeletonController> bossUnitSkeletonCtrl;
    Routine periodCoroutine, recoveryCoroutine;
    int bossDepth = 0;
    bool isOpen = false;   // the raid is held
};

namespace SekaiUtility {

// What is left to a player after new tries have come. Whoever had more than one can keep isn't cut.
int TriesAfterRecovery(int remaining, int added, int max, bool isLimitIgnored);

}
