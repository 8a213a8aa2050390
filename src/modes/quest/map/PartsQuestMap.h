// The map of one area: its quests with the roads between them, and the player's favourite, who stands at one of them.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class PartsQuestPoint;
class UISprite;
class UnitSkeletonController;

class PartsQuestMap final : public Component, private ManagerReferences {
public:
    // Both get a quest; the second one when it is locked.
    Action<int> EnablePartsQuestPoint, DisablePartsQuestPoint;

    void LoadSDChara(int unitId);
    void Initialize(int areaId);   // the quests of the area, still unseen
    void QuestPointsFall(Action<> onFallen = nullptr);
    void HideQuestPoints();
    void CharaLanding();
    void CharaRunning(float fromX);   // comes running from this side
    void SetCharaPosQuest(int questId);
    void SetQuestId(int questId) const;   // to which its tab returns

    static bool IsAreaQuestAllClear(int areaId);

    int StartQuestId = -1;   // where the figure is to stand after the next Initialize; -1: as it follows
    int CurrentQuestId() const { return currentQuestId; }
    const List<Ref<PartsQuestPoint>>& CurQuestPointList() const { return questPointList; }

    void Fields(FieldList& list) override;

private:
    Ref<PartsQuestPoint> FindPoint(int questId) const;
    int FindStartQuest(int areaId) const;
    void InitializeRoads();
    Routine Fall(Action<> onFallen);

    Ref<SceneObject> roadParent, pointParent, charaParent;
    Ref<SceneObject> nextArrowIcon;   // over the quest that comes next

    List<Ref<PartsQuestPoint>> questPointList;   // in their order; those of larger areas stay for later, hidden
    List<Ref<UISprite>> questRoads;
    int pointCount = 0;
    int nextArrowQuestId = -1, latestQuestId = -1;
    int currentQuestId = -1;
    Ref<UnitSkeletonController> unitSkeletonController;
};
