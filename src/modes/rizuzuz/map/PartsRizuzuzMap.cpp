/*
 * Builds one area of the map from master data and the player's progress, then keeps the figure and
 * the arrows in place on it. Initialize lists the quests first, because the points, the count of
 * reached quests and the roads all refer to that list. questListIndex and questPointList run in
 * parallel, so one index serves both. UpdateActiveQuestInfo later brings a visible map up to date
 * without building it again. SetNextArrowIcon has to be called before the first Initialize.
 */
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"

#include "data/QuestDefine.h"
#include "data/RizuzuzRecords.h"
#include "data/master/rizuzuz/MasterRizuzuzMultiRouteParameter.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "data/master/rizuzuz/MasterRizuzuzQuestArea.h"
#include "engine/ui/UIPanel.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestBossPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestOtherPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestPoint.h"
#include "modes/rizuzuz/map/RizuzuzRoutes.h"
#include "player/RizuzuzTempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ScreenWrapper.h"

#include <charconv>

using namespace RizuzuzUtility;
using RouteType = RizuzuzDefine::eMultiRouteParamType;
using Status = PartsRizuzuzQuestPoint::RizuzuzQuestIconStatus;

// Two copies, since the arrow for the next quest and the one for the selected boss are placed and
// shown independently.
void PartsRizuzuzMap::SetNextArrowIcon(Ref<SceneObject> icon)
{
    nextArrow = SceneObject::Instantiate(*icon, sceneObject);
    bossSelectedArrow = SceneObject::Instantiate(*icon, sceneObject);
    nextArrow->SetActive(false);
    bossSelectedArrow->SetActive(false);
}

void PartsRizuzuzMap::Initialize(int newAreaId)
{
    areaId = newAreaId;
    isHard = RizuzuzDefine::IsHard(areaId);
    // Null for an area without a row. The scroll height is then 0 and the width comes from the
    // quests.
    areaData = SelectedEvent().MasterRizuzuzQuestAreaDic.Get(areaId, nullptr);
    ListQuests();
    ListBosses();
    InitializeMapPoint();
    activeQuests = CountActiveQuests();
    InitializeQuizzes();
    InitializeRoads();
}

// CountActiveQuests takes the place of the highest id for a count, so it relies on the dictionary
// yielding its ids in ascending order.
void PartsRizuzuzMap::ListQuests()
{
    questListIndex.Clear();
    for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
        if (quest->area_id == areaId)
            questListIndex.Add(questId);
    // Begins with every quest of the area, and the update strikes out those that are free. Later
    // updates only shorten the list, so a quest once released is not put back before the next
    // Initialize.
    hideQuestListIndex = questListIndex;
    UpdateHideQuestListIndex();
    SetActiveQuestCount(questListIndex.Count());
    isMultiRoute = !RizuzuzRoutes::RowsOf(RouteType::Route, questListIndex).IsEmpty() ||
                   !RizuzuzRoutes::RowsOf(RouteType::Road, questListIndex).IsEmpty();
}

void PartsRizuzuzMap::UpdateHideQuestListIndex()
{
    hideQuestListIndex.RemoveAll([this](int questId) { return !IsHeldBack(questId); });
}

// A row holds the quests from param[0] to param[1], both included, until quest_id is unlocked.
// With 10023102, 10023103 and gate 10023104, quest 10023102 is held while 10023104 is locked. One
// closed gate is enough, and a row whose quest_id is 0 holds nothing.
bool PartsRizuzuzMap::IsHeldBack(int questId) const
{
    for (auto row : RizuzuzRoutes::RowsOf(RouteType::AppearRoute, questListIndex))
        if (row->param[0] <= questId && questId <= row->param[1] && row->quest_id != 0 && !IsUnlockQuest(row->quest_id))
            return true;
    return false;
}

// Up to the highest that the server has told of. None of this area: 0.
int PartsRizuzuzMap::CountActiveQuests() const
{
    int highest = -1;
    for (const auto& [questId, record] : UserData::Instance()->EventQuestMapParameterDictionary)
        if (GetAreaId(questId) == areaId)
            highest = std::max(highest, questId);
    // If the highest is the third in the list, its index 2 gives 3. If nothing was found,
    // IndexOf(-1) gives -1 and the sum is 0.
    return questListIndex.IndexOf(highest) + 1;
}

