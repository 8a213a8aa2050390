// The map of one area: its quests with the roads between them, and the player's favourite, who stands at one of them. It
// is put over the landscape, and the cameras there keep it in its place.
#pragma once

#include "data/SystemIdDefine.h"
#include "modes/quest/map/PartsMapBase.h"

class PartsQuestContentsMapPoint;
class PartsQuestDungeonPoint;
class PartsQuestPoint;
class UISprite;

class PartsQuestMap final : public PartsMapBase {
public:
    Action<int> EnablePartsQuestPoint, DisablePartsQuestPoint;   // a tap on a quest; the second when it is locked
    Action<int> EnablePartsContentMapPoint;    // a tap on the way to another feature, an eSystemId
    Action<int> DisablePartsContentMapPoint;   // a locked one: the quest that opens it
    Action<int> EnablePartsDungeonPoint, DisablePartsDungeonPoint;   // a tap on the way into a dungeon, with its area
    void SetNextArrowIcon(Ref<SceneObject> icon);   // of which it keeps a copy

    void Initialize(int areaId, bool animate);   // the quests of the area, still unseen; animate: they fall at once
    void QuestPointsFall(Action<> onFallen = nullptr);
    void HideQuestPoints();
    void FitScreen();   // from now on, where no camera moves over it
    void UpdateQuestChallengeCount(int questId);

    // The figure. The screen puts it at a quest, and lets it run there.
    void SetCharaPosQuest(int questId);
    void SetCharaWorldPos(Vector3 position);
    void CharaRunning(Vector3 from, Action<> onArrived = nullptr);   // from so far away to where it stands
    void CharaRunningForAreaClear(Action<> onArrived = nullptr);     // to the area's last quest
    void PlayCharaJoyAnim();

    // Each of the two difficulties remembers a quest to which it returns.
    void UpdateNormalQuestId(bool isReleased);   // before a change to the normal quests; whether this area is open
    void UpdateHardQuestId();
    void SetQuestId(int questId) const;

    static bool IsAreaQuestAllClear(int areaId);

    int StartQuestId = -1;   // where the figure is to stand after the next Initialize; -1: as it follows
    int CurrentQuestId() const { return currentQuestId; }
    int ActiveQuestNum() const { return activeQuests; }   // places up to the newest quest that he has reached; -1: none
    Ref<PartsQuestDungeonPoint> FirstDungeonPoint() const;   // may be missing
    const List<Ref<PartsQuestPoint>>& CurQuestPointList() const { return questPointList; }

    int ActiveQuestPointNum() const override { return questListIndex.Count(); }
    int GetScrollWidth() const override;

private:
    void InitializeMapPoint();
    void createContentsMapPoint();
    void createDungeonPoints();
    void InitializeRoad();
    int GetStartQuest() const;
    Ref<PartsQuestPoint> FindPoint(int questId) const;
    void PlaceNextArrow();
    void Run(Vector3 to, bool isSeen, Action<> onArrived);
    Routine questPointsFall(Action<> onFallen);

    int areaId = SystemIdDefine::AREA_ID_DEFAULT_MIN;
    bool isFitting = false;   // the screen
    List<int> questListIndex;   // by their numbers in the area; 0 where a number is missing

    // One for each place; those of larger areas stay for later, hidden. A road leads to the point of its own place.
    List<Ref<PartsQuestPoint>> questPointList;
    List<Ref<UISprite>> questRoads;
    Ref<PartsQuestContentsMapPoint> questContentsPoint;
    List<Ref<PartsQuestDungeonPoint>> questDungeonPoints;

    Ref<SceneObject> nextArrowIcon;   // over the quest that comes next
    int nextArrowQuestId = -1;
    int latestQuestId = -1;   // before the first locked one
    int currentQuestId = -1;
    int activeQuests = -1;
};
