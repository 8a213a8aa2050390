// What the player takes out of the warehouse or the shop, and what he puts into the warehouse.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomSetup.h"
#include "modes/room/RoomController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomGridManager.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "network/ApiManager.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

using ItemType = RoomDefine::eItemType;

// PutBackNewItem calls this a second time, with what ThemeInUse returns, to end the preview that
// CreateItem began. A type that is none of the three themes changes nothing.
static void ShowTheme(ItemType type, Ref<const Master::RoomItem> theme)
{
    auto items = RoomItemManager::Instance();
    if (type == ItemType::FloorTheme)
        items->ChangeSpriteFloor(theme);
    else if (type == ItemType::WallTheme)
        items->ChangeSpriteWall(theme);
    else if (type == ItemType::BgTheme)
        items->ChangeSpriteBg(theme);
}

// The floor and wall themes come from the data of the current floor, but the background from
// RoomAllDataManager. Every type that is not a floor or wall theme falls through to the
// background, so the caller must pass a theme type.
static Ref<const Master::RoomItem> ThemeInUse(ItemType type)
{
    auto floor = RoomCurrentDataManager::Instance();
    return type == ItemType::FloorTheme  ? floor->FloorTheme()->MasterItem
           : type == ItemType::WallTheme ? floor->WallTheme()->MasterItem
                                         : RoomAllDataManager::Instance()->BgData->MasterItem;
}

// The store can be full, or the floor; themes need neither.
static eRoomItemButtonGroup GroupOfNew(eRoomDialogType dialogType, ItemType type)
{
    using enum eRoomItemButtonGroup;
    // Floor pieces alone get the groups with REVERSE in them.
    bool isFloor = type == ItemType::Floor;
    if (dialogType != eRoomDialogType::Shop)
        return isFloor ? CANCEL_REVERSE_SET : CANCEL_SET;
    // Leaves before the two counts below, so neither limit affects the buttons of a theme.
    if (!RoomUtil::IsTouchItem(type))
        return CANCEL_RECEIPTBUY_SETBUY;
    auto all = RoomAllDataManager::Instance();
    // The store counts as full once the total reaches the maximum: with 100 places, 99 stored
    // pieces pass and 100 do not.
    if (all->CountWarehouseAllItemTotal() >= all->StoreHouseItemMax())
        return isFloor ? CANCEL_RECEIPTINVALID_REVERSE_SETBUY : CANCEL_RECEIPTINVALID_SETBUY;
    // The new piece is on the floor already.
    if (RoomCurrentDataManager::Instance()->CountAreaSetItemTotal() > RoomDefine::SET_ROOM_ITEM_MAX)
        return isFloor ? CANCEL_RECEIPTBUY_REVERSE_SETINVALID : CANCEL_RECEIPTBUY_SETBUYINVALID;
    return isFloor ? CANCEL_RECEIPTBUY_REVERSE_SETBUY : CANCEL_RECEIPTBUY_SETBUY;
}

void RoomController::CreateItem(eRoomDialogType dialogType, int itemId, int level, RoomPos selectedPos,
                                RoomDefine::DirType dirType)
{
    auto item = RoomUtil::GetRoomItemConsiderationChangeItem(itemId);
    auto buttons = RoomItemButtonManager::Instance();
    bool isShop = dialogType == eRoomDialogType::Shop;
    // For a theme the index stays at -1, because no piece is created. PutDownNewItem and
    // PutBackNewItem rely on that to tell a theme from a piece.
    InitSelectItem();
    // CreateItemOne and UpdateSetButton take no such values from here, so these fields have to be
    // filled before CreateItemOne runs. It reads type, id, level and direction from them.
    SelectItemType = item->ItemType();
    SelectItemID = itemId;
    SelectItemLevel = level;
    SelectItemDirType = dirType;
    if (RoomUtil::IsTouchItem(SelectItemType))
        CreateItemOne(dialogType, *item, selectedPos);
    else
        ShowTheme(SelectItemType, item);
    buttons->SetItemParam(itemId, level, -1);
    // Has to come after CreateItemOne, since the floor count in GroupOfNew expects the new piece
    // to be included.
    buttons->SetButtonGroup(GroupOfNew(dialogType, SelectItemType));
    buttons->SetRoomItemButtonValid(eRoomItemButton::RECEIPTINVALID, false);
    buttons->SetRoomItemButtonValid(eRoomItemButton::SETINVALID, false);
    // The remaining number is shown only for pieces from the warehouse, and only if their master
    // data asks for it.
    buttons->OpenRoomItemButton(!isShop && item->IsShowRestItemNum());
    dialogMgr->CloseOne();
    // Takes effect in the next frame, when the piece and its buttons are already in place.
    ChangeState(isShop ? eState::SelectItemEnableMoveFromShop : eState::SelectItemEnableMoveFromWarehouse);
}

