// What the player reads before he fights a quest with others: who waits there, what it gives, and what he has left for it.
// From here he opens a lobby or looks for one.
#pragma once

#include "modes/quest/detail/PartsQuestDetailBase.h"
#include "outgame/item/ItemIconRow.h"

class UISprite;
namespace Master {
struct CooperationQuestData;
}

class PartsCoopQuestDetail final : public PartsQuestDetailBase {
public:
    void Settings(int questId, const QuestDetailCallbacks& given) override;
    void Fields(FieldList& list) override;

private:
    void ShowRewards(const Master::CooperationQuestData& quest, bool isCleared);
    void ShowWhatIsLeft();

    Ref<UISprite> difficultySprite;
    Ref<CustomUILabel> difficultyLabel, ticketLabel, challengeLabel;
    Ref<SceneObject> enemyParent, firstRewardParent, rewardParent;

    ItemIconRow firstRewardItemIcons, rewardItemIcons;
};
