// The map of one area of a story event: its quests, quizzes and bosses with the roads between them, and the figure of
// the player, who stands at one of them. It is laid over the landscape, and the camera there keeps it in its place.
// Each source shows one side of it:
//
//     PartsRizuzuzMap    how an area is built, and where the figure and the arrows stand
//     EventMapRoads      the roads, and the routes that open one after the other
//     EventMapFalls      how everything falls into its place, and what a quiz does when it was answered
//     EventMapBosses     the bosses, their points, and what shines around them
#pragma once

#include "data/SystemIdDefine.h"
#include "modes/quest/map/PartsMapBase.h"
#include "modes/rizuzuz/map/QuestPointRoadParam.h"

class MapEventEffectData;
class PartsRizuzuzQuestBossPoint;
class PartsRizuzuzQuestOtherPoint;
class PartsRizuzuzQuestPoint;
class PartsRizuzuzWorldMap;
enum class eResourceId : int;
enum class eRizuzuzBossDifficulity : int;
namespace Master {
struct RizuzuzBoss;
struct RizuzuzQuestArea;
}

class PartsRizuzuzMap final : public PartsMapBase {
public:
    using Difficulity = eRizuzuzBossDifficulity;
    using PointType = RizuzuzDefine::eQuestPointType;

    struct Handlers {
        Action<int> questPoint, disableQuestPoint;       // a tap on a quest; the second when it is locked
        Action<int> questBossPoint, disableQuestBossPoint;
        Action<int> description;                          // a tap on a pin, with what it tells
        Action<> checkAndExecMapEvent;                    // a quiz was answered for the first time
        Action<> pointsFall;                              // after each fall of the points
    };
    void SetHandlers(Handlers given) { handlers = std::move(given); }
    void SetNextArrowIcon(Ref<SceneObject> icon);   // of which it keeps copies

    void Initialize(int areaId);   // still unseen
    int CurrentNormalQuestId = -1, CurrentHardQuestId = -1;   // where each side begins, if it is there
    void UpdateActiveQuestInfo();      // something has opened while the map is seen
    void UpdateHideQuestListIndex();   // quests that nothing holds back any more; they still have to appear

    // Quests
    const List<int>& CurQuestIndexList() const { return questListIndex; }
    List<int> CurValidQuestIndexList() const;   // up to the newest that the player has reached
    const List<Ref<PartsRizuzuzQuestPoint>>& CurQuestPointList() const { return questPointList; }
    Ref<PartsRizuzuzQuestPoint> GetQuestPoint(int questId) const;   // null: not here
    Vector2 GetQuestPointPos(int questId) const;
    int CurrentQuestId() const { return currentQuestId; }   // where the figure stands
    int GetStartPointIndex() const;
    int GetStartPointQuestId() const;
    void UpdateQuestChallengeCount(int questId);
    void SetQuestPointActive(bool active);
    void SetQuestPointStageInfoActive(bool active);
    void HideQuestPoints();   // and those of the bosses
    void SetPointsVisible(bool visible);   // and the roads: a scene may want to be alone
    int ActiveQuestPointNum() const override { return questListIndex.Count(); }
    int GetScrollWidth() const override;
    int GetScrollHeight() const override;

    // Quizzes. The first right answer is celebrated: with a story, a mark, and what it gives.
    void CelebrateQuiz(int quizId, Action<> onEnd);
    Ref<PartsRizuzuzQuestOtherPoint> GetQuizPoint(int quizId) const;   // null: not here
    Vector2 GetQuizPointPos(int quizId) const;

    // The figure and the arrows
    void SetCharaPos(int pointIndex);
    void SetCharaPosQuest(int questId);
    void SetNextArrowVisible(bool visible);
    Vector3 GetQuestStartEffectGlobalPos() const;

    // Roads and routes
    Ref<QuestPointRoadParam> GetRoad(PointType toType, int toId) const;   // null: none leads there
    void HideRoads() { SetRoadsAlpha(0); }
    bool IsExistLockRoute() const;
    void SetScrollExtension(float& left, float& right) const;   // adds what the open routes need
    Routine RouteUnlockCoroutine(Ref<PartsRizuzuzWorldMap> world, Action<> onEnd);

    // The points fall one after the other. Without an animation they are there at once.
    void QuestPointsFall(Action<> onFallen, bool useFallAnimation = true, bool initWait = true);
    void QuestAppearPointFall(Action<> onFallen = nullptr);   // only those that nothing holds back any more
    bool IsQuestPointFalling() const { return isQuestPointFalling; }

