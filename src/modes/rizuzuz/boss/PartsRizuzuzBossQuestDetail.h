// What the player sees of an event's boss before he fights him: the boss himself, what is left of his life, what
// there is to win and what it costs. The special one also shows his present round, and who stands by him there.
#pragma once

#include "modes/quest/detail/PartsQuestDetailBase.h"
#include "outgame/item/ItemIconRow.h"

class ParticleSystem;
class PartsDropRewardList;
class PartsRizuzuzBossSkip;
class TweenAlpha;
class UIPanel;
class UIProgressBar;
class UnitInfoVerSkeleton;
class UnitSkeletonController;
namespace Master {
struct RizuzuzBoss;
struct RizuzuzSpecialBattle;
}

class PartsRizuzuzBossQuestDetail final : public PartsQuestDetailBase {
public:
    void Settings(int questId, const QuestDetailCallbacks& given) override;   // the id is that of the boss
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override { destroyEnemyUnit(); }
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void onEditButtonDisabled() override;

    void setParameter();
    void ShowBossInfo();
    void ShowFirstRewards();
    void ShowTreasures();
    void updateBossTicketLabel(int useTicketNum);
    void createEnemyUnit(int prefabId, float size, float height);
    void destroyEnemyUnit();
    void SetSpecialBattle();
    void ShowCourt();
    void onClickBossDetailButton() const;

    Ref<CustomUILabel> beforeTicketLabel, afterTicketLabel, bossDailyKillCountLabel, bossKillNum;
    Ref<PartsRizuzuzBossSkip> skip;
    Ref<SceneObject> specialBattleUse, specialBattleUnuse;   // only with the special boss, only with the others
    Ref<CustomUILabel> specialBattleModeLabel, specialBattleTypeLabel;
    Ref<CustomUIButton> specialBattleTicketInfoButton;

    Ref<ParticleSystem> embers;   // before the boss
    Ref<SceneObject> bossParent, specialBattleUnitGroupParent, specialBattlePointCounterParent;
    Ref<UIPanel> bossUiPanel;                   // before the boss
    List<Ref<SceneObject>> difficultyObjcts;    // signs, by difficulty
    Ref<CustomUILabel> bossLevelLabel, bossHpLabel, bossChallengeNumLabel;
    Ref<SceneObject> bossLife;
    Ref<UIProgressBar> bossHpSlider;
    List<std::string> plainGauge;   // its pictures; rounds of the special boss have others
    Ref<CustomUIButton> bossDetailButton;

    Ref<TweenAlpha> firstCompleteItemAlpha, secondCompleteItemAlpha;   // take turns where one line is too short
    Ref<PartsDropRewardList> dropRewardList;

    Ref<const Master::RizuzuzBoss> rizuzuzBoss;
    Ref<const Master::RizuzuzSpecialBattle> round;   // of the special boss
    int execSkipCount = 1;
    int dialogDepth = 0;
    int bossUnitPrefabId = 0;
    Ref<UnitSkeletonController> bossUnitSkeletonCtrl;
    Ref<SceneObject> bossAuraEffect, specialBattlePointObject;
    List<Ref<UnitInfoVerSkeleton>> specialBattleUnitList;
    ItemIconRow firstCompleteItems, secondCompleteItems;
};
