/*
 * Holds what a room needs whoever owns it: the state machine, the loading of a floor, and the
 * selection of an item by touch. Init prepares the managers and the states, Load fetches the
 * resources and then lets the derived class build the room in create(), and Update drives
 * everything frame by frame. A state change is only noted at first and takes effect in
 * updateState. The selection is shared through SelectItemIndex, SelectItemType, SelectItemDirType
 * and TouchPos, which derived controllers and states also use.
 */
#include "modes/room/RoomControllerBaseSingleton.h"

#include "core/Toolbox.h"
#include "core/dispatch/Answer.h"
#include "modes/room/RoomEffectManager.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/balloon/RoomBalloonManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/character/RoomJointManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/item/RoomSortOrderManager.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "network/ApiManager.h"
#include "resource/AssetManager.h"
#include "resource/ObserveManager.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

void RoomControllerBaseSingleton::Init()
{
    InitSelectItem();
    SelectChara = nullptr;
    SelectItemDirType = RoomDefine::DirType::Right;
    SelectItemType = RoomDefine::eItemType::Floor;
    TouchPos = RoomDefine::INVALID_POS;
    onInit();
    createManager();
    // Has to be last: it may enter the first state at once, whose Init can then count on the
    // managers and a cleared selection.
    EntryStateExec();
}

void RoomControllerBaseSingleton::createManager()
{
    RoomTouchManager::Instance()->Init();
    RoomCurrentDataManager::Instance()->Init();
    RoomMapDataManager::Instance()->Reset();
    RoomItemManager::Instance()->Init();
    RoomEventManager::Instance()->Init();
    RoomEffectManager::Instance()->Init();
    RoomSortOrderManager::Instance()->Init();
    RoomBalloonManager::Instance()->Init();
}

// Touches are read first, so that events, characters and the state work with those of this frame.
void RoomControllerBaseSingleton::Update()
{
    RoomTouchManager::Instance()->Update();
    RoomEventManager::Instance()->Update();
    RoomCharacterManager::Instance()->Update();
    // A noted change is carried out before the state's own Update, so a new state gets its Init
    // and its first Update in the same frame.
    updateState();
    if (nowState)
        nowState->Update();
}

// The old state's After still sees the old value in state, the new one's Init already sees the
// new. Asking for the state that is already running does nothing and doesn't start it again.
void RoomControllerBaseSingleton::updateState()
{
    if (state == nextState)
        return;
    if (nowState)
        nowState->After();
    // Going from Usually to FullDisp leaves stateOld at Usually and state at FullDisp.
    stateOld = std::exchange(state, nextState);
    // Each state that is asked for needs an entry from EntryStateExec, since the object is used
    // unchecked.
    nowState = stateDic[state].get();
    nowState->Init();
}

// For callers whose next step already needs the new state's object. It runs After and Init within
// the call.
void RoomControllerBaseSingleton::ChangeStateNow(eState next)
{
    ChangeState(next);
    updateState();
}

void RoomControllerBaseSingleton::ChangeStateFullDisp()
{
    // The display changes at once, the state only at the next updateState.
    RoomUIManager::Instance()->UpdateUIType(eRoomUIType::FULLDISP);
    ChangeState(eState::FullDisp);
}

void RoomControllerBaseSingleton::ChangeStateGrabCharaMovingOwn()
{
    RoomUIManager::Instance()->UpdateUIType(eRoomUIType::HIDE);
    ViewManager::Instance()->Footer()->ForceFadeout(0.1f);
    ChangeState(eState::GrabCharaMoving);
}

void RoomControllerBaseSingleton::Load(Action<> finishCallback)
{
    StartRoutine(LoadRoutine(std::move(finishCallback)));
}

// What all rooms need says what this floor needs. What the last one had goes before the new one is built.
Routine RoomControllerBaseSingleton::LoadRoutine(Action<> finishCallback)
{
    auto resources = RoomResourceManager::Instance();
    auto& progress = Toolbox::AssetManager->ObserveManager;
    progress.InitializeDownloadStatus();
    loadingMgr->SetActiveStatusOnLoadingBar(true);
    // The lock covers only the fetching of the list, and is lifted before the floor's own
    // downloads are added.
    progress.download.SetLockStatus(true);
    Answer<> isListThere, isFloorThere, isTidy;
    downloadMgr->AddDownload(eResourceId::ROOM_RESOURCE_DATA);
    downloadMgr->ExecuteDownloadAssetBundle(isListThere, false);
    co_await isListThere;

    progress.download.SetLockStatus(false);
    resources->LoadRoomResourceData();
    downloadMgr->AddDownload(eResourceId::ROOM_EVENT_DATA);
    downloadMgr->AddDownload(eResourceId::ROOM_CHARAAI_DATA);
    resources->AddDownloadForFloorChange();
    downloadMgr->ExecuteDownloadAssetBundle(isFloorThere, false);
    co_await isFloorThere;

    loadingMgr->SetActiveStatusOnLoadingBar(false);
    // Can only be read now, as its download was part of the second batch.
    RoomEventManager::Instance()->LoadRoomEventData();
    resources->UnloadByRoomLoadBefore(isTidy);
    co_await isTidy;

    create();
    // Set directly, so neither After nor Init runs. If the room was in Usually and Usually is
    // asked for again, updateState would otherwise find both values equal and skip its Init.
    state = eState::Starting;   // whatever follows begins anew with the room in place
    finishCallback();
}