// The next one of several stands beside the last, if there is a place.
void RoomController::CreateItemOne(eRoomDialogType dialogType, const Master::RoomItem& item, RoomPos selectedPos)
{
    auto grid = RoomMapDataManager::Instance();
    auto items = RoomItemManager::Instance();
    int width = item.SetupParam()->gridWidth, height = item.SetupParam()->gridHeight;
    bool isWall = SelectItemType == ItemType::Wall;
    // The centre is the fallback. It stays when no place was given, and also when the search finds
    // nothing free.
    TouchPos = isWall ? RoomDefine::WALL_CENTER_POS : RoomDefine::FLOOR_CENTER_POS;
    // The size is in grid cells. Only the floor search needs the direction, as on a wall the
    // direction follows from the place found.
    if (!selectedPos.IsInvalid()) {
        RoomPos free = isWall ? grid->SearchEmptyWallPos(selectedPos, width, height)
                              : grid->SearchEmptyFloorPos(selectedPos, width, height, SelectItemDirType);
        if (!free.IsInvalid())
            TouchPos = free;
    }
    // Overrides the direction that the caller gave. It must wait until TouchPos is final, and must
    // come before the creation below, which hands the direction on.
    if (isWall)
        SelectItemDirType = RoomUtil::WallPosToDirType(TouchPos);
    // A shop piece is created at TouchPos, a warehouse piece at no valid position. SetMovePos
    // below then brings both to TouchPos.
    SelectItemIndex =
        dialogType == eRoomDialogType::Shop
            ? items->CreateItemByShop(SelectItemID, TouchPos)
            : items->CreateItemByWarehouse(SelectItemID, SelectItemLevel, RoomDefine::INVALID_POS, SelectItemDirType);
    SelectItem()->SetMovePos(TouchPos);
    SelectItem()->ShowGrid(true);
    SelectItem()->SelectOn();
    RoomGridManager::Instance()->ShowGrid(SelectItemType);
    UpdateSetButton();
}

// Makes the place and direction chosen so far final. A theme has no piece, so nothing happens for
// it. SelectItemIndex is not reset here.
void RoomController::PutDownNewItem()
{
    Ref<RoomItemBase> item = SelectItem();
    if (!item)
        return;
    item->ChangePos(TouchPos, SelectItemDirType, true);
    item->MoveOff();
    item->SelectOff();
    item->StartSetupAnimation();
    RoomGridManager::Instance()->Close();
    RoomCharacterManager::Instance()->AppearVudire();
}

// Undoes CreateItem in one of three ways: a theme gives way to the one in use, a piece with the
// reserved serial id is deleted as not yet bought, and any other goes back to the warehouse.
void RoomController::PutBackNewItem()
{
    auto items = RoomItemManager::Instance();
    if (Ref<RoomItemBase> item = SelectItem(); !item)
        ShowTheme(SelectItemType, ThemeInUse(SelectItemType));
    else if (item->SerialID() == RoomDefine::RESERVED_SETBUY_SERIAL_ID)
        items->DeleteItemForShop(SelectItemIndex);
    else
        items->ReceiptItem(SelectItemIndex, false, true);
    RoomGridManager::Instance()->Close();
    // The index is cleared only now because the calls above still need it.
    InitSelectItem();
    RoomCharacterManager::Instance()->DisappearVudire();
}

void RoomController::AskToReceiptItem()
{
    auto all = RoomAllDataManager::Instance();
    // Asks for one free place: 99 of 100 leads to the confirmation, 100 of 100 to the extension or
    // the notice.
    if (all->CountWarehouseAllItemTotal() < all->StoreHouseItemMax()) {
        auto item = RoomUtil::GetRoomItemConsiderationChangeItem(SelectItem()->ItemID());
        dialogMgr->OpenConfirm(ConstText::Name(eTextId::DIALOG_ROOM_STORE_CONFIRM_TITLE),
                               ConstText::Format(eTextId::DIALOG_ROOM_STORE_CONFIRM_MESSAGE, item->name),
                               Bind(this, &RoomController::execReceiptItem));
    } else if (UserData::Instance()->CheckRoomWarehouseExpandEnable()) {
        // The current state first reacts as it does to the back key, and then the extension dialog
        // opens.
        OnPress(&RoomStateGameBase::OnBackKey);
        Dialogs::OpenRoomWarehouseExtension(nullptr);
    } else {
        viewMgr->OpenNoticeWindow(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_MAX);
    }
}

void RoomController::execReceiptItem()
{
    Ref<RoomItemBase> item = SelectItem();
    // Noted before ReceiptItem takes the piece away, though it is used only at the end.
    bool makesSomething = item->FuncType() != eRoomItemFunc::Normal;
    // Must precede SendLayout, which reads these marks. For a Normal piece nothing is sent here,
    // and the mark waits for a later update.
    RoomCurrentDataManager::Instance()->SetUpdateApiEnable(item->ItemType());
    RoomItemManager::Instance()->ReceiptItem(SelectItemIndex, true, true);
    RoomResourceManager::Instance()->UnloadByExecReceiptItem();
    InitSelectItem();
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    ChangeStateUsually();
    RoomCharacterManager::Instance()->DisappearVudire();
    if (makesSomething)
        SendLayout();
}

// What the server refuses goes along with the next update.
void RoomController::SendLayout()
{
    auto current = RoomCurrentDataManager::Instance();
    // Read before the marks are cleared, because the refusal callback needs it too.
    bool hasNewBackground = current->IsUpdateApi(eRoomUpdateFlag::Theme);
    AddUpdateMineRoomApi(current->FloorID, hasNewBackground);
    // Cleared before the answer arrives, so that a change made in the meantime sets its mark anew
    // and is not wiped by this request.
    current->ClearUpdateApiEnable();
    // The floor number is copied, as the current floor may be another one when the refusal comes.
    // The error code is ignored, so every refusal keeps the floor for later.
    apiMgr->Exec(nullptr, Bind(this, [floorId = current->FloorID, hasNewBackground](int) {
                     RoomAllDataManager::Instance()->KeepUnsentFloor(floorId, hasNewBackground);
                 }));
}
