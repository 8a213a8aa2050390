// The roads on the map of a story event. Each leads from what opens a quest or quiz to it, is dark where the player
// can't go yet, and not to be seen before its route has opened.
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzMultiRouteParameter.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestCondition.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "data/master/rizuzuz/MasterRizuzuzQuizCondition.h"
#include "engine/ui/UISprite.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestOtherPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/map/RizuzuzRoutes.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"
#include "player/RizuzuzTempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/RizuzuzReserves.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/BlockLayerManager.h"

using namespace RizuzuzUtility;
using RouteType = RizuzuzDefine::eMultiRouteParamType;

static constexpr Color OPEN = WHITE, CLOSED{0.5f, 0.5f, 0.5f, 1};

void PartsRizuzuzMap::InitializeRoads()
{
    // Roads are kept and used again: all are cleared and the count starts at 0. NewRoad hands them
    // out in order and makes another only when they run out, so with 5 there and 7 needed it makes
    // 2.
    for (const Shared<QuestPointRoadParam>& road : roadParams)
        road->Clear();
    roadsInUse = 0;
    for (Ref<PartsRizuzuzQuestPoint> point : questPointList)
        LeadToQuest(*point);
    for (Ref<PartsRizuzuzQuestOtherPoint> point : quizPointList)
        LeadToQuiz(*point);
    // A road is held back with the quest at either of its ends; quizzes don't count here. The
    // other roads stay at alpha 0 until SetRoadsAlpha.
    auto isHeldBackAt = [this](PointType type, int id) {
        return type == PointType::Quest && hideQuestListIndex.Contains(id);
    };
    for (const Shared<QuestPointRoadParam>& road : roadParams)
        if (isHeldBackAt(road->FromPointType, road->FromPointId) || isHeldBackAt(road->ToPointType, road->ToPointId))
            road->SetHideLock();
        else
            road->SetAlpha(0);
    ColorRoads();
}

// Those of routes that the player has left behind are dark again, so that the light ones lead on.
void PartsRizuzuzMap::ColorRoads()
{
    // If the next quest belongs to a route that begins with 21, a road from 20 is dark and one
    // from 21 light. With -1, no road counts as left behind.
    int firstOfRoute = isMultiRoute && nextArrowQuestId != -1 ? RizuzuzRoutes::FirstQuestOf(nextArrowQuestId) : -1;
    for (const Shared<QuestPointRoadParam>& road : roadParams) {
        // The first case that fits decides: a road to a quiz is light, one from a quiz needs it
        // cleared, and only then do routes or cleared quests count.
        bool isOpen = road->ToPointType == PointType::Quiz       ? true
                      : road->FromPointType == PointType::Quiz ? IsQuizClear(road->FromPointId)
                      : isMultiRoute                             ? road->FromPointId >= firstOfRoute
                                                                 : IsClearQuest(road->FromPointId);
        road->SetColor(isOpen ? OPEN : CLOSED);
    }
}

Ref<QuestPointRoadParam> PartsRizuzuzMap::NewRoad()
{
    if (roadsInUse == roadParams.Count())
        roadParams.Add(MakeShared<QuestPointRoadParam>(
            resourceMgr->InstantiateAndGetComponent<UISprite>(eResourceId::QUEST_MAP_ROAD, roadParent)));
    return roadParams[roadsInUse++].Get();
}

// A quiz that opens the quest stands on its way; then no other road leads there.
void PartsRizuzuzMap::LeadToQuest(const PartsRizuzuzQuestPoint& point)
{
    int questId = point.GetQuestId();
    // A quiz without a point on the map can't be where a road starts, so the road then comes from
    // the quest in the condition.
    if (auto quiz = GetQuestUnlockQuiz(questId); quiz && GetQuizPoint(quiz->quiz_id)) {
        NewRoad()->Lead(PointType::Quiz, quiz->quiz_id, PointType::Quest, questId, GetQuizPointPos(quiz->quiz_id),
                        GetQuestPointPos(questId));
        return;
    }
    auto condition = SelectedEvent().MasterRizuzuzQuestConditionDic.Get(questId, nullptr);
    // Only the first quest of the condition gets a road, and 0 stands for none. On a map of
    // routes, IsRoadFrom has to agree as well.
    int from = condition ? condition->condition_quest_id[0] : 0;
    if (GetQuestPoint(from) && (!isMultiRoute || RizuzuzRoutes::IsRoadFrom(from)))
        NewRoad()->Lead(PointType::Quest, from, PointType::Quest, questId, GetQuestPointPos(from),
                        GetQuestPointPos(questId));
}