List<int> PartsRizuzuzMap::CurValidQuestIndexList() const
{
    List<int> quests = questListIndex;
    quests.Resize(activeQuests);
    return quests;
}

Ref<PartsRizuzuzQuestPoint> PartsRizuzuzMap::TakePoint(List<Ref<PartsRizuzuzQuestPoint>>& pool, int& used,
                                                       eResourceId resource)
{
    // The pool grows only when all its points are taken. After an area with eight usual points,
    // one with five takes the first five again and leaves three over.
    if (used == pool.Count())
        pool.Add(resourceMgr->InstantiateAndGetComponent<PartsRizuzuzQuestPoint>(resource, pointParent));
    return pool[used++];
}

void PartsRizuzuzMap::InitializeMapPoint()
{
    // Points left over from a larger area would otherwise stay on the map, so all are switched off
    // before any is taken again.
    for (const auto* pool : {&questPointPool, &questLargePointPool})
        for (Ref<PartsRizuzuzQuestPoint> point : *pool)
            point->SetActive(false);
    questPointList.Clear();
    scrollWidth = 0;
    nextArrowQuestId = latestQuestId = -1;
    nextArrow->SetActive(false);
    bossSelectedArrow->SetActive(false);

    int usual = 0, large = 0, before = -1;
    for (int questId : questListIndex) {
        const Master::RizuzuzQuest& quest = *SelectedEvent().MasterRizuzuzQuestDic[questId];
        auto icon = RizuzuzRoutes::LargeIconOf(questId);
        Ref<PartsRizuzuzQuestPoint> point =
            icon ? TakePoint(questLargePointPool, large, eResourceId::PARTS_RIZUZUZ_QUEST_LARGE_POINT)
                 : TakePoint(questPointPool, usual, eResourceId::PARTS_RIZUZUZ_QUEST_POINT);
        point->sceneObject->SetLocalPosition({float(quest.position_x), float(quest.position_y)});
        point->Initialize(questId, handlers.questPoint, handlers.disableQuestPoint);
        // The cast throws if the component isn't a large point, so the large resource has to carry
        // one. The same icon chose the pool above.
        if (icon)
            dynamic_cast<PartsRizuzuzQuestLargePoint&>(*point).SetName(icon->text_1);
        if (hideQuestListIndex.Contains(questId))
            point->SetHideLock();
        // Exactly one point for each quest, in the order of questListIndex: GetQuestPoint and
        // SetCharaPoint use an index of one list in the other.
        questPointList.Add(point);

        // The farthest quest on either side counts: places at -700 and 500 give 700.
        scrollWidth = std::max(scrollWidth, std::abs(quest.position_x));
        if (point->CurIconStatus() == Status::QUEST_UNLOCK)
            nextArrowQuestId = questId;
        if (point->CurIconStatus() == Status::QUEST_LOCK && latestQuestId == -1)
            latestQuestId = before;
        before = questId;
    }
    InitializeBossPoints();
    // Comes last because it needs the finished points and nextArrowQuestId.
    SetPinIcons();
}

// A pin stands there from one quest on until another is cleared.
void PartsRizuzuzMap::SetPinIcons()
{
    if (nextArrowQuestId == -1)
        return;
    // The pin stands at param[0] once quest_id is cleared and until param[2] is; a 0 in either
    // drops that limit. With quest_id 10023101 and param[2] 10023103, it is there while the first
    // is cleared and the second is not.
    for (auto pin : RizuzuzRoutes::RowsOf(RouteType::PinIcon, questListIndex)) {
        Ref<PartsRizuzuzQuestPoint> point = GetQuestPoint(pin->param[0]);
        bool isOver = pin->param[2] != 0 && IsClearQuest(pin->param[2]);
        bool isEarly = pin->quest_id != 0 && !IsClearQuest(pin->quest_id);
        if (!point || isOver || isEarly)
            continue;
        int descriptionId = 0;
        // Text that doesn't begin with a number leaves the id at 0 and raises no error; the pin
        // then gets an empty action.
        std::from_chars(pin->text_1.data(), pin->text_1.data() + pin->text_1.size(), descriptionId);
        point->SetPinIcon(pin->param[1],
                          descriptionId ? Bind(this, [this, descriptionId] { handlers.description(descriptionId); })
                                        : Action<>());
    }
}

