// The details of the dungeon's next floor: whose shadows wait there, or its boss; who of the player's own can still fight;
// and what can be won.
#pragma once

#include "data/DungeonTempData.h"
#include "modes/quest/detail/PartsQuestDetailBase.h"
#include "outgame/item/ItemIconRow.h"

class UIProgressBar;
class UiSkeletonController;
class UnitIcon;

class PartsDungeonDetail final : public PartsQuestDetailBase {
public:
    void SetDungeonDetailData(const DungeonDetailData& data);
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    void ShowShadows(const DungeonQuest& floor);
    void ShowBoss(const DungeonQuest& floor, const Master::DungeonQuestData& quest);
    void CreateBossFigure(int enemyId, const Master::DungeonQuestData& quest);
    void ShowWhoCanFight();
    void ShowRewards(const DungeonDetailData& data, bool isBoss);
    UnitIcon& IconAt(List<Ref<UnitIcon>>& icons, int place, SceneObject& row, float step);

    Ref<CustomUILabel> enemeyNameLabel, enemeyPowerLabel, canBattleUnitLabel, currentFloorLabel, restReturnLabel;
    Ref<SceneObject> npcGroupParent, enemyParent;
    Ref<SceneObject> bossGroupParent, bossParent;
    Ref<UIProgressBar> bossHpSlider;
    Ref<CustomUILabel> bossHpLabel, bossNameLabel, bossLevelLabel;
    Ref<SceneObject> memberParent;   // his own units, the fittest first
    Ref<SceneObject> itemParent;

    List<Ref<UnitIcon>> unitIconList, memberIcons;
    ItemIconRow itemIcons;
    Ref<UiSkeletonController> bossUnitSkeletonCtrl;
};
