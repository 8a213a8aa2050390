/*
 * Builds the map of one area from the master data and moves the figure over it. Initialize sorts
 * the quests into places, and the same index then leads to the quest in questListIndex, its point
 * in questPointList and the road to it in questRoads. The points come first, because the roads,
 * the figure and the arrow take their positions and the progress from them. All is built unseen;
 * questPointsFall then shows points, roads and arrow in turn. SetNextArrowIcon has to come before
 * the first Initialize, which already uses the arrow.
 */
#include "modes/quest/map/PartsQuestMap.h"

#include "data/DungeonTempData.h"
#include "data/QuestDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/quest/MasterContentMapData.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenPosition.h"
#include "modes/quest/map/PartsQuestContentsMapPoint.h"
#include "modes/quest/map/PartsQuestDungeonPoint.h"
#include "modes/quest/map/PartsQuestPoint.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/TutorialState.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/BlockLayerManager.h"

using Motion = eSkeletonCharacterAnimeId;
using Status = PartsQuestPoint::QuestIconStatus;

void PartsQuestMap::SetNextArrowIcon(Ref<SceneObject> icon)
{
    // The copy stays hidden until questPointsFall knows that there is a next quest.
    nextArrowIcon = SceneObject::Instantiate(*icon, sceneObject);
    nextArrowIcon->SetActive(false);
}

// A quest's number is its place, whatever the order of the rows and however many numbers are missing between them.
static List<int> QuestsByNumber(int areaId)
{
    List<int> quests;
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary()) {
        int number = QuestDefine::QuestIdToQuestNumber(quest->quest_id);
        // Number 0 would write before the start of the list, and the upper bound limits how far it
        // can be padded.
        if (quest->area_id != areaId || number < 1 || number > QuestDefine::MAX_QUEST_NUM_PER_AREA)
            continue;
        // Gaps are filled with 0: the numbers 1, 2 and 4 give {a, b, 0, d}. The list grows just as
        // far as a number in use, so its last entry is a quest and not a gap.
        // CharaRunningForAreaClear and IsAreaQuestAllClear rely on this.
        while (quests.Count() < number)
            quests.Add(0);
        quests[number - 1] = quest->quest_id;
    }
    return quests;
}

void PartsQuestMap::Initialize(int newAreaId, bool animate)
{
    areaId = newAreaId;
    questListIndex = QuestsByNumber(areaId);
    InitializeMapPoint();
    createContentsMapPoint();
    createDungeonPoints();
    // Needs the positions of the points and activeQuests, both set by InitializeMapPoint.
    InitializeRoad();
    SetCharaPosQuest(GetStartQuest());
    // Cleared after GetStartQuest has read it, so a wish for the start holds for one Initialize.
    StartQuestId = -1;
    // The new area has its own scrollWidth, so the scale must be worked out again.
    if (isFitting)
        FitScreen();
    if (animate)
        QuestPointsFall();
}

void PartsQuestMap::FitScreen()
{
    constexpr float TO_EACH_SIDE = 560;
    isFitting = true;
    // A width of 800 gives 560 / 800 = 0.7, while 400 would give 1.4 and stays at 1. An area
    // without quests has width 0, which the inner max keeps from dividing by zero.
    float scale = std::min(1.0f, TO_EACH_SIDE / static_cast<float>(std::max(scrollWidth, 1)));
    sceneObject->SetLocalScale({scale, scale, 1});
}