    // Bosses: each has its place in this list, for its point and its figure
    const List<Ref<const Master::RizuzuzBoss>>& BossDataList() const { return rizuzuzBossDataList; }
    int GetBossPointIndex(Difficulity difficulty) const;   // -1: none
    Ref<PartsRizuzuzQuestBossPoint> GetBossPoint(Difficulity difficulty) const;
    Vector3 GetBossPointPosition(int index) const;
    void BossPointFallAnimation(int index);
    void EnemyLanding(int index, bool isUnlocked) override;
    void SetEnemyCharaActive(int index, bool active);
    void SetAllEnemyCharaActive(bool active);
    void UpdateBossSelectedArrow();
    void CreateBgBoss(Ref<PartsRizuzuzWorldMap> world);   // those that are part of the landscape
    Vector3 GetQuestStartEffectEnemyPos(int bossId) const;

    // Effects that scenes leave on the map
    Dictionary<int, Ref<MapEventEffectData>>& EventMapEffectDictionary() { return eventMapEffectDictionary; }

private:
    void ListQuests();
    bool IsHeldBack(int questId) const;   // until another quest opens
    int CountActiveQuests() const;

    void InitializeMapPoint();
    Ref<PartsRizuzuzQuestPoint> TakePoint(List<Ref<PartsRizuzuzQuestPoint>>& pool, int& used, eResourceId resource);
    void SetPinIcons();
    void PlaceNextArrow();
    void SetCharaPoint(int pointIndex);

    void InitializeQuizzes();
    void OnClickQuizPoint(int quizId);
    void OnQuizDialogFinish();
    void StampQuiz(int quizId, Action<> onEnd);

    void InitializeRoads();
    Ref<QuestPointRoadParam> NewRoad();
    void ColorRoads();
    void LeadToQuest(const PartsRizuzuzQuestPoint& point);
    void LeadToQuiz(const PartsRizuzuzQuestOtherPoint& point);
    void SetRoadsAlpha(float alpha);
    bool IsRoadShown(const QuestPointRoadParam& road) const;
    bool IsPointViewEnable(PointType type, int id) const;
    bool IsLockRoutePoint(int questId) const;

    Routine questPointsFallCoroutine(Action<> onFallen, bool useFallAnimation, bool initWait);
    Routine questAppearPointFallCoroutine(Action<> onFallen);
    bool DropQuestPoint(int index, bool useFallAnimation);   // false: it stays away
    bool DropQuizPoint(PartsRizuzuzQuestOtherPoint& point, bool useFallAnimation);
    bool IsBossPointDue(const Master::RizuzuzBoss& boss) const;

    void ListBosses();
    void InitializeBossPoints();
    void LightAura(int index);

    Handlers handlers;
    int areaId = 0;
    Ref<const Master::RizuzuzQuestArea> areaData;
    bool isHard = false, isMultiRoute = false;

    List<int> questListIndex, hideQuestListIndex;   // all of the area's quests; those that are still held back
    List<Ref<PartsRizuzuzQuestPoint>> questPointPool, questLargePointPool;   // they stay for the next area
    List<Ref<PartsRizuzuzQuestPoint>> questPointList;                        // one for each quest
    List<Ref<PartsRizuzuzQuestOtherPoint>> questOtherPointPool, quizPointList;
    List<Shared<QuestPointRoadParam>> roadParams;
    int roadsInUse = 0;

    Ref<SceneObject> nextArrow, bossSelectedArrow;
    int nextArrowQuestId = -1;   // over the quest that comes next
    int latestQuestId = -1;      // before the first locked one
    int currentQuestId = -1;
    int activeQuests = 0;
    int fallPointIndex = -1;     // where the figure lands
    bool isQuestPointFalling = false, waitVignettingEffect = true;

    List<Ref<const Master::RizuzuzBoss>> rizuzuzBossDataList;
    List<Ref<PartsRizuzuzQuestBossPoint>> questBossPointList;
    List<Ref<::UnitSkeletonController>> bgBossSkeletonList;   // by the same places, null where nobody stands
    Dictionary<Difficulity, Ref<SceneObject>> bossAuraEffects;
    List<Routine> trackTargetCoroutines;
    Dictionary<int, Ref<MapEventEffectData>> eventMapEffectDictionary;
};
