// What the player reads before he goes to a quest of the main story, or to train: who waits there, what it gives, how
// well he did, and what it costs.
#pragma once

#include "modes/quest/detail/PartsQuestDetailBase.h"
#include "modes/quest/detail/QuestDetailInfo.h"
#include "outgame/item/ItemIconRow.h"

class PartsQuestSkip;
class PartsQuestStaminaDisplay;
class PartsStarControl;
class TweenAlpha;

class PartsQuestDetail final : public PartsQuestDetailBase {
public:
    void Settings(int questId, const QuestDetailCallbacks& given) override;
    void FinishShow() override;
    void NotifyChangeStamina() override;

    void Fields(FieldList& list) override;

private:
    void Init() override;
    void onEditButton() override;
    void onEditButtonDisabled() override;

    void ShowDrops();
    void ShowRewards();
    void UpdateConsumeInfo();   // what the next run, or several at once, would cost him now

    Ref<CustomUILabel> questNumberLabel;
    Ref<PartsStarControl> stars;
    Ref<SceneObject> enemyParent, dropParent, IsBossLabelObject;
    Ref<TweenAlpha> firstCompleteItemAlpha, secondCompleteItemAlpha;   // take turns where there are too many for one line
    Ref<PartsQuestStaminaDisplay> staminaDisplay;
    Ref<CustomUILabel> limitLabel;
    Ref<CustomUIButton> questCaptureButton;
    Ref<PartsQuestSkip> skip;

    QuestDetailInfo info;
    int clearFlag = 0;            // stars
    int currentUserStamina = 0;   // when it was looked at last
    ItemIconRow itemIcons, firstCompleteItems, secondCompleteItems;
};
