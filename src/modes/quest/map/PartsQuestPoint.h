// A quest on its area's map: its number, who waits there, the stars that the player has, or a lock. It falls into its
// place.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;
class UIWidget;
namespace Master {
struct QuestData;
}

class PartsQuestPoint final : public Component {
public:
    enum class QuestIconStatus : int { NONE, MAIN_QUEST_UNLOCK, MAIN_QUEST_LOCK, MAIN_QUEST_CLEAR };

    // Both get the quest; the second one when it is locked.
    void Initialize(const Master::QuestData& quest, int displayNumber, Action<int> onTap, Action<int> onTapDisabled);
    void FallAnimation();
    void Hide();

    int GetQuestId() const { return questId; }
    QuestIconStatus CurIconStatus() const { return status; }

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> body;            // what falls
    Ref<UIWidget> questPointWidget;   // shows and hides all of it
    Ref<UISprite> questPoint;
    Ref<UITexture> questIcon;
    Ref<CustomUILabel> questNumber, questRemainChallengeText;
    List<Ref<SceneObject>> commonStar;
    Ref<SceneObject> commonStarParent, commonIconLock;
    Ref<CustomUIButton> questPointButton;

    int questId = 0;
    QuestIconStatus status = QuestIconStatus::NONE;
};