void PartsRizuzuzMap::UpdateActiveQuestInfo()
{
    activeQuests = CountActiveQuests();
    nextArrowQuestId = -1;
    for (Ref<PartsRizuzuzQuestPoint> point : questPointList) {
        int questId = point->GetQuestId();
        // The point still shows the state of its last Initialize while IsUnlockQuest knows the
        // present one, and the difference marks what has just opened. Points held back are left
        // out, as they have a fall of their own.
        if (point->CurIconStatus() == Status::QUEST_LOCK && !point->IsHeldBack() && IsUnlockQuest(questId)) {
            point->Initialize(questId, handlers.questPoint, handlers.disableQuestPoint);
            point->FallAnimation();
        }
        if (nextArrowQuestId == -1 && IsUnlockQuest(questId) && !IsClearQuest(questId))
            nextArrowQuestId = questId;
    }
    // With no next quest there is no point to find, so the arrow keeps its old place and is
    // switched off below.
    PlaceNextArrow();
    nextArrow->SetActive(nextArrowQuestId != -1);
    ColorRoads();
}

void PartsRizuzuzMap::PlaceNextArrow()
{
    // Over the figure's head the arrow has to stand higher: for a point at y 50 it is at 134, or
    // at 242 when the figure is there.
    constexpr Vector3 NEXT_ARROW_OFFSET{0, 84}, NEXT_ARROW_OFFSET_WITH_CHARA{0, 192};
    if (Ref<PartsRizuzuzQuestPoint> next = GetQuestPoint(nextArrowQuestId))
        nextArrow->SetLocalPosition(next->sceneObject->LocalPosition() + (currentQuestId == nextArrowQuestId
                                                                              ? NEXT_ARROW_OFFSET_WITH_CHARA
                                                                              : NEXT_ARROW_OFFSET));
}

Ref<PartsRizuzuzQuestPoint> PartsRizuzuzMap::GetQuestPoint(int questId) const
{
    int place = questListIndex.IndexOf(questId);
    return place == -1 ? nullptr : questPointList[place];
}

// A quest that isn't here gives the origin, which can't be told from a real place; GetQuestPoint
// can tell.
Vector2 PartsRizuzuzMap::GetQuestPointPos(int questId) const
{
    Ref<PartsRizuzuzQuestPoint> point = GetQuestPoint(questId);
    return point ? point->sceneObject->LocalPosition().XY() : Vector2();
}

int PartsRizuzuzMap::GetStartPointIndex() const
{
    int ofSide = isHard ? CurrentHardQuestId : CurrentNormalQuestId;
    // The first of these that lies in this area wins. Ids of -1 or of another area aren't found
    // and are passed over, so a place remembered elsewhere does no harm.
    for (int questId : {ofSide, nextArrowQuestId, latestQuestId, SelectedEvent().SelectedQuestId})
        if (int place = questListIndex.IndexOf(questId); place != -1)
            return place;
    return 0;
}

int PartsRizuzuzMap::GetStartPointQuestId() const
{
    // GetStartPointIndex returns 0 even for an empty list, hence the check.
    return questListIndex.IsEmpty() ? -1 : questListIndex[GetStartPointIndex()];
}

void PartsRizuzuzMap::UpdateQuestChallengeCount(int questId)
{
    if (Ref<PartsRizuzuzQuestPoint> point = GetQuestPoint(questId))
        point->UpdateQuestChallengeCount();
}

void PartsRizuzuzMap::SetQuestPointActive(bool active)
{
    // Goes through the points in use, not the pools, so those left over from another area stay
    // off.
    for (Ref<PartsRizuzuzQuestPoint> point : questPointList)
        point->SetActive(active);
}