void PartsQuestMap::InitializeMapPoint()
{
    scrollWidth = 0;
    nextArrowQuestId = latestQuestId = activeQuests = -1;
    nextArrowIcon->SetActive(false);
    int before = -1, displayNumber = 0;
    // Runs to the longer of the two lists. With 10 places now and 15 points left from a larger
    // area, places 10 to 14 are emptied and hidden.
    for (int i = 0; i < std::max(questListIndex.Count(), questPointList.Count()); i++) {
        if (i == questPointList.Count())
            questPointList.Add(
                resourceMgr->InstantiateAndGetComponent<PartsQuestPoint>(eResourceId::QUEST_POINT, pointParent));
        PartsQuestPoint& point = *questPointList[i];
        int questId = i < questListIndex.Count() ? questListIndex[i] : 0;
        point.SetActive(questId != 0);
        if (questId == 0) {
            point.InitializeEmpty();
            continue;
        }
        auto quest = masterDataMgr->masterQuestData->Get(questId);
        // The first quest present sets the width by its distance from the middle; later ones don't
        // change it.
        if (before == -1)
            scrollWidth = std::abs(quest->position_x);
        point.sceneObject->SetLocalPosition({float(quest->position_x), float(quest->position_y)});
        // The number shown skips gaps: of the quests 1, 2 and 4 the last one is shown as 3, though
        // it stands at index 3, the fourth place.
        point.Initialize(++displayNumber, *quest, EnablePartsQuestPoint, DisablePartsQuestPoint);
        point.Hide();
        // Later quests overwrite earlier ones, so the arrow goes to the last unlocked main quest.
        if (point.CurIconStatus() == Status::MAIN_QUEST_UNLOCK && !TutorialState::IsStartTutorial())   // that has its own
            nextArrowQuestId = questId;
        // Counted in places, gaps included. With a and b open, a gap and then c locked,
        // activeQuests is 2 and latestQuestId is b. If no quest is locked, latestQuestId stays -1.
        if (point.CurIconStatus() != Status::MAIN_QUEST_LOCK)
            activeQuests = i + 1;
        else if (latestQuestId == -1)
            latestQuestId = before;
        before = questId;
    }
}

void PartsQuestMap::createContentsMapPoint()
{
    // Made once and used again for each area.
    if (!questContentsPoint)
        questContentsPoint = resourceMgr->InstantiateAndGetComponent<PartsQuestContentsMapPoint>(
            eResourceId::QUEST_CONTENTS_POINT, sceneObject);
    // Hides what the area before has shown; questPointsFall leaves the point alone if this area
    // has no content.
    questContentsPoint->SetActive(false);
    Ref<const Master::ContentMapData> content;
    // The first row for the area wins. If there is none, the null handed on below also clears the
    // content of the area before.
    for (auto row : masterDataMgr->masterContentMapData->dictionary())
        if (row->area_id == areaId && !content)
            content = row;
    questContentsPoint->Initialize(content, EnablePartsContentMapPoint, DisablePartsContentMapPoint);
    if (content)
        questContentsPoint->sceneObject->SetLocalPosition(
            {float(content->quest_position_x), float(content->quest_position_y)});
}

// Dungeons lie under the area with the quest that opens them. The server tells which have been found.
static List<Ref<const Master::DungeonAreaData>> DungeonsUnder(int areaId)
{
    List<Ref<const Master::DungeonAreaData>> found;
    // Without dungeon data the list is simply empty. Ids without a row, or whose opening quest
    // lies in another area, are passed over.
    if (auto dungeon = DungeonTempData::Instance())
        for (const auto& [type, areas] : dungeon->AreaInfoDic)
            for (int dungeonId : areas.DungeonAreaIds)
                if (auto row = MasterDataManager::Instance()->masterDungeonAreaData->Get(dungeonId);
                    row && QuestDefine::QuestIdToAreaId(row->open_quest_id) == areaId)
                    found.Add(row);
    return found;
}

void PartsQuestMap::createDungeonPoints()
{
    // Unlike the quest points these are made anew each time. The old ones go before the release
    // check, so none are left over when the feature is closed.
    for (const Ref<PartsQuestDungeonPoint>& point : questDungeonPoints)
        point->sceneObject->Destroy();
    questDungeonPoints.Clear();
    if (!UserUtil::CheckReleaseContents(eSystemId::EXPEDITION_QUEST))
        return;
    for (auto dungeon : DungeonsUnder(areaId)) {
        auto point =
            resourceMgr->InstantiateAndGetComponent<PartsQuestDungeonPoint>(eResourceId::QUEST_DUNGEON_POINT, sceneObject);
        point->Initialize(*dungeon, EnablePartsDungeonPoint, DisablePartsDungeonPoint);
        point->sceneObject->SetLocalPosition({float(dungeon->quest_position_x), float(dungeon->quest_position_y)});
        questDungeonPoints.Add(point);
    }
}