void PartsRizuzuzMap::LeadToQuiz(const PartsRizuzuzQuestOtherPoint& point)
{
    int quizId = point.GetDataId();
    auto conditions = masterDataMgr->masterRizuzuzQuizCondition->GetListWithEventIdAndQuizId(
        SelectedEvent().SelectedEventId, quizId);
    int from = conditions.IsEmpty() ? 0 : conditions[0]->condition_quest_id;
    if (GetQuestPoint(from))
        NewRoad()->Lead(PointType::Quest, from, PointType::Quiz, quizId, GetQuestPointPos(from),
                        GetQuizPointPos(quizId));
}

Ref<QuestPointRoadParam> PartsRizuzuzMap::GetRoad(PointType toType, int toId) const
{
    for (const Shared<QuestPointRoadParam>& road : roadParams)
        if (road->LeadsTo(toType, toId))
            return road.Get();
    return nullptr;
}

void PartsRizuzuzMap::SetRoadsAlpha(float alpha)
{
    // Roads that aren't to be seen are set to 0 whatever the alpha, so that a fade can't bring
    // them out.
    for (const Shared<QuestPointRoadParam>& road : roadParams)
        road->SetAlpha(IsRoadShown(*road) ? alpha : 0);
}

bool PartsRizuzuzMap::IsRoadShown(const QuestPointRoadParam& road) const
{
    if (!road.Active() || (isMultiRoute && IsLockRoutePoint(road.ToPointId)))
        return false;
    // A road to a quest is shown even while it is dark, one to a quiz only once the quiz is
    // unlocked.
    return road.ToPointType == PointType::Quest || IsUnlockQuiz(road.ToPointId);
}

// While the opening of a route is still to be shown, nothing after the next quest is there.
bool PartsRizuzuzMap::IsLockRoutePoint(int questId) const
{
    if (nextArrowQuestId == -1)
        return false;
    // Say 11 is next, on a route of 11 to 15. While the mark is set, 12 is locked and 11 is not.
    // Once it is cleared, 12 to 15 are free, as their route begins with 11, and 16, which begins
    // another, stays locked.
    return CheckRizuzuzSave(eSaveType::ROUTE_UNLOCK_RESERVE)
               ? questId > nextArrowQuestId
               : RizuzuzRoutes::FirstQuestOf(questId) > nextArrowQuestId;
}

bool PartsRizuzuzMap::IsExistLockRoute() const
{
    if (!isMultiRoute || nextArrowQuestId == -1)
        return false;
    // A route whose quest lies beyond the next one is still closed, and one such is enough.
    for (auto route : RizuzuzRoutes::RowsOf(RouteType::Route, questListIndex))
        if (route->quest_id > nextArrowQuestId)
            return true;
    return false;
}

void PartsRizuzuzMap::SetScrollExtension(float& left, float& right) const
{
    for (auto extension : RizuzuzRoutes::RowsOf(RouteType::ScrollExtension, questListIndex)) {
        if (!IsUnlockQuest(extension->quest_id))
            continue;
        // The sign tells the side: -300 widens the left by 300, and 200 the right by 200. Several
        // add up, on top of what the caller passes in.
        auto width = static_cast<float>(extension->param[0]);
        (width < 0 ? left : right) += std::abs(width);
    }
}

// The camera shows where the new route lies, and then its quests fall one after the other.
Routine PartsRizuzuzMap::RouteUnlockCoroutine(Ref<PartsRizuzuzWorldMap> world, Action<> onEnd)
{
    constexpr float QUEST_POINT_DELAY = 0.04f;
    TouchBlock untilShown(BlockLayerManager::eColliderType::BUTTON);
    while (waitVignettingEffect || (unitSkeletonController && unitSkeletonController->IsPause()))
        co_await NextFrame();
    // Has to come before SetRoadsAlpha, as IsLockRoutePoint keeps the new route's roads hidden
    // while the mark is set, and before onEnd, which leads back to UnlockRoute and would start
    // this again.
    ResetRizuzuzSave(eSaveType::ROUTE_UNLOCK_RESERVE);
    for (auto extension : RizuzuzRoutes::RowsOf(RouteType::ScrollExtension, {nextArrowQuestId}))
        if (world && extension->quest_id == nextArrowQuestId) {
            co_await world->CameraControlTarget()->MoveToScrollEnd(extension->param[0] > 0);
            break;
        }
    int last = RizuzuzRoutes::LastQuestOf(nextArrowQuestId);
    for (int i = 0; i < questListIndex.Count(); i++) {
        // The next quest itself wasn't locked, so with 11 next and 15 last only 12 to 15 fall,
        // 0.04 s apart. The lists questListIndex and questPointList have to keep the same order,
        // as one index serves both.
        if (questListIndex[i] <= nextArrowQuestId || questListIndex[i] > last)
            continue;
        questPointList[i]->SetButtonColliderActive(true);
        questPointList[i]->FallAnimation();
        co_await Seconds(QUEST_POINT_DELAY);
    }
    SetRoadsAlpha(1);
    untilShown.Lift();
    onEnd();
}
