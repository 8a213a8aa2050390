/*
 * Opens the tower's screen and keeps the column, the bar, the background and the details of one
 * floor in step. Opening runs from StartView through Begin to initializeOnStart, with server
 * requests in between where they are needed. After that a floor is chosen either by
 * forceSelectFloor or, while the column is dragged, by SelectFloor, and both build new details in
 * MakeDetails. The column reports movement and rest through DisableButtonControl and
 * FixCurrentFloor, and Update loads the enemies' figures only at rest. Floors are counted from 0
 * here, but from 1 in the master data.
 */
#include "modes/tower/top/ViewTowerTop.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/UITweener.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/top/FloorMovingTweenContainer.h"
#include "modes/tower/top/PartsFloorDetailInfoGroup.h"
#include "modes/tower/top/PartsTowerObject.h"
#include "modes/tower/top/TowerPeriod.h"
#include "modes/tower/top/TowerSlider.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TowerUtility.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TouchControllerPanel.h"

FIELDS_ON(ViewBase, ViewTowerTop, helpButton, howToPlayButton, storyButton, storyNotification, periodLabel, towerObject,
          towerSlider, touchControllerPanel, floorAppearPanel, upAppearDetailInfoTweenContainer,
          upDisappearDetailInfoTweenContainer, downAppearDetailInfoTweenContainer,
          downDisappearDetailInfoTweenContainer, backGroundTrans, moveCurrentFloorButton, moveCurrentFloorLabel,
          moveCurrentFloorArrowTransform, selectedFrameEffectObj)

void ViewTowerTop::StartView()
{
    towerTempData = CreateSingletonTree<ViewTowerTop>().Get<TowerTempData>();
    auto season = TowerUtility::GetCurrentSchedule();
    bool isNewSeason = season && season->tower_schedule_id != UserData::Instance()->TowerLastLoginScheduleId;
    // Without a season nothing is requested: Begin runs at once, and initializeOnStart then leaves
    // the tower. If the request fails, the player is sent back to the home screen.
    if (season && (towerTempData->IsFirst || isNewSeason))   // he hasn't come through the door
        return TowerUtility::RequestTowerTop(Bind(this, &ViewTowerTop::Begin),
                                             Bind(this, [this](int) { viewMgr->ChangeViewReturnId(eViewId::HOME); }));
    Begin();
}

void ViewTowerTop::Begin()
{
    // The flag is taken and cleared in one step, so the clan is asked for once per demand. A
    // failed request opens the tower all the same.
    if (!std::exchange(towerTempData->IsNeedClanInfo, false))
        return initializeOnStart();
    ClanUtility::UpdataClanInfo(Bind(this, &ViewTowerTop::initializeOnStart),
                                Bind(this, [this](int) { initializeOnStart(); }));
}

// Turns a quest into an index: the quest of floor 7 gives 6. An unknown id gives 0, the lowest
// floor.
static int FloorIdxOf(int questId)
{
    auto quest = MasterDataManager::Instance()->masterTowerQuestData->Get(questId);
    return quest ? quest->floor_num - 1 : 0;
}