Ref<PartsQuestDungeonPoint> PartsQuestMap::FirstDungeonPoint() const
{
    return questDungeonPoints.IsEmpty() ? nullptr : questDungeonPoints[0];
}

// They lie from quest to quest, and are dark where the player can't go yet.
void PartsQuestMap::InitializeRoad()
{
    constexpr Color CLOSED{0.5f, 0.5f, 0.5f, 1};
    Ref<SceneObject> before;
    // Goes over the spare points too, so that the roads left from a larger area are hidden as
    // well.
    for (int i = 0; i < questPointList.Count(); i++) {
        if (i == questRoads.Count())
            questRoads.Add(resourceMgr->InstantiateAndGetComponent<UISprite>(eResourceId::QUEST_MAP_ROAD, roadParent));
        UISprite& road = *questRoads[i];
        // A place without a quest has no road, and `before` stays at the last real point. With
        // quests at places 0 and 2, road 1 is hidden and road 2 spans the gap.
        Ref<SceneObject> point = questPointList[i]->GetQuestId() != 0 ? questPointList[i]->sceneObject : nullptr;
        road.SetActive(before && point);
        if (before && point) {
            Vector3 from = before->LocalPosition(), to = point->LocalPosition(), way = to - from;
            road.sceneObject->SetLocalPosition((from + to) * 0.5f);
            // The sprite's length is its height, so it stands upright when not turned. A way
            // straight to the right has angle 0 and needs the 90 degrees to lie flat.
            road.sceneObject->SetLocalRotation(
                Quaternion::Euler({0, 0, std::atan2(way.y, way.x) * DEGREES_PER_RADIAN + 90}));
            road.SetHeight(static_cast<int>(way.Length()));
            // With activeQuests at 3, the roads to places 1 and 2 are bright and the one to place
            // 3 is dark. They start transparent, and questPointsFall raises just the alpha, which
            // keeps this colour.
            road.SetColor((i < activeQuests ? WHITE : CLOSED).WithAlpha(0));
        }
        if (point)
            before = point;
    }
}

// Where the player chose last, else at the quest that comes next.
int PartsQuestMap::GetStartQuest() const
{
    auto temp = TempData::Instance();
    int ofTab = QuestDefine::IsHardArea(areaId) ? temp->CurrentHardTabQuestId : temp->CurrentNormalTabQuestId;
    // The first one with a point on this map wins. Remembered quests of other areas and unset ids
    // of -1 find no point and fall through to the next.
    for (int questId : {StartQuestId, temp->SelectedQuestId, ofTab, nextArrowQuestId, latestQuestId})
        if (FindPoint(questId))
            return questId;
    // Otherwise the first quest of the area. An empty area gives -1, which SetCharaPosQuest
    // ignores.
    for (int questId : questListIndex)
        if (questId != 0)
            return questId;
    return -1;
}

Ref<PartsQuestPoint> PartsQuestMap::FindPoint(int questId) const
{
    // Ids of 0 must be kept out, since IndexOf would find a gap in the list.
    int place = questId > 0 ? questListIndex.IndexOf(questId) : -1;
    return place == -1 ? nullptr : questPointList[place];
}

void PartsQuestMap::SetCharaPosQuest(int questId)
{
    // For a quest that isn't on this map, the figure and currentQuestId stay as they were.
    Ref<PartsQuestPoint> point = FindPoint(questId);
    if (!point)
        return;
    currentQuestId = questId;
    UpdateSDPos(point->sceneObject->LocalPosition() + ON_THE_POINT);
    // Comes after currentQuestId is set, as the arrow's height depends on it.
    PlaceNextArrow();
}

void PartsQuestMap::PlaceNextArrow()
{
    constexpr Vector3 NEXT_ARROW_OFFSET{0, 84}, NEXT_ARROW_OFFSET_WITH_CHARA{0, 192};
    // Over the quest where the figure stands, the arrow is raised by 192 instead of 84 to clear
    // it.
    if (Ref<PartsQuestPoint> next = FindPoint(nextArrowQuestId))
        nextArrowIcon->SetLocalPosition(next->sceneObject->LocalPosition() + (currentQuestId == nextArrowQuestId
                                                                                 ? NEXT_ARROW_OFFSET_WITH_CHARA
                                                                                 : NEXT_ARROW_OFFSET));
}

