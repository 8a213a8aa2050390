/*
 * Scrolls the tower with a small pool of plates instead of one object per floor. Init reads and
 * sorts the floors, finds the highest one to show and creates the plates switched off.
 * ReceiveCtrlPos then moves the column, derives the floor in focus from its height, and hands out
 * plates and spiral effects anew only when that focus changes. A floor's index is taken to be its
 * number minus one, so floors must be numbered from 1 without gaps.
 */
#include "modes/tower/top/PartsTowerObject.h"

#include "core/SingletonTree.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterTowerStoryDetail.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/top/PartsTowerFloorObject.h"
#include "modes/tower/top/ViewTowerTop.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"

FIELDS(PartsTowerObject, bodyTrans, spiralEffectRootTrans, blockFloor)

using eState = TowerFloorData::eState;

static constexpr float HEIGHT = PartsTowerFloorObject::HEIGHT;
static constexpr float SPIRAL_EFFECT_HEIGHT = 700, SPIRAL_SHIFT_RATE = 0.5f;
static constexpr int SPIRAL_EFFECTS = 5;

void PartsTowerObject::Init(Ref<ViewTowerTop> host, int maxAreaId)
{
    FindManagers();
    towerTop = host;
    towerTempData = CreateSingletonTree<PartsTowerObject>().Get<TowerTempData>();
    originPos = sceneObject->Position();
    ReadFloors();
    // Needs ReadFloors to have run, since the area's top floor is held within the floors that
    // exist: 50 with only 30 floors gives index 29. The inner max keeps the upper bound from
    // falling below the lower one, which std::clamp does not allow.
    areaMaxFloorIdx = std::clamp(masterDataMgr->masterTowerQuestData->CalcMaxFloorForArea(maxAreaId), 1,
                                 std::max(1, floorDatas.Count())) - 1;
    blockFloor->SetLocalPosY(TowerTopY() + HEIGHT / 2);

    constexpr int SPARE_PLATES = 4;
    // A screen 1334 high holds 9 whole floors of 134, which makes 13 plates; the spare ones cover
    // floors that are cut off at the edges.
    int plates = static_cast<int>(viewMgr->ActiveScreenHeight() / HEIGHT) + SPARE_PLATES;
    for (int i = 0; i < plates; i++) {
        floorViewObjs.Add(resourceMgr->InstantiateAndGetComponent<PartsTowerFloorObject>(
            eResourceId::PARTS_TOWER_FLOOR_OBJECT, bodyTrans));
        floorViewObjs[i]->Off();
    }
    for (int i = 0; i < SPIRAL_EFFECTS; i++)
        if (auto spiral = resourceMgr->LoadImmediately(eResourceId::PARTS_TOWER_SPIRAL_EFFECT, spiralEffectRootTrans)) {
            spiral->SetActive(false);
            towerSpiralEffViews.Add(spiral);
        }
}

static HashSet<int> FloorsWithStory()
{
    HashSet<int> quests;
    for (auto story : MasterDataManager::Instance()->masterTowerStoryDetail->dictionary())
        if (story->unlock_quest_id != 0)
            quests.Add(story->unlock_quest_id);
    return quests;
}

static eState StateOf(int floorNum, int currentFloorNum, bool isClearedTop)
{
    if (floorNum > currentFloorNum)
        return eState::Lock;
    // If floor 12 is current, 11 is cleared, 12 is the challenge and 13 is locked. Once the top
    // has been cleared, the current floor counts as cleared too.
    return isClearedTop || floorNum < currentFloorNum ? eState::Clear : eState::Challenge;
}