void ViewTowerTop::initializeOnStart()
{
    constexpr int FLOOR_APPEAR_PANEL_SORTING_ORDER = 5;
    auto season = TowerUtility::GetCurrentSchedule();
    if (!season) {
        towerSlider->SetActive(false);
        return TowerUtility::LeaveOutOfPeriod();
    }
    floorAppearPanel->SetSortingOrder(FLOOR_APPEAR_PANEL_SORTING_ORDER);
    selectedFrameEffectTweens = selectedFrameEffectObj->GetComponentsInChildren<UITweener>(true);
    selectedFrameEffectObj->SetActive(false);
    // This has to be known before SetUpButtons and EntryFloorIdx, which both read it.
    stayingFloorIdx = FloorIdxOf(towerTempData->CurrentQuestId);
    towerObject->Init(this, season->max_tower_area_id);
    SetUpTouch();
    auto user = UserData::Instance();
    // A player without a tower party gets one of five zeros, so that later code finds a registered
    // party.
    if (!user->IsPartyRegistered(ePartyType::TOWER))
        user->SetPartyUnitIdArray(ePartyType::TOWER, List<int>(5));
    // The season's last second is shown rather than the first one after it: an end at 05:00:00
    // becomes 04:59:59.
    DateTime end(TimeUtil::ToUnixTime(season->end_time) - 1);
    periodLabel->SetText(
        eTextId::RIZUZUZ_OPEN_TIME,
        DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime::Parse(season->start_time), false),
        DateTimeUtils::ToStringFormatDateTimeWithoutYears(end, true));
    SetUpButtons();
    towerSlider->Init(this);
    if (saveDataMgr->TowerExTabSelected() && !towerTempData->IsPlayExUnlockAnim)
        selectedTabState = TowerDefine::eTabSelectStatus::EXTRA;
    // Passing through UpdateSlider, this also sets backGroundY. The next line can therefore put
    // the background right at its goal instead of letting it glide there from its old place.
    forceSelectFloor(EntryFloorIdx(), eAppearAnimKind::None);
    backGroundTrans->SetLocalPosY(backGroundY);
    // The view counts as started only when checkStory calls back.
    checkStory(Bind(this, [this] { callbackStartView(); }));
}

// A quarter of a floor beyond either end, the column springs back.
void ViewTowerTop::SetUpTouch()
{
    constexpr float PLAY = 111.22f, HALF_WIDTH = 0.5f, HORIZONTAL_GAP = 0.2f, FLOOR_HEIGHT = 134;
    float x = towerObject->BodyWorldPos().x;
    touchControllerPanel->Init({x - HALF_WIDTH, towerObject->TowerBottomY() - PLAY},
                               {x + HALF_WIDTH, PLAY - towerObject->TowerTopY()}, HORIZONTAL_GAP, FLOOR_HEIGHT, true);
}

void ViewTowerTop::SetUpButtons()
{
    helpButton->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::HELP_TOWER); })};
    howToPlayButton->onClick = {Bind(this, [] { Dialogs::OpenTutorial(eTutorialId::TOWER, nullptr); })};
    storyButton->onClick = {Bind(this, [this] {
        TempData::Instance()->SelectStoryTowerGroupID = 0;
        openStoryChunkList();
    })};
    moveCurrentFloorLabel->SetText(eTextId::TOWER_CURRENT_FLOOR, stayingFloorIdx + 1);
    moveCurrentFloorButton->onClick = {
        Bind(this, [this] { forceSelectFloor(stayingFloorIdx, eAppearAnimKind::Vertical); })};
}

// Who has won is carried up from the floor that he has cleared.
int ViewTowerTop::EntryFloorIdx()
{
    // Both notes are read and reset together, so they decide one entry only and a later visit
    // starts from the current floor again. A replay's floor goes before that of an extra quest.
    int exQuestId = std::exchange(towerTempData->LastChallengedExQuestId, TowerDefine::INVALID_EX_QUEST_ID);
    int floorNum = std::exchange(towerTempData->ReturnFloorNum, 0);
    isBackFromReplay = floorNum != 0;
    if (auto quest = masterDataMgr->masterTowerExQuestData->Get(exQuestId); quest && !isBackFromReplay)
        floorNum = quest->floor_num;
    // The note holds a floor number, so 7 becomes index 6. It is held to the highest floor of the
    // area.
    if (floorNum != 0)
        return std::min(floorNum - 1, AreaMaxFloorIdx());
    // The flag counts as 1: with the current floor at index 6 the view opens at 5 and climbs from
    // there. At index 0 the maximum keeps it from going below the tower.
    return std::max(0, stayingFloorIdx - towerTempData->IsPlayFloorMovingAnim);
}