void PartsQuestMap::HideQuestPoints()
{
    // Works after Initialize, which makes questContentsPoint. Roads and arrow are not touched
    // here.
    for (Ref<PartsQuestPoint> point : questPointList)
        point->Hide();
    questContentsPoint->Hide();
    for (const Ref<PartsQuestDungeonPoint>& point : questDungeonPoints)
        point->Hide();
}

void PartsQuestMap::UpdateQuestChallengeCount(int questId)
{
    if (Ref<PartsQuestPoint> point = FindPoint(questId))
        point->UpdateQuestChallengeCount();
}

void PartsQuestMap::QuestPointsFall(Action<> onFallen) { StartRoutine(questPointsFall(onFallen)); }

Routine PartsQuestMap::questPointsFall(Action<> onFallen)
{
    constexpr float QUEST_POINT_DELAY = 0.04f, ROAD_SHOW_OFFSET = 0.2f;
    // Held in the routine's own frame, so it lasts until the arrow is set at the end.
    TouchBlock untilFallen;
    for (int i = 0; i < questListIndex.Count(); i++) {
        // Gaps cost no time: 10 quests take 10 * 0.04 = 0.4 seconds, and with the offset the roads
        // appear after about 0.6.
        if (questListIndex[i] == 0)
            continue;
        questPointList[i]->FallAnimation();
        co_await Seconds(QUEST_POINT_DELAY);
    }
    if (questContentsPoint->IsSetContentMapData())
        questContentsPoint->FallAnimation();
    for (const Ref<PartsQuestDungeonPoint>& point : questDungeonPoints)
        point->FallAnimation();
    co_await Seconds(ROAD_SHOW_OFFSET);
    onFallen();
    // Spare roads get the alpha as well but remain unseen, because InitializeRoad has made them
    // inactive.
    for (Ref<UISprite> road : questRoads)
        road->SetAlpha(1);
    nextArrowIcon->SetActive(nextArrowQuestId != -1);
}

void PartsQuestMap::SetCharaWorldPos(Vector3 position)
{
    if (charaObj())
        charaObj()->SetPosition(position);
}

void PartsQuestMap::CharaRunning(Vector3 from, Action<> onArrived)
{
    // Without a figure the handler is called at once, so that whoever waits for the arrival can go
    // on.
    if (!charaObj())
        return onArrived();
    // Where it stands is the goal. With `from` at {-300, 0} it is set 300 to the left and runs
    // back to the right.
    Vector3 to = charaObj()->LocalPosition();
    charaObj()->SetLocalPosition(to + from);
    // A scale of zero means that the figure is hidden, and Run then leaves its scale alone.
    Run(to, charaObj()->LocalScale() != Vector3(), onArrived);
}

void PartsQuestMap::CharaRunningForAreaClear(Action<> onArrived)
{
    if (!charaObj() || questListIndex.IsEmpty())
        return onArrived();
    // The last place holds a real quest, as QuestsByNumber adds no gaps at the end.
    Run(questPointList[questListIndex.Count() - 1]->sceneObject->LocalPosition() + ON_THE_POINT, true, onArrived);
}

