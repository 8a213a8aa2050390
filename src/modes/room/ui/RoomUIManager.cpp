/*
 * Runs the controls around the room: menus, shop and warehouse, collecting, and the floor tabs.
 * OnAwake ties the buttons once; Initialize then picks the player's own or the visited room's
 * controls as currentUiRoom and sets locks and marks for this visit. The floor tabs depend on both
 * the UI type and the view mode, so each change of either goes through here and ends in
 * ShowFloorTab. A change of floor is noted for the other managers before the room's screen is
 * loaded again.
 */
#include "modes/room/ui/RoomUIManager.h"

#include "core/text/TextId.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/ui/UISprite.h"
#include "modes/room/character/RoomUnitEdit.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRequests.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "modes/room/layout/PartsDialogRoomAllReceipt.h"
#include "modes/room/layout/PartsDialogRoomEnchant.h"
#include "modes/room/layout/RoomMysetDialogs.h"
#include "modes/room/trade/RoomTradeDialogs.h"
#include "modes/room/ui/PartsRoomSlideMenu.h"
#include "modes/room/ui/PartsRoomUIMyRoom.h"
#include "modes/room/visit/PartsRoomUIOtherRoom.h"
#include "network/ApiManager.h"
#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/RoomUtil.h"
#include "sound/SoundManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(RoomUIManager, floorTab, uiMyRoom, uiOtherRoom)

static constexpr eSystemId FLOOR_SYSTEMS[] = {eSystemId::ROOM_1F, eSystemId::ROOM_2F, eSystemId::ROOM_3F};

void RoomUIManager::OnAwake()
{
    FindManagers();
    // A default, so that the methods working on currentUiRoom have one before Initialize chooses.
    currentUiRoom = uiMyRoom;
    setButtonAction();
}

Ref<CustomUIButton> RoomUIManager::AllReceiveButton() const { return uiMyRoom->AllReceiveBtn(); }

void RoomUIManager::setButtonAction()
{
    Ref<PartsRoomSlideMenu> menu = uiMyRoom->SlideMenu();
    // The shop and the warehouse each have two buttons, in the slide menu and in view mode. Both
    // get the same action, so a change to one must be made to the other.
    for (Ref<CustomUIButton> shop : {menu->ShopBtn(), uiMyRoom->ViewModeShopBtn()})
        shop->onClick = {Bind(this, &RoomUIManager::OpenShopDialog, false)};
    for (Ref<CustomUIButton> warehouse : {menu->WarehouseBtn(), uiMyRoom->ViewModeStorageBtn()})
        warehouse->onClick = {Bind(this, &RoomUIManager::OpenWarehouseDialog, false)};
    menu->UnitEditBtn()->onClick = {Bind(this, [] { Dialogs::OpenRoomUnitEdit(); })};
    menu->GiftStorageBtn()->onClick = {Bind(this, [] { Dialogs::OpenRoomGiftStrage(); })};
    uiMyRoom->AllReceiveBtn()->onClick = {Bind(this, &RoomUIManager::onClickAllReceiveProductItem)};
    menu->SavePositionBtn()->onClick = {Bind(this, [] { Dialogs::OpenRoomMysetList(); })};
    menu->RemoveAllBtn()->onClick = {Bind(this, [] { Dialogs::OpenRoomAllReceipt(); })};
    menu->EnchantBtn()->onClick = {Bind(this, [] { Dialogs::OpenRoomEnchantDialog(); })};
    menu->HowToPlayBtn()->onClick = {
        Bind(this, [] { Dialogs::OpenTutorial(eTutorialId::ROOM_1F, nullptr); })};
    setVisitButtonAction();
}

// From then on the device knows that the player owns one.
void RoomUIManager::ShowJukebox()
{
    // The room data is searched only until a jukebox has been found once. After that the saved
    // flag is enough, and nothing here takes it back.
    if (!saveDataMgr->RoomHaveJukebox() && RoomAllDataManager::Instance()->CheckJukeboxItem()) {
        saveDataMgr->SetRoomHaveJukebox(true);
        saveDataMgr->Save();
    }
    uiMyRoom->SlideMenu()->ShowJukebox();
}

