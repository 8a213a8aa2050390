// A quest on its area's map: its number, who waits there, and the stars that the player has, or a lock. Hard ones also
// show whose memory can be found there, and how often they can be fought today.
#pragma once

#include "modes/quest/map/PartsMapPoint.h"

class CustomUILabel;
namespace Master {
struct QuestData;
}

class PartsQuestPoint final : public PartsMapPoint {
public:
    enum class QuestIconStatus : int { NONE, MAIN_QUEST_UNLOCK, MAIN_QUEST_LOCK, MAIN_QUEST_CLEAR };

    // Both handlers get the quest; the second one when it is locked.
    void Initialize(int displayNumber, const Master::QuestData& quest, Action<int> onTap, Action<int> onTapDisabled);
    void InitializeEmpty();   // no quest lies here
    void UpdateQuestChallengeCount();

    int GetQuestId() const { return questId; }
    QuestIconStatus CurIconStatus() const { return status; }

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void ShowStars(int count);
    void ShowNumbers(int displayNumber);

    Ref<UISprite> questPoint;
    Ref<SceneObject> newLight;   // around one that waits to be cleared
    Ref<SceneObject> commonStarParent;
    List<Ref<SceneObject>> commonStar;
    Ref<SceneObject> questIconStoneParent;
    Ref<UITexture> questIconStone;
    Ref<UISprite> areaUISpriteLeft, areaUISpriteRight, questUISpriteLeft, questUISpriteRight;
    Ref<SceneObject> challengePlate;
    Ref<CustomUILabel> questRemainChallengeText;

    int questId = 0;
    QuestIconStatus status = QuestIconStatus::NONE;
    Action<int> onPartsQuestPoint, onDisablePartsQuestPoint;
};
