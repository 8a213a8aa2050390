// A quest on the map of a story event: its number, who waits there, and the stars that the player has, or a lock. It
// shows a material that can be found there, and hard ones how often they can be fought today.
#pragma once

#include "modes/rizuzuz/map/EventMapPoint.h"

class CustomUILabel;
enum class eInventoryType : int;
namespace Master {
struct RizuzuzQuest;
}

class PartsRizuzuzQuestPoint : public EventMapPoint {
public:
    NAMED_ENUM_IN_CLASS(RizuzuzQuestIconStatus, NONE, QUEST_UNLOCK, QUEST_LOCK, QUEST_CLEAR)

    // Both handlers get the quest; the second one when it is locked.
    void Initialize(int questId, Action<int> onTap, Action<int> onTapDisabled);
    void UpdateQuestChallengeCount();

    // Something to read about the quest; without a handler it can only be seen.
    void SetPinIcon(int iconId, Action<> onTapPin);
    void SetStoneIconOffset(Vector3 offset);   // makes room for the figure
    void SetStageInfoActive(bool active) override;
    void SetButtonColliderActive(bool active) override;

    int GetQuestId() const { return questId; }
    RizuzuzQuestIconStatus CurIconStatus() const { return status; }

    void Fields(FieldList& list) override;

protected:
    void Wake() override;

private:
    int Id() const override { return questId; }
    void SetStatus(const Master::RizuzuzQuest& quest);
    void ShowStars(int count);
    void ShowNumber(int number);
    void SetPieceIcon(const Master::RizuzuzQuest& quest);
    int FindMaterial(const Master::RizuzuzQuest& quest) const;   // 0: none

    Ref<UISprite> questPoint;
    Ref<SceneObject> newLight;   // around one that waits to be cleared
    Ref<SceneObject> commonStarParent;
    List<Ref<SceneObject>> commonStar;
    Ref<SceneObject> questIconStoneParent;
    Ref<UITexture> questIconStone;
    Ref<SceneObject> stageNumParentObject;
    Ref<UISprite> questUISpriteLeft, questUISpriteRight;
    Ref<SceneObject> challengePlate;
    Ref<CustomUILabel> questRemainChallengeText;
    Ref<UITexture> pinIconTexture;
    Ref<CustomUIButton> pinIconButton;

    int questId = 0;
    RizuzuzQuestIconStatus status = RizuzuzQuestIconStatus::NONE;
    Vector3 stoneBasePos;
    bool isStageClear = false, isPinIconEnable = false, activePieceIcon = false;
};

// A larger one, which bears a name.
class PartsRizuzuzQuestLargePoint final : public PartsRizuzuzQuestPoint {
public:
    void SetName(const std::string& name);
    void SetStageInfoActive(bool active) override;

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> nameLabel;
    Ref<SceneObject> nameParentObject;
};
