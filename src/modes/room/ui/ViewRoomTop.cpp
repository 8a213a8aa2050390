/*
 * Runs the room screen from entry to exit: it creates the room's managers and its controller, gets
 * the data, has the room loaded and then shows notices one by one. StartView leads through
 * execRoomStart to notifyStartView, with a server request in between if the data aren't connected
 * yet. FinishView ends events, characters and controller, in that order, and OnDestroy deletes the
 * managers. RoomAllDataManager is the state they share; it says whose room this is and may outlive
 * the screen.
 */
#include "modes/room/ui/ViewRoomTop.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomItemAnnouncement.h"
#include "engine/render/Camera.h"
#include "engine/ui/UITexture.h"
#include "modes/room/RoomController.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/balloon/RoomBalloonManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/character/RoomJointManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomGridManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/item/RoomSortOrderManager.h"
#include "modes/room/ui/RoomStories.h"
#include "modes/room/ui/RoomUIManager.h"
#include "modes/room/visit/RoomOtherController.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/TouchManager.h"

void ViewRoomTop::StartView()
{
    // The selected floor survives a return from the jukebox, the votes, a story or the room
    // itself. Coming from HOME, for instance, starts on the first floor.
    eViewId before = viewMgr->BeforeViewId();
    bool isFloorKept = before == eViewId::ROOM_TOP || before == eViewId::JUKEBOX_TOP ||
                       before == eViewId::CHARACTER_VOTE_TOP || before == eViewId::CHARACTER_VOTE_RESULT ||
                       TempData::Instance()->IsStoryViewing;   // it came between
    if (!isFloorKept)
        TempData::Instance()->SelectedRoomFloor = static_cast<int>(eRoomFloor::FIRST);
    viewMgr->CurPartsBackGround()->BlackBG()->SetActive(false);
    if (RoomUtil::IsOtherRoom())   // stories belong to the player's own
        execRoomStart();
    else
        RoomStories::Begin(Bind(this, &ViewRoomTop::execRoomStart));
}

// Runs once the stories are through, at once on a visit, and again from StartAgain after a refused
// visit.
void ViewRoomTop::execRoomStart()
{
    viewMgr->SetIsEnableTouchCollider(false);
    viewMgr->CurCamera()->isClearing = false;   // the room's own one does, behind it
    touchMgr->SetLayerMask(RoomTouchManager::INTERFACE);
    soundMgr->RemoveAllVoiceCueSheet();
    // The data manager comes before the controller, because createController asks it whose room
    // this is.
    auto all = RoomAllDataManager::CreateInstance();
    all->Init();
    createManagerInstance();
    createController();
    // With the data already connected the room is set up without a request. Otherwise the flag is
    // set in the success callback, so a refused request doesn't count as connected.
    if (all->IsConnect) {
        notifyStartView();
        return;
    }
    controller->StartApiExec(Bind(this, [this, all] {
                                 all->IsConnect = true;
                                 notifyStartView();
                             }),
                             Bind(this, [this](int) { OnRefused(); }));
}

// Whoever isn't let in elsewhere is in his own room again.
void ViewRoomTop::OnRefused()
{
    // In the player's own room there is nothing to fall back on, so a refusal leads to the home
    // screen.
    auto all = RoomAllDataManager::Instance();
    if (!all->IsOtherRoom())
        return GoHome();
    // The host is forgotten before the restart, since createController chooses the controller by
    // IsOtherRoom.
    all->ResetOtherUserInfo();
    SceneObject::Destroy(*controller);
    StartRoutine(StartAgain());
}

// There is one controller at a time, and the old one is there until the frame's end.
Routine ViewRoomTop::StartAgain()
{
    co_await NextFrame();
    execRoomStart();
}

void ViewRoomTop::createManagerInstance()
{
    RoomTouchManager::CreateInstance();
    RoomMapDataManager::CreateInstance();
    RoomItemManager::CreateInstance();
    RoomCharacterManager::CreateInstance();
    RoomEventManager::CreateInstance();
    RoomJointManager::CreateInstance();
    RoomEffectManager::CreateInstance();
    RoomBalloonManager::CreateInstance();
    RoomCurrentDataManager::CreateInstance();
    RoomGridManager::CreateInstance();
    RoomSortOrderManager::CreateInstance();
}

// What the server has refused to take is kept for the next time, which begins at home.
void ViewRoomTop::deleteManagerInstance()
{
    RoomTouchManager::DeleteInstance();
    RoomMapDataManager::DeleteInstance();
    RoomItemManager::DeleteInstance();
    RoomCharacterManager::DeleteInstance();
    RoomEventManager::DeleteInstance();
    RoomJointManager::DeleteInstance();
    RoomEffectManager::DeleteInstance();
    RoomBalloonManager::DeleteInstance();
    RoomCurrentDataManager::DeleteInstance();
    RoomGridManager::DeleteInstance();
    RoomSortOrderManager::DeleteInstance();
    // With one unsent floor the data manager stays and just forgets the host. With none, or with
    // no data manager at all, the other branch runs.
    if (auto all = RoomAllDataManager::Instance(); all && all->UnsentFloors.Count() > 0)
        all->ResetOtherUserInfo();
    else
        RoomAllDataManager::DeleteInstance();
}

void ViewRoomTop::createController()
{
    // Both kinds are held as RoomControllerBaseSingleton, so the rest of the screen runs them
    // alike.
    if (RoomAllDataManager::Instance()->IsOtherRoom())
        controller = sceneObject->AddComponent<RoomOtherController>();
    else
        controller = sceneObject->AddComponent<RoomController>();
    controller->SetEnabled(false);   // until there is something to run
    controller->Init();
}