static int64_t NewestSale()
{
    // Serves both sides of the shop's mark: Initialize compares it with the saved time, and
    // OpenShopDialog saves it. With 1000 saved and a sale from 1500 the mark shows; opening the
    // shop saves 1500, and 1500 > 1500 is false.
    return MasterDataManager::Instance()->masterRoomItem->CalcLatestShopStartUnixTime(
        UserData::Instance()->NowUnixTime());
}

void RoomUIManager::Initialize(bool isMyRoom, int releaseFloorNum)
{
    ShowJukebox();
    floorTab->CheckReleasedRoom3F();
    if (isMyRoom)
        currentUiRoom = uiMyRoom;
    else
        currentUiRoom = uiOtherRoom;
    uiMyRoom->SetActive(isMyRoom);
    uiOtherRoom->SetActive(!isMyRoom);
    // Goes to the chosen room only, so it must follow the choice above. The shop and visit buttons
    // below belong to the player's own room and are set in either case.
    currentUiRoom->Init(RoomAllDataManager::Instance()->UnreadLikedCount);
    uiMyRoom->SetShopNewActive(NewestSale() > saveDataMgr->RoomShopDialogLastestNewUnixTime());
    bool isClanOpen = UserUtil::CheckReleaseContents(eSystemId::CLAN);
    // Visits need the clan feature: the button is enabled and its lock hidden, or the other way
    // round, from the same answer.
    uiMyRoom->VisitFriendBtn()->SetEnabled(isClanOpen);
    uiMyRoom->VisitFriendBtnLockIcon()->SetActive(!isClanOpen);
    updateFloorEnable(releaseFloorNum);
    ShowFloorTab();
}

void RoomUIManager::updateFloorEnable(int releaseFloorNum)
{
    for (int i = 0; i < FloorMoveTabList().Count(); i++) {
        PartTabActiveController::TabParam tab = FloorMoveTabList()[i];
        // Tabs count from 0 and floors from 1. With 2 floors released, tabs 0 and 1 can be
        // pressed, and tab 2 answers with the notice for ROOM_3F; FLOOR_SYSTEMS must therefore
        // follow the order of the tabs.
        eRoomFloor floor{i + 1};
        tab.SetBtnEnable(i < releaseFloorNum, currentFloor == floor);
        tab.Button->onClick = {Bind(this, &RoomUIManager::onFloorChange, floor)};
        tab.Button->onDisabledClick = {
            Bind(this, [i] { UserUtil::NoticeUnreleaseContentsText(FLOOR_SYSTEMS[i]); })};
    }
}

void RoomUIManager::OpenWarehouseDialog(bool isReOpenByAlreadyOpen)
{
    Dialogs::OpenRoomWarehouse(isReOpenByAlreadyOpen);
}

// What is new there has been seen then.
void RoomUIManager::OpenShopDialog(bool isReOpenByAlreadyOpen)
{
    uiMyRoom->SetShopNewActive(false);
    // The saved time is that of the newest sale and not the present one, so only a later sale
    // brings the mark back.
    saveDataMgr->SetRoomShopDialogLastestNewUnixTime(NewestSale());
    RoomUtil::UpdateRoomFooterLastestNewUnixTime(UserData::Instance()->NowUnixTime());
    FooterController::Instance()->UpdateNewIcon();
    Dialogs::OpenRoomShop(isReOpenByAlreadyOpen);
}

