/*
 * Leads through a visit to the dungeon map. StartView builds the bar and the course; after the
 * fade-in, rewards are shown if there are any, and OnRewardsClosed goes on in either case. From
 * there the course runs and OnArrived offers the next floor, while a completed dungeon is
 * celebrated, reset and left through GoToTop. Without a course the details dialog takes its place.
 * The dungeon's temporary state links these steps and is cleared along the way, so their order
 * matters.
 */
#include "modes/dungeon/map/ViewDungeonMap.h"

#include "data/DungeonTempData.h"
#include "data/TutorialDefine.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/dungeon/battle/DungeonBattleRequests.h"
#include "modes/dungeon/course/DungeonCourse.h"
#include "modes/dungeon/course/DungeonCourseController.h"
#include "modes/dungeon/course/PartsDungeonItemIcon.h"
#include "modes/dungeon/map/PartsDungeonSkip.h"
#include "modes/dungeon/map/PartsDungeonUI.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "network/ApiManager.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogConfirm.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/AnimationBase.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewDungeonMap, dungeonUI, dungeonController, dungeonSkip, dungeonCourseParent)

void ViewDungeonMap::StartView()
{
    dungeonTempData = DungeonTempData::CreateInstance();
    // Kept for the whole visit, since resetting and leaving still need the area after the state
    // has been emptied.
    enterAreaId = dungeonTempData->EnterAreaId;
    if (auto area = masterDataMgr->masterDungeonAreaData->Get(enterAreaId))
        headerInstance->SetTitleText(area->DungeonName);
    dungeonUI->Initialize(Bind(this, &ViewDungeonMap::OpenResetConfirm));
    // Stays hidden until OnArrived, so nobody can start the next floor during the walk.
    dungeonSkip->SetActive(false);
    LoadCourse();
    loadingMgr->DisableLoadParts();
    callbackStartView();
}

void ViewDungeonMap::LoadCourse()
{
    dungeonCourse = resourceMgr->InstantiateAndGetComponent<DungeonCourse>(eResourceId::EXPEDITION_COURSE,
                                                                           dungeonCourseParent, enterAreaId);
    if (!dungeonCourse || !dungeonCourse->IsDrawn()) {
        // A course that isn't drawn is treated like none at all, so that the later steps need to
        // test only the pointer.
        dungeonCourse = nullptr;
        return;
    }
    dungeonCourse->Initialize(enterAreaId, Bind(dungeonUI, &PartsDungeonUI::ShowDungeonDetailDialog));
    dungeonController->Init(dungeonCourse);
    if (saveDataMgr->TutorialDungeonFirstArrow())
        PointAtFirstFloor();
}

void ViewDungeonMap::PointAtFirstFloor()
{
    constexpr Vector3 OVER_HIS_HEAD{0, 112, 0};
    // The arrow hangs on the floor's button and so moves along with the course.
    SceneObject& floor = *dungeonCourse->CurrentIcon()->FloorIconButton()->sceneObject;
    if (auto arrow = resourceMgr->LoadImmediately(eResourceId::PARTS_TUTORIAL_ARROW, &floor))
        arrow->SetLocalPosition(OVER_HIS_HEAD);
}

void ViewDungeonMap::FinishFadeIn()
{
    // Waits for the end of the fade, so the chest doesn't open behind it.
    if (!dungeonTempData->RewardInfoList.IsEmpty())
        OpenTreasure();
    else
        OnRewardsClosed();
}

// What the first clear brings comes before what lay in this floor's chest.
void ViewDungeonMap::OpenTreasure()
{
    constexpr int CHEST_ID_RANK_1 = 40001;
    int questId = dungeonTempData->FinishQuestId;
    auto quest = masterDataMgr->masterDungeonQuestData->Get(questId);
    auto area = masterDataMgr->masterDungeonAreaData->Get(enterAreaId);
    List<InventoryInfo> first;
    // All three have to hold: the area is known, this was its first clear, and the finished floor
    // is the last. Otherwise the list stays empty.
    if (area && dungeonTempData->FirstAreaClearFlag == 1 && DungeonUtility::IsLastFloor(questId))
        first = QuestUtility::FetchQuestRewardDataList(area->reward_group_id);
    // 40001 itself still gets the plain chest, 40002 the better one; so does a missing quest get
    // the plain one.
    bool isBetter = quest && quest->ChestId > CHEST_ID_RANK_1;
    Dialogs::PlayTreasureRewardGetAnimation(isBetter ? VexelType::TREASURE_CHEST_02 : VexelType::TREASURE_CHEST_01, first,
                                            dungeonTempData->RewardInfoList,
                                            Bind(this, &ViewDungeonMap::OnRewardsClosed));
}