void ViewRoomTop::GoHome()
{
    // The start is normally reported at the end of notifyStartView, which a refusal doesn't reach.
    // It is reported here instead, before the next view is asked for.
    callbackStartView();
    viewMgr->ChangeView(eViewId::HOME);
}

void ViewRoomTop::notifyStartView()
{
    RoomAllDataManager::Instance()->InitCurrentData();
    RoomCurrentDataManager::Instance()->SetCurrentRoomData();
    // The controller stays switched off until Load calls back. FloorChange gets false for
    // `changeView`, because the floor is the one just loaded and only its tab has to be marked.
    controller->Load(Bind(this, [this] {
        controller->SetEnabled(true);
        RoomUIManager::Instance()->FloorChange(eRoomFloor(RoomAllDataManager::Instance()->FloorID), false, false);
        StartRoutine(WaitNormalProcess(callbackStartView));
    }));
}

// Starts the chain of notices: news, rewards, maintenance, with the guide before them in the
// player's own room. Each step hands the next one on as a callback, or calls it directly when it
// has nothing to show. A new early return in one of them must do the same, or the later notices
// are lost.
void ViewRoomTop::FinishFadeIn()
{
    touchMgr->SetMultiTouchOn();
    if (RoomUtil::IsOtherRoom())
        openUpdateNewsDialog();
    else
        RoomStories::Guide(Bind(this, &ViewRoomTop::openUpdateNewsDialog));
}

void ViewRoomTop::openUpdateNewsDialog()
{
    auto news = masterDataMgr->masterRoomItemAnnouncement->GetItem();
    // An announcement is shown once, by comparing ids. With 7 saved, ids 5 and 7 are skipped, and
    // 8 is shown if the present time lies within its start and end.
    if (!news || news->id <= saveDataMgr->RoomItemAnnouncementId() ||
        !TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), news->startTime, news->endTime)) {
        openClearReward();
        return;
    }
    // Saved before the dialog opens, so the news doesn't come again if the game ends while it is
    // being read.
    saveDataMgr->SetRoomItemAnnouncementId(news->id);
    saveDataMgr->Save();
    Dialogs::OpenTutorial(eResourceId::ROOM_ITEM_ANNOUNCEMENT, {news->announcementText},
                          Bind(this, &ViewRoomTop::openClearReward));
}

void ViewRoomTop::openClearReward()
{
    auto fromDungeons = RoomUtil::GetDungeonRewardItem(), fromTower = RoomUtil::GetTowerRewardItem();
    // Rewards from either source are enough for the dialog, and both lists go into the same one.
    if (fromDungeons.Count() + fromTower.Count() > 0)
        Dialogs::OpenClearReward(fromDungeons, fromTower, Bind(this, &ViewRoomTop::openMaintenanceAnnounceDialog));
    else
        openMaintenanceAnnounceDialog();
}

void ViewRoomTop::openMaintenanceAnnounceDialog()
{
    // The chain ends here; during a tutorial the maintenance notice is left out.
    if (!TutorialState::IsActive())
        UserUtil::OpenMaintenanceAnnounceDialog(nullptr);
}

void ViewRoomTop::FinishView()
{
    TempData::Instance()->IsChangeViewChallengeEmblemMission = false;
    // When a visit ends, the floor is reset if the next view is HOME, say, but kept if it is
    // ROOM_TOP, which may be another floor of the same host.
    if (RoomUtil::IsOtherRoom() && viewMgr->NextViewId() != eViewId::ROOM_TOP)   // he comes back to his own
        TempData::Instance()->SelectedRoomFloor = static_cast<int>(eRoomFloor::FIRST);
    soundMgr->StopVoice();
    viewMgr->SetIsEnableTouchCollider(true);
    touchMgr->SetActive(true);   // a tutorial may have switched it off
    touchMgr->InitLayerMask();
    touchMgr->SetMultiTouchOff();
    resourceMgr->UnloadAllIconUnit();
    // There is no controller if the screen is left before execRoomStart has made one, for example
    // during the opening stories. The managers used below are created in that same method, so they
    // can't be counted on either.
    if (!controller) {
        callbackFinishView();
        return;
    }
    RoomEventManager::Instance()->Finish();
    RoomCharacterManager::Instance()->Finish();
    // The controller may take its time to finish, so it is destroyed and the end reported only in
    // its callback.
    controller->FinishView(Bind(this, [this] {
        if (viewMgr->NextViewId() == eViewId::ROOM_TOP)
            RoomAllDataManager::Instance()->SetIsViewCache(true);
        SceneObject::Destroy(*controller);
        callbackFinishView();
    }));
}

void ViewRoomTop::OnDestroy()
{
    // The managers are deleted here and not in FinishView, whose controller callback still uses
    // them.
    deleteManagerInstance();
    // Gives back the clearing that execRoomStart switched off. The view manager or its camera may
    // already be gone by now, hence the checks.
    if (viewMgr && viewMgr->CurCamera())
        viewMgr->CurCamera()->isClearing = true;
}

void ViewRoomTop::OnBackKey()
{
    if (controller)
        controller->OnClickBackButton();
}

void ViewRoomTop::NotifyDialogOpen(int countVisibleDialog)
{
    // Only the first dialog switches multi-touch off. With two stacked, the count goes 1, 2, 1, 0:
    // off at the first 1, no change at 2 or on the way back to 1, and on again at 0.
    if (countVisibleDialog == 1)
        touchMgr->SetMultiTouchOff();
}

void ViewRoomTop::NotifyDialogClose(int countVisibleDialog)
{
    if (countVisibleDialog == 0)
        touchMgr->SetMultiTouchOn();
}
