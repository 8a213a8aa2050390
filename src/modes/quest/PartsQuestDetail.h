// What the player reads before he goes to a quest: who waits there, what it gives, how well he did, and what it costs.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "outgame/item/ItemIconRow.h"

class CustomUIButton;
class CustomUILabel;
class UnitIcon;
namespace Master {
struct QuestData;
}

class PartsQuestDetail final : public Component, private ManagerReferences {
public:
    void Settings(int questId, Action<> onEdit, Action<> onSkip);
    void UpdateConsumeInfo();   // stamina and how often he may fight here today

    void Fields(FieldList& list) override;

private:
    void ShowEnemies(const Master::QuestData& quest);
    void ShowDrops(const Master::QuestData& quest);
    void ShowRewards(const Master::QuestData& quest);
    void onEditButton();
    void ChangeTicketNum(int step);
    int getUseTicketMax() const;
    void onClickDisabledSkip();
    void openSkipTicketConfirmDialog();
    void Skip();

    Ref<CustomUILabel> questNumberLabel, questNameLabel;
    List<Ref<SceneObject>> stars;
    Ref<SceneObject> enemyParent, dropParent, rewardParent;
    Ref<CustomUILabel> beforeStaminaLabel, afterStaminaLabel, limitLabel;
    Ref<CustomUIButton> editButton, cancelButton, questCaptureButton;
    Ref<CustomUILabel> skipTicketNumLabel, useMultiTicketLabel;
    Ref<CustomUIButton> skipTicketButtonMulti, skipTicketPlusButton, skipTicketMinusButton;

    List<Ref<UnitIcon>> enemyIcons;
    ItemIconRow itemIcons, questCompleteItemIcons;
    int thisQuestId = 0;
    int stamina = 0;        // that it costs
    int useTicketNum = 1;   // runs that a skip takes
    int clearFlag = 0;
    Action<> onEditCallback, onSkipCallback;
};