void PartsTowerObject::ReadFloors()
{
    using namespace TowerDefine;
    auto quests = masterDataMgr->masterTowerQuestData;
    auto current = quests->Get(towerTempData->CurrentQuestId);
    // Without a quest for the current id, the first floor is taken as the current one.
    int currentFloorNum = current ? current->floor_num : 1;
    HashSet<int> withStory = FloorsWithStory();
    const List<TowerClanMemberInfo> members = towerTempData->ClanMemberInfoList;
    for (auto quest : quests->dictionary()) {
        TowerFloorData floor{
            .FloorNum = quest->floor_num,
            .IsExistExtra = quest->IsExistExtra(),
            .IsBossFloor = quest->boss_floor_flg != 0,
            .IsExistStory = withStory.Contains(quest->tower_quest_id),
            .IsExistNewFurniture = (quest->additional_reward_type & NEW_ROOM_ITEM_BIT_VALUE) != 0,
            .IsExistFurnitureLvUp = (quest->additional_reward_type & ROOM_ITEM_LVUP_BIT_VALUE) != 0,
            .ReachedClanMemeberNum = TowerUtility::SearchArrivedMember(members, quest->floor_num).Count(),
            .Pos = {0, static_cast<float>(quest->floor_num - 1) * HEIGHT, 0},
            .State = StateOf(quest->floor_num, currentFloorNum, towerTempData->IsClearedTop),
            .AdditionalPartsIdx = quest->floor_image_add_type - 1,
        };
        int exQuestId = quest->open_tower_ex_quest_id;
        if (auto extra = exQuestId != 0 ? masterDataMgr->masterTowerExQuestData->Get(exQuestId) : nullptr) {
            floor.IsExistExNewFurniture = (extra->additional_reward_type & NEW_ROOM_ITEM_BIT_VALUE) != 0;
            floor.IsExistExFurnitureLvUp = (extra->additional_reward_type & ROOM_ITEM_LVUP_BIT_VALUE) != 0;
            floor.ReachedExClanMemeberNum =
                TowerUtility::SearchArrivedMember(members, quest->floor_num, exQuestId).Count();
        }
        floorDatas.Add(floor);
    }
    // The rest of the class uses positions in this list as floor indices, so it cannot rely on the
    // order of the dictionary.
    floorDatas.Sort([](const auto& a, const auto& b) { return a.FloorNum < b.FloorNum; });
}

float PartsTowerObject::TowerTopY() const { return TowerBottomY() + static_cast<float>(areaMaxFloorIdx) * HEIGHT; }

float PartsTowerObject::RateOf(int floorIdx) const
{
    // Runs from 0 at the ground to 1 at the top. A tower of one floor gets 0, as the division
    // would be by zero.
    return areaMaxFloorIdx > 0 ? static_cast<float>(floorIdx) / static_cast<float>(areaMaxFloorIdx) : 0;
}

// The focus stands still on the screen, so it rises along the column as that goes down.
void PartsTowerObject::ReceiveCtrlPos(Vector3 offset)
{
    sceneObject->SetPosition(originPos + offset);
    // ToLocal depends on the position set just before, so these two steps cannot be swapped.
    float focusHeight = TowerBottomY() - (sceneObject->ToLocal().Point(offset).y + sceneObject->LocalPosition().y);
    // The effects' root follows the focus at half its height, so they appear to pass more slowly
    // than the floors.
    spiralEffectRootTrans->SetLocalPosY(focusHeight * SPIRAL_SHIFT_RATE);
    // Sets focusFloorIdx, which the slider needs on the next line.
    updateViewObj(focusHeight);
    towerTop->UpdateSlider(RateOf(focusFloorIdx));
    towerTop->SelectFloor(eAppearAnimKind::None);
    towerTop->DisableButtonControl();
}

void PartsTowerObject::ProcessEndMovement()
{
    towerTop->FixCurrentFloor();
    // The floor is fixed after every movement, but coming to rest on the same selection as last
    // time neither selects it again nor repeats its effect.
    if (selectedFloorIdx == prevSelectedFloorIdx)
        return;
    prevSelectedFloorIdx = selectedFloorIdx;
    towerTop->SelectFloor(eAppearAnimKind::None);
    towerTop->PlaySelectedFloorEffect();
}

