// The map of one area: its quests with the roads between them, and the player's favourite, who stands at one of them.
#pragma once

#include "modes/quest/map/PartsMapBase.h"
#include "engine/base/Callback.h"

class PartsQuestPoint;
class UISprite;
class UnitSkeletonController;

class PartsQuestMap final : public PartsMapBase {
public:
    // Both get a quest; the second one when it is locked.
    Action<int> EnablePartsQuestPoint, DisablePartsQuestPoint, EnablePartsContentMapPoint, DisablePartsContentMapPoint;

    void SetNextArrowIcon(Ref<SceneObject> icon) { nextArrowIcon = icon; }
    void Wake() override;
    void UpdateNormalQuestId(bool) {}
    void UpdateHardQuestId();
    void UpdateQuestChallengeCount(int) {}
    void SetCharaActive(bool on);
    Vector3 GetQuestStartEffectPos() { return charaObj()->LocalPosition() + sceneObject->LocalPosition(); }
    void Initialize(int areaId, bool animate = false);   // the quests of the area, still unseen
    void QuestPointsFall(Action<> onFallen = nullptr);
    void HideQuestPoints();
    void CharaRunning(Vector3 from, Action<> end);   // comes running from this side
    void SetCharaPosQuest(int questId);
    void SetQuestId(int questId) const;   // to which its tab returns

    static bool IsAreaQuestAllClear(int areaId);

    int StartQuestId = -1;   // where the figure is to stand after the next Initialize; -1: as it follows
    int CurrentQuestId() const { return currentQuestId; }
    const List<Ref<PartsQuestPoint>>& CurQuestPointList() const { return questPointList; }


private:
    Ref<PartsQuestPoint> FindPoint(int questId) const;
    int FindStartQuest(int areaId) const;
    void InitializeRoads();
    Routine Fall(Action<> onFallen);

    Ref<SceneObject> roadParent, pointParent;
    Ref<SceneObject> nextArrowIcon;   // over the quest that comes next

    List<Ref<PartsQuestPoint>> questPointList;   // in their order; those of larger areas stay for later, hidden
    List<Ref<UISprite>> questRoads;
    int pointCount = 0;
    int nextArrowQuestId = -1, latestQuestId = -1;
    int currentQuestId = -1;
};