void RoomControllerBaseSingleton::createCallback()
{
    auto press = [this](Press button) { return Bind(this, [this, button] { OnPress(button); }); };
    auto uiMgr = RoomUIManager::Instance();
    uiMgr->SetCallbackFuncForButton(RoomUIManager::eButtonType::FULL_DISP, press(&RoomStateGameBase::OnClickFullDisp));
    uiMgr->SetCallbackFuncForButton(RoomUIManager::eButtonType::VIEW_MODE, press(&RoomStateGameBase::OnClickViewMode));
    RoomItemButtonManager::Instance()->SetCallbackFuncForButton(eRoomItemButton::INFO,
                                                                press(&RoomStateGameBase::OnClickItemBtnInfo));
}

// Does nothing while input is blocked, while a finger is down, or before the first state is
// entered. An open menu takes the key for itself, and only the next press reaches the state.
void RoomControllerBaseSingleton::OnClickBackButton()
{
    if (blockLayerMgr->IsColliderEnabled() || touchMgr->TouchCount() > 0 || !nowState)
        return;
    if (nowState->CanMenuBeClosed()) {
        soundMgr->PlaySe(eSE::SYS_CLOSE_MENU);
        RoomUIManager::Instance()->CloseSlideMenu();
    } else {
        soundMgr->PlaySe(eSE::SYS_CANCEL);
        nowState->OnBackKey();
    }
}

bool RoomControllerBaseSingleton::IsChangeItemAnimeEnable() const
{
    // Depends on the order of eState: what stands between these two counts as choosing who gets a
    // gift.
    bool isGift = state >= eState::GiveGiftCharaSelect && state <= eState::GiveGiftCharaSelectWait;
    return !isGift && !dialogMgr->IsOpen();
}

// While a request is pending or a dialog is open, touches on the room don't count.
bool RoomControllerBaseSingleton::touchCheckManager() const { return apiMgr->TaskCount() == 0 && !dialogMgr->IsOpen(); }

// More than a question: a touched character also gets its touch event here, so calling it twice
// would create two.
bool RoomControllerBaseSingleton::touchCheckChara() const
{
    Ref<RoomCharacter> chara = RoomTouchManager::Instance()->CharaIns();
    if (chara)
        RoomEventManager::Instance()->CreateCharaTouchEvent(chara);
    return bool(chara);
}

Ref<RoomItemBase> RoomControllerBaseSingleton::SelectItem() const
{
    return RoomItemManager::Instance()->GetRoomItem(SelectItemIndex);
}

// Hands back the item that was chosen, even though the index may already be reset. Null means that
// there was none.
Ref<RoomItemBase> RoomControllerBaseSingleton::SelectItemOff(bool withIdxReset)
{
    Ref<RoomItemBase> item = SelectItem();
    if (item)
        item->SelectOff();
    if (withIdxReset)
        InitSelectItem();
    return item;
}

bool RoomControllerBaseSingleton::touchCheckItem()
{
    auto touch = RoomTouchManager::Instance();
    int index = touch->ItemIndex();
    // With item 5 chosen, a tap on 5 or on an empty place ends the selection, and a tap on 8 moves
    // it to 8. Only the tap on the same item closes the buttons here.
    if (index == -1 || index == SelectItemIndex) {
        if (index != -1)
            RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
        SelectItemOff(true);
        return false;
    }
    if (touch->IsTouchFloor()) {
        TouchPos = touch->TouchFloorPos();
        SelectItemType = RoomDefine::eItemType::Floor;
    } else if (touch->IsTouchWall()) {
        TouchPos = touch->TouchWallPos();
        SelectItemType = RoomDefine::eItemType::Wall;
    }
    // Must come before the new index is stored, because it finds the old item through that index.
    SelectItemOff(false);
    SelectItemIndex = index;
    return true;
}

// Turns the finger's place into the item's, taking its size into account. On the floor the
// direction counts as well.
RoomPos RoomControllerBaseSingleton::touchPosItem() const
{
    auto touch = RoomTouchManager::Instance();
    Ref<RoomItemBase> item = SelectItem();
    if (SelectItemType == RoomDefine::eItemType::Wall)
        return RoomUtil::TouchXYToWallPos(touch->TouchWallPos(), item->Width(), item->Height());
    return RoomUtil::TouchXYToFloorPos(touch->TouchFloorPos(), SelectItemDirType, item->Width(), item->Height());
}

void RoomControllerBaseSingleton::MoveItemByTouchSelect()
{
    if (!RoomTouchManager::Instance()->IsTouched())
        return;
    // The sound belongs to a change of place, not to each frame of dragging. The comparison has to
    // come first, as the call below overwrites TouchPos.
    if (touchPosItem() != TouchPos)
        soundMgr->PlaySe(eSE::ROOM_MOVE_OBJECT);
    TouchSelectItemEx();
}

// On the walls its place decides which way it turns.
void RoomControllerBaseSingleton::TouchSelectItemEx()
{
    Ref<RoomItemBase> item = SelectItem();
    TouchPos = touchPosItem();
    item->SetMovePos(TouchPos);
    // Follows the new place and precedes the check below, which needs both the place and the
    // direction.
    if (SelectItemType == RoomDefine::eItemType::Wall)
        SelectItemDirType = RoomUtil::WallPosToDirType(TouchPos);
    setObjectColor(item->IsMovePos(TouchPos, SelectItemDirType));
}

// Needs a chosen item. Grid and item get the same colour, green where it can be put down and red
// where it can't.
void RoomControllerBaseSingleton::setObjectColor(bool isEnableSet)
{
    eRoomColor color = isEnableSet ? eRoomColor::GREEN : eRoomColor::RED;
    SelectItem()->SetGridColor(color);
    SelectItem()->UpdateExecSelect(color);
}