void ViewTowerTop::FinishView()
{
    callbackFinishView();
    // Cleared also when the screen is left before the climb has ended, since EntryFloorIdx would
    // otherwise start one floor too low next time. The data is null if StartView never ran.
    if (towerTempData)
        towerTempData->IsPlayFloorMovingAnim = false;
}

int ViewTowerTop::AreaMaxFloorIdx() const { return towerObject->AreaMaxFloorIdx(); }
TowerDefine::eTabSelectStatus ViewTowerTop::SelectedTabState() const { return selectedTabState; }

void ViewTowerTop::JumpByFloorIdx(int floorIdx)
{
    touchControllerPanel->JumpByVerticalRate(towerObject->RateOf(floorIdx));
}

// Goes to a floor whatever is in focus now. The details are made first, for the goal. Then None
// puts the column there at once and counts as rest, while Vertical lets it glide.
void ViewTowerTop::forceSelectFloor(int floorIdx, eAppearAnimKind kind)
{
    towerObject->SetFocusFloorIdx(floorIdx);
    MakeDetails(kind);
    float rate = towerObject->RateOf(floorIdx);
    if (kind == eAppearAnimKind::None) {
        touchControllerPanel->TeleportByVerticalRate(rate);
        FixCurrentFloor();
    } else {
        // Set before the jump: from here on SelectFloor ignores the floors that pass by, until
        // FixCurrentFloor clears both flags.
        isMoving = isBoundForFloor = true;
        JumpByFloorIdx(floorIdx);
    }
    towerSlider->SetupChallengeFloorIcon(floorIdx, rate);
    UpdateSlider(rate);
}

void ViewTowerTop::SelectFloor(eAppearAnimKind kind)
{
    // Called while the column moves, so it must do nothing for a floor whose details are already
    // there, nor during a glide whose goal has been set up.
    if (!isBoundForFloor && towerObject->FocusFloorIdx() != prevFocusFloorIdx)
        MakeDetails(kind);
}

void ViewTowerTop::MakeDetails(eAppearAnimKind kind)
{
    // The direction has to be taken before the previous floor is overwritten. At first that is -1,
    // so the first details count as coming from below.
    bool isUpwards = towerObject->FocusFloorIdx() >= prevFocusFloorIdx;
    prevFocusFloorIdx = towerObject->FocusFloorIdx();
    towerObject->SelectFloor();
    towerObject->UpdateFloorViewByFocus();
    // The old details are kept until the new ones stand. Then they are either moved out or
    // destroyed, and without one of the two they would stay on the panel.
    auto before = floorDetailInfoGroup;
    floorDetailInfoGroup = resourceMgr->InstantiateAndGetComponent<PartsFloorDetailInfoGroup>(
        eResourceId::PARTS_FLOOR_DETAIL_INFO_GROUP, floorAppearPanel->sceneObject);
    auto current = masterDataMgr->masterTowerQuestData->Get(towerTempData->CurrentQuestId);
    floorDetailInfoGroup->Setup(towerObject->SelectedFloorData(), current ? current->bg_position : 0,
                                selectedTabState == TowerDefine::eTabSelectStatus::EXTRA,
                                Bind(this, [this](int tab) { ChooseTab(TowerDefine::eTabSelectStatus(tab)); }));
    // Makes Update load the figures again for the new details.
    areFiguresShown = false;
    if (kind == eAppearAnimKind::Vertical)
        MoveDetails(before, isUpwards);
    else if (before)
        before->sceneObject->Destroy();
    // The first details replace none, so opening the screen stays silent.
    if (before)
        soundMgr->PlaySe(eSE::TOWER_FLOOR_CHANGE_VERTICAL);
    updateMoveCurrentFloorButtonDisp();
}