void ViewDungeonMap::OnRewardsClosed()
{
    // Taken out before the list is cleared, because OnArrived shows the rewards only after the
    // walk. The cleared list keeps the chest from opening again on the next visit.
    List<InventoryInfo> won = dungeonTempData->RewardInfoList;
    dungeonTempData->RewardInfoList.Clear();
    dungeonTempData->FinishQuestId = 0;
    if (dungeonCourse)
        dungeonCourse->Exec(Bind(this, &ViewDungeonMap::OnArrived, won));
    // Completion is handled with or without a course; the dialog opens only if the dungeon goes on
    // and there is no course to tap.
    if (dungeonTempData->IsCompleted)
        CelebrateClear();
    else if (!dungeonCourse)
        dungeonUI->ShowDungeonDetailDialog();   // the only way on
}

void ViewDungeonMap::OnArrived(const List<InventoryInfo>& won)
{
    dungeonSkip->SetActive(true);
    // Initialize comes first, as it fills the icons and hides the animation that the next call
    // starts.
    dungeonSkip->Initialize(won, Bind(dungeonUI, &PartsDungeonUI::OpenPartyEdit));
    dungeonSkip->StartAnimation();
    TellOfCoins();
}

void ViewDungeonMap::TellOfCoins()
{
    // Told once, and not before he has a coin.
    if (saveDataMgr->TutorialDungeonCoinGet() || UserData::Instance()->DungeonCoin() < 1)
        return;
    // Saved before the tutorial begins, so that breaking it off doesn't bring it back.
    saveDataMgr->SetTutorialDungeonCoinGet(true);
    saveDataMgr->Save();
    tutorialMgr->DungeonTutorialEntry(TutorialDefine::DungeonTutorialStep::START_COIN,
                                      TutorialDefine::eTutorial::DUNGEON_COIN_GET, nullptr);
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void ViewDungeonMap::CelebrateClear()
{
    constexpr int OVER_EVERYTHING = 10000;
    soundMgr->PlaySe(eSE::SYS_COMMON_COMPLETED_2);
    auto effect = resourceMgr->InstantiateAndGetComponent<AnimationBase>(eResourceId::UI_ANIMATION_COMPLETE, sceneObject);
    // Without the effect there is no end to wait for, so he leaves at once.
    if (!effect)
        return LeaveCleared();
    // Holds back taps until the effect has ended; otherwise he could start something else on a
    // dungeon about to be reset.
    blockLayerMgr->SetBlockCommon(true);
    effect->Play(OVER_EVERYTHING, Bind(this, [this] {
        blockLayerMgr->SetBlockCommon(false);
        LeaveCleared();
    }));
}

// Whatever the server says, nothing is left to do here.
void ViewDungeonMap::LeaveCleared()
{
    apiMgr->AddDungeonResetPostParam({.dungeonAreaId = enterAreaId});
    // Success and failure both lead to the top, and both count as cleared, so a story that is due
    // is not lost to an error.
    apiMgr->Exec(Bind(this, &ViewDungeonMap::GoToTop, true), Bind(this, [this](int) { GoToTop(true); }));
}

void ViewDungeonMap::GoToTop(bool isCleared)
{
    // The party belongs to the run that has ended; the next one starts with an empty choice.
    UserData::Instance()->ClearPartyUnitIdArray(ePartyType::DUNGEON);
    auto area = masterDataMgr->masterDungeonAreaData->Get(enterAreaId);   // by now the state has forgotten it
    // Only a cleared dungeon asks for the story; after a reset by hand it stays null and the top
    // opens directly.
    const UserStory* story = area && isCleared ? StoryUtility::StatusOfStory(area->InitialClearStoryId) : nullptr;
    // An unviewed story is told first and leads to the top by itself; one already seen is passed
    // over.
    if (story && story->State == static_cast<int>(eStoryStatus::UNVIEWED))
        return DungeonUtility::TellStory(area->InitialClearStoryId, eViewId::DUNGEON_TOP);
    viewMgr->ChangeView(eViewId::DUNGEON_TOP);
}

void ViewDungeonMap::OpenResetConfirm()
{
    dialogMgr->OpenConfirm(DialogConfirm::eType::DUNGEON_RESET, Bind(this, &ViewDungeonMap::execReset));
}

void ViewDungeonMap::execReset()
{
    apiMgr->AddDungeonResetPostParam({.dungeonAreaId = enterAreaId});
    // Unlike LeaveCleared, this names no step for a failure: only a successful reset leads to the
    // top.
    apiMgr->Exec(Bind(this, &ViewDungeonMap::GoToTop, false));
}

void ViewDungeonMap::FinishView()
{
    // OnRewardsClosed may not have been reached by now, so the finished quest is cleared here as
    // well. The flag goes too, or the rewards of a first clear could be shown again on a later
    // visit.
    dungeonTempData->FinishQuestId = 0;
    dungeonTempData->FirstAreaClearFlag = 0;
    callbackFinishView();
}