// On all floors
void RoomUIManager::onClickAllReceiveProductItem()
{
    // Without anything to collect there is a sound and a notice, but no request to the server.
    if (RoomAllDataManager::Instance()->CalcProductItemNum() < 1) {
        soundMgr->PlaySe(eSE::SYS_CANCEL);
        viewMgr->OpenNoticeWindow(eTextId::ROOM_NOTHING_ALL_RECEIPT_PRODUCT_ITEM);
        return;
    }
    // Shared by two callbacks that run after this function has returned: the first fills it from
    // the answer, the second reads it for the reward dialog.
    auto answer = MakeShared<RoomReceiveItemAllReceiveParam>();
    soundMgr->PlaySe(eSE::SYS_BUTTON);
    apiMgr->AddRoomReceiveItemAllPostParam(
        {}, Bind(this, [answer](const RoomReceiveItemAllReceiveParam& collected) { *answer = collected; }));
    apiMgr->Exec(Bind(this, [this, answer] {
        soundMgr->PlaySe(eSE::SYS_RECIEVE_GIFT);
        Dialogs::OpenRewardAccept(eAcceptType::ROOM, answer->RewardList, answer->AddPresentCount > 0, false, "", "",
                                  nullptr);
    }));
}

void RoomUIManager::SetCallbackFuncForButton(eButtonType type, Action<> callback)
{
    // The full display button is that of the room in use, so its action has to be set after
    // Initialize has chosen the room. Any other type means the view mode button, which only the
    // player's own room has.
    auto button = type == eButtonType::FULL_DISP ? currentUiRoom->FullDispBtn() : uiMyRoom->ViewModeBtn();
    button->onClick = {std::move(callback)};
}

bool RoomUIManager::IsViewMode() const { return uiMyRoom->IsViewMode(); }
void RoomUIManager::ChangeViewMode()
{
    uiMyRoom->ChangeViewMode();
    ShowFloorTab();
}
void RoomUIManager::UpdateUIType(eRoomUIType type)
{
    currentUiRoom->SetUIType(type);
    ShowFloorTab();
}

// In view mode its place is the map's.
void RoomUIManager::ShowFloorTab()
{
    // Reads the state afresh, so it has to be called after the type or the mode has changed, not
    // before.
    floorTab->SetActive(currentUiRoom->UiType() == eRoomUIType::NORMAL && !IsViewMode());
}

// True for every type but HIDE. The item panel asks this when it opens, so as not to hide what is
// hidden already.
bool RoomUIManager::GetRightObjectIsShow() const { return currentUiRoom->UiType() != eRoomUIType::HIDE; }
bool RoomUIManager::IsOpenSlideMenu() const { return uiMyRoom->SlideMenu()->IsOpen(); }
void RoomUIManager::CloseSlideMenu() { uiMyRoom->SlideMenu()->Close(); }

// The same screen comes again, yet under the cover, and with its music going on.
void RoomUIManager::onFloorChange(eRoomFloor floor)
{
    // FloorChange makes the same test, but too late for this path: the background would be deleted
    // and a fade forced with no new screen to follow.
    if (floor == currentFloor)
        return;
    coverChange();
    viewMgr->SetIgnoreStopBgm();
    FloorChange(floor, true, false);
}

void RoomUIManager::coverChange()
{
    viewMgr->SetIsForceFade(true);
    viewMgr->CurPartsBackGround()->DeleteCurrentTexture();
    viewMgr->CurPartsBackGround()->DeleteSubTexture();
}

void RoomUIManager::FloorChange(eRoomFloor floor, bool changeView, bool changeRoom)
{
    // Moving to another room may keep the floor, from floor 1 here to floor 1 there, and
    // `changeRoom` lets that through.
    if (floor == currentFloor && !changeRoom)
        return;
    currentFloor = floor;
    // The floor is kept in three places, here for the room data and below for the next visit to
    // the screen. They must change together, and the tab, counted from 0, with them.
    RoomAllDataManager::Instance()->FloorID = static_cast<int>(floor);
    TempData::Instance()->SelectedRoomFloor = static_cast<int>(floor);
    floorTab->ChangeSelectedTab(static_cast<int>(floor) - 1);
    // Callers that change the screen themselves stop here, with the floor already noted.
    if (!changeView)
        return;
    loadingMgr->DisableTips();
    viewMgr->ChangeView(eViewId::ROOM_TOP);
}