void ViewTowerTop::MoveDetails(Ref<PartsFloorDetailInfoGroup> before, bool isUpwards)
{
    constexpr int BEHIND_THE_NEW_ONES = 4;
    // The containers are named after the opposite direction: going up uses the pair that begins
    // with down, for the new details and the old ones alike.
    auto wayIn = isUpwards ? downAppearDetailInfoTweenContainer : upAppearDetailInfoTweenContainer;
    auto wayOut = isUpwards ? downDisappearDetailInfoTweenContainer : upDisappearDetailInfoTweenContainer;
    if (before)
        before->PlayDisappearAnim(wayOut, BEHIND_THE_NEW_ONES);
    floorDetailInfoGroup->PlayAppearAnim(wayIn);
}

void ViewTowerTop::updateMoveCurrentFloorButtonDisp()
{
    int focus = towerObject->FocusFloorIdx();
    moveCurrentFloorButton->SetActive(focus != stayingFloorIdx && !towerTempData->IsPlayFloorMovingAnim);
    // The arrow keeps its shape when the player's floor lies below the one in focus and is turned
    // over by a negative height when it lies above.
    moveCurrentFloorArrowTransform->SetLocalScale({1, stayingFloorIdx < focus ? 1.0f : -1.0f, 1});
}

void ViewTowerTop::FixCurrentFloor()
{
    // Rest ends a drag as well as a glide. It gives the details their buttons back and lets Update
    // load the figures.
    isMoving = isBoundForFloor = false;
    floorDetailInfoGroup->IsButtonActive = true;
}

void ViewTowerTop::DisableButtonControl()
{
    isMoving = true;
    floorDetailInfoGroup->IsButtonActive = false;
}

void ViewTowerTop::PlaySelectedFloorEffect()
{
    // Floors selected before the screen has faded in neither sound nor flash.
    if (!isFinishFadeIn)
        return;
    soundMgr->PlaySe(eSE::TOWER_FLOOR_CHANGE);
    selectedFrameEffectObj->SetActive(true);
    for (auto tween : selectedFrameEffectTweens) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
}

// The sky goes down while he climbs. The first few floors lie in the grass.
void ViewTowerTop::UpdateSlider(float rate)
{
    constexpr float START_BACKGROUND_Y = 500, END_BACKGROUND_Y = -500, GROUND = 0.05f;
    // Up to 0.05 the background stays at its start. The rest is spread from 0 to 1: a rate of
    // 0.525 gives 0.5 and so a height of 0, halfway between 500 and -500.
    backYRate = rate > GROUND ? (rate - GROUND) / (1 - GROUND) : 0;
    backGroundY = Lerp(START_BACKGROUND_Y, END_BACKGROUND_Y, backYRate);
    towerSlider->SetOnlyValue(rate);
}

void ViewTowerTop::MoveBackground()
{
    constexpr float PART_PER_FRAME = 0.2f;
    float y = backGroundTrans->LocalPosition().y;
    // Each frame covers a fifth of what is left: a distance of 100 shrinks to 80, then to 64. Near
    // the ground the factor is 1, and the background is at its goal at once.
    backGroundTrans->SetLocalPosY(y + (backGroundY - y) * (backYRate > 0 ? PART_PER_FRAME : 1));
}

void ViewTowerTop::Update()
{
    // Until the first details are made, while requests may still be running, there is nothing to
    // move or load.
    if (!floorDetailInfoGroup)
        return;
    MoveBackground();
    if (!isMoving && !areFiguresShown && floorDetailInfoGroup->CheckEndAnim()) {   // not for each floor that passes by
        areFiguresShown = true;
        floorDetailInfoGroup->LoadSkeletonOfUnitInfo();
    }
    bool isFlashing = false;
    // The frame stays visible until the last of its tweens has reached its end.
    // PlaySelectedFloorEffect sets them back to the beginning.
    for (auto tween : selectedFrameEffectTweens)
        isFlashing |= tween->Factor() < 1;
    if (!isFlashing)
        selectedFrameEffectObj->SetActive(false);
}