void PartsRizuzuzMap::SetQuestPointStageInfoActive(bool active)
{
    for (Ref<PartsRizuzuzQuestPoint> point : questPointList)
        point->SetStageInfoActive(active);
    for (Ref<PartsRizuzuzQuestOtherPoint> point : quizPointList)
        point->SetStageInfoActive(active);
    for (Ref<PartsRizuzuzQuestBossPoint> point : questBossPointList)
        point->SetStageInfoActive(active);
}

void PartsRizuzuzMap::HideQuestPoints()
{
    for (Ref<PartsRizuzuzQuestPoint> point : questPointList)
        point->Hide();
    for (Ref<PartsRizuzuzQuestBossPoint> point : questBossPointList)
        point->Hide();
}

void PartsRizuzuzMap::SetPointsVisible(bool visible) { GetComponent<UIPanel>()->SetAlpha(visible ? 1 : 0); }

int PartsRizuzuzMap::GetScrollWidth() const
{
    constexpr float IPHONE_X_NORMAL_MAP_SCROLL_WIDTH_MINUS = 48;   // the widest phones see so much more
    constexpr int FITS_THE_SCREEN = 12;                            // quests
    constexpr int PART_OF_THE_WIDTH = 10;
    int seenAnyway = static_cast<int>(ScreenWrapper::GetWideRateIPhoneXIsOneDefaultIsZero() *
                                      IPHONE_X_NORMAL_MAP_SCROLL_WIDTH_MINUS);
    int width = areaData ? areaData->scroll_width : 0;
    // Only an exact 0 asks for a width from the quests. With 15 quests and an ActiveScrollWidth of
    // 900 it is 90, and at a wide rate of 1 there remain 42. Twelve quests or fewer give 0.
    if (width == 0)
        width = ActiveQuestPointNum() > FITS_THE_SCREEN ? ActiveScrollWidth() / PART_OF_THE_WIDTH : 0;
    return std::max(0, width - seenAnyway);
}

int PartsRizuzuzMap::GetScrollHeight() const { return areaData ? std::max(areaData->scroll_height, 0) : 0; }

void PartsRizuzuzMap::SetCharaPos(int pointIndex)
{
    // Also catches the -1 that SetCharaPosQuest passes on for a quest of another area; the figure
    // then stays where it is.
    if (pointIndex < 0 || pointIndex >= questPointList.Count())
        return;
    UpdateSDPos(questPointList[pointIndex]->sceneObject->LocalPosition() + ON_THE_POINT);
    SetCharaPoint(pointIndex);
    fallPointIndex = pointIndex;
}

// Moves the figure but not the place where it will land. If it lands at 0 and goes to the quest at
// 3, currentQuestId changes and fallPointIndex is 0 again afterwards.
void PartsRizuzuzMap::SetCharaPosQuest(int questId)
{
    int fallsTo = fallPointIndex;
    SetCharaPos(questListIndex.IndexOf(questId));
    fallPointIndex = fallsTo;
}

void PartsRizuzuzMap::SetCharaPoint(int pointIndex)
{
    constexpr Vector3 STONE_ICON_OFFSET_WITH_CHARA{14, 52};
    // Set before PlaceNextArrow, which compares it with the next quest to choose the height. The
    // index must be valid here; SetCharaPos has checked it.
    currentQuestId = questListIndex[pointIndex];
    PlaceNextArrow();
    // Goes through all points so that the icon at the place the figure has left moves back.
    for (int i = 0; i < questPointList.Count(); i++)
        questPointList[i]->SetStoneIconOffset(i == pointIndex ? STONE_ICON_OFFSET_WITH_CHARA : Vector3());
}

// A scene has the screen to itself.
void PartsRizuzuzMap::SetNextArrowVisible(bool visible)
{
    // Scaled to nothing rather than switched off, so each arrow keeps its own active state and
    // only those that were on come back after the scene.
    for (Ref<SceneObject> arrow : {nextArrow, bossSelectedArrow})
        arrow->SetLocalScale(visible ? Vector3{1, 1, 1} : Vector3());
}

Vector3 PartsRizuzuzMap::GetQuestStartEffectGlobalPos() const
{
    // Without a figure the effect is placed at the origin.
    return charaObj() ? charaObj()->Position() : Vector3();
}