void PartsTowerObject::updateViewObj(float focusHeight)
{
    // A height of 670 is five floors of 134 and gives index 4, which is floor 5. Clamping keeps
    // the focus on the tower when the column is pulled past either end.
    focusFloorIdx = std::clamp(static_cast<int>(std::lrint(focusHeight / HEIGHT)) - 1, 0, areaMaxFloorIdx);
    if (focusFloorIdx == prevFocusFloorIdx)
        return;
    updateFloorView(focusFloorIdx);
    updateSpiralEffView(focusHeight);
    prevFocusFloorIdx = focusFloorIdx;
}

void PartsTowerObject::UpdateFloorViewByFocus()
{
    // Skips the comparison with the previous focus, so plates with an extra floor can change their
    // look while the focus stays where it is.
    updateFloorView(focusFloorIdx);
    updateSpiralEffView(static_cast<float>(focusFloorIdx) * HEIGHT);
}

void PartsTowerObject::updateFloorView(int focusIdx)
{
    int half = floorViewObjs.Count() / 2;
    // The window holds at most twice half, which is never more than the number of plates. Plates
    // outside it are released first, so that ShowFloor finds free ones for the floors that come
    // in.
    int first = std::max(0, focusIdx - half), last = std::min(areaMaxFloorIdx, focusIdx + half - 1);
    for (auto plate : floorViewObjs)
        if (int floorIdx = plate->LinkFloorNum() - 1; floorIdx < first || floorIdx > last)
            plate->Off();
    for (int i = first; i <= last; i++)
        ShowFloor(i);
}

// One that is shown already changes only with the tab.
void PartsTowerObject::ShowFloor(int floorIdx)
{
    const TowerFloorData& floor = floorDatas[floorIdx];
    auto plate = PlateOf(floor.FloorNum);
    if (plate && !floor.IsExistExtra)
        return;
    bool isExtraCleared = false;
    if (floor.IsExistExtra)
        if (auto extra = masterDataMgr->masterTowerExQuestData->GetWithFloorNum(floor.FloorNum))
            isExtraCleared =
                TowerUtility::CheckClearedExQuest(towerTempData->ClearedExQuestIdList, extra->tower_ex_quest_id);
    (plate ? plate : FreePlate())
        ->Setup(floor, RateOf(floorIdx), towerTop->SelectedTabState() == TowerDefine::eTabSelectStatus::EXTRA,
                isExtraCleared);
}

Ref<PartsTowerFloorObject> PartsTowerObject::PlateOf(int floorNum) const
{
    for (auto plate : floorViewObjs)
        if (plate->LinkFloorNum() == floorNum)
            return plate;
    return nullptr;
}

Ref<PartsTowerFloorObject> PartsTowerObject::FreePlate() const
{
    // A plate that is off carries the invalid number, so PlateOf finds it like any other. If none
    // is free, the last plate is taken over.
    auto plate = PlateOf(PartsTowerFloorObject::INVAILD_LINK_FLOOR_NUM);
    return plate ? plate : floorViewObjs.Last();
}

void PartsTowerObject::updateSpiralEffView(float focusHeight)
{
    constexpr int HALF = SPIRAL_EFFECTS / 2;
    // With 30 floors the tower is 4020 high and has 6 positions of 700. A focus at 3000 counts
    // only half, since the root has already moved by the other half, and gives position 2.
    // Positions 0 to 3 are then shown and the fifth effect stays hidden.
    int positions = static_cast<int>(static_cast<float>(floorDatas.Count()) * HEIGHT / SPIRAL_EFFECT_HEIGHT) + 1;
    int around = static_cast<int>(focusHeight * (1 - SPIRAL_SHIFT_RATE) / SPIRAL_EFFECT_HEIGHT);
    int first = std::max(0, around - HALF), last = std::min(positions - 1, around + HALF - 1);
    for (int i = 0; i < towerSpiralEffViews.Count(); i++) {
        towerSpiralEffViews[i]->SetActive(first + i <= last);
        // The added half puts each effect in the middle of its section, the first one at 350.
        towerSpiralEffViews[i]->SetLocalPosY((static_cast<float>(first + i) + 0.5f) * SPIRAL_EFFECT_HEIGHT);
    }
}