void PartsQuestMap::Run(Vector3 to, bool isSeen, Action<> onArrived)
{
    // Has to be compared before the tween moves the figure.
    bool isToTheLeft = to.x < charaObj()->LocalPosition().x;
    if (isSeen) {
        charaObj()->SetLocalScale(isToTheLeft ? QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE_REVERSE
                                              : QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
        dashSmoke->Play();
    }
    unitSkeletonController->SetDepth(CHARA_DEPTH);
    unitSkeletonController->PlayAnime(Motion::RUN, true);
    BeginTween<TweenPosition>(charaObj(), QuestDefine::QUEST_AREA_CHANGE_CHARA_MOVE_TIME, to)
        ->SetOnFinished(Bind(this, [this, isSeen, onArrived] {
            // Setting the scale of a hidden figure would make it appear, so for that one just the
            // handler is called. A visible one faces forward again, even after a run to the left.
            if (isSeen) {
                charaObj()->SetLocalScale(QuestDefine::QUEST_MAP_UNIT_SKELETON_SCALE);
                dashSmoke->Stop();
                unitSkeletonController->Resume();
                unitSkeletonController->PlayAnime(Motion::IDLE, true);
            }
            onArrived();
        }));
}

void PartsQuestMap::PlayCharaJoyAnim()
{
    constexpr int OVER_EVERYTHING = 10000;
    if (!unitSkeletonController)
        return;
    // The battle animations are loaded before the joy motion is asked for. The raised depth goes
    // back to CHARA_DEPTH with the next Run.
    unitSkeletonController->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    unitSkeletonController->SetDepth(OVER_EVERYTHING);
    unitSkeletonController->PlayAnime(Motion::JOY_RESULT, false);
}

void PartsQuestMap::UpdateNormalQuestId(bool isReleased)
{
    auto temp = TempData::Instance();
    // In an area that isn't open, the quest remembered for the hard tab is kept.
    if (isReleased)
        temp->CurrentHardTabQuestId = currentQuestId;
    // Just fills in a missing memory; a normal quest chosen earlier stays.
    if (temp->CurrentNormalTabQuestId == -1)
        temp->CurrentNormalTabQuestId = QuestUtility::GetNewQuestId(SystemIdDefine::AreaType::NORMAL);
}

void PartsQuestMap::UpdateHardQuestId()
{
    constexpr int FIRST_OF_ALL = QuestDefine::HARD_FIRST_QUEST_ID - 1;   // where it exists
    auto temp = TempData::Instance();
    // A reference, so each assignment below writes straight into TempData.
    int& ofTab = temp->CurrentHardTabQuestId;
    temp->CurrentNormalTabQuestId = currentQuestId;
    // Falls back step by step while nothing is remembered: the new hard quest, then FIRST_OF_ALL
    // if it has a row, else HARD_FIRST_QUEST_ID.
    if (ofTab == -1)
        ofTab = QuestUtility::GetNewQuestId(SystemIdDefine::AreaType::HARD);
    if (ofTab == -1)
        ofTab = masterDataMgr->masterQuestData->Get(FIRST_OF_ALL) ? FIRST_OF_ALL : QuestDefine::HARD_FIRST_QUEST_ID;
    // A first hard quest that has a record but isn't cleared overrides whatever was remembered.
    auto first = UserData::Instance()->QuestMapParameterDictionary.TryGet(QuestDefine::HARD_FIRST_QUEST_ID);
    if (first && first->ClearFlg == 0)
        ofTab = QuestDefine::HARD_FIRST_QUEST_ID;
}

void PartsQuestMap::SetQuestId(int questId) const
{
    auto temp = TempData::Instance();
    // A quest of neither kind changes nothing.
    if (QuestDefine::IsHardQuest(questId))
        temp->CurrentHardTabQuestId = questId;
    else if (QuestDefine::IsNormalQuest(questId))
        temp->CurrentNormalTabQuestId = questId;
}

bool PartsQuestMap::IsAreaQuestAllClear(int areaId)
{
    List<int> quests = QuestsByNumber(areaId);
    // Looks at the quest with the highest number alone. An area without quests doesn't count as
    // cleared.
    return !quests.IsEmpty() && UserData::Instance()->IsConditionQuestCleared(quests[quests.Count() - 1]);
}

int PartsQuestMap::GetScrollWidth() const
{
    constexpr int FITS_THE_SCREEN = 12, NEARLY = 14;   // quests
    int count = ActiveQuestCount();
    // Up to 12 quests need no scrolling. A width of 600 gives 600 / 12 = 50 for 13 or 14 quests
    // and 600 / 10 = 60 from 15 on.
    return count <= FITS_THE_SCREEN ? 0 : ActiveScrollWidth() / (count <= NEARLY ? 12 : 10);
}
