/*
 * Ends the placing of a new item, whether it is kept, bought or given up. Both states leave the
 * moving to their base class and only tell it which grab state to use. The button handlers read
 * the selection held by the room controller, put the item down or back, and then leave the state.
 * From the warehouse this happens at once, and another copy may follow. From the shop it hangs on
 * the callbacks of the purchase dialog, so the selection has to last until TakeOver or a refusal
 * has used it.
 */
#include "modes/room/state/RoomStateGameNewItem.h"

#include "data/RoomRecords.h"
#include "modes/room/RoomController.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/trade/RoomTradeDialogs.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "sound/SoundManager.h"

using ItemType = RoomDefine::eItemType;

// Whatever is neither a floor nor a wall theme is stored as a background, so callers must have
// ruled out furniture before.
static void AddTheme(ItemType type, int serialId, int itemId, int level)
{
    auto current = RoomCurrentDataManager::Instance();
    if (type == ItemType::FloorTheme)
        current->AddFloorThemeData(serialId, itemId, level);
    else if (type == ItemType::WallTheme)
        current->AddWallThemeData(serialId, itemId, level);
    else
        RoomAllDataManager::Instance()->AddBGData(serialId, itemId, level);
}

// Without this argument the base would fall back to GrabItemMovingFromArea, its default for
// furniture that already stands in the room.
RoomStateGameSelectItemEnableMoveFromWarehouseOwn::RoomStateGameSelectItemEnableMoveFromWarehouseOwn(
    RoomController& owner)
    : RoomStateGameSelectItemEnableMoveFromAreaOwn(owner, eState::GrabItemMovingFromWarehouse)
{
}

// After one of several comes the next.
void RoomStateGameSelectItemEnableMoveFromWarehouseOwn::OnClickItemBtnSet()
{
    auto current = RoomCurrentDataManager::Instance();
    // Copied before the item is put down, so the stock query and the next CreateItem work with the
    // same ID and level whatever happens to the selection in between.
    int itemId = ownController.SelectItemID, level = ownController.SelectItemLevel;
    soundMgr->PlaySe(eSE::ROOM_PUT_OBJECT);
    current->SetUpdateApiEnable(controller.SelectItemType);
    // A theme has no item object, so a null selection here means a theme, and UseTheme applies it.
    if (Ref<RoomItemBase> item = controller.SelectItem()) {
        ownController.PutDownNewItem();
        // A piece with a special function has the layout sent right after it is put down; for a
        // normal one nothing is sent here.
        if (item->FuncType() != eRoomItemFunc::Normal)
            ownController.SendLayout();
        auto stored = RoomAllDataManager::Instance()->FetchWarehouseDataList(itemId, level);
        // The next copy needs both another piece of the same ID and level in stock and space in
        // the room. It starts at the last touch position and keeps the direction of the one
        // before.
        if (stored && !stored->IsEmpty() && current->CheckEnableSetItemSpace()) {
            ownController.CreateItem(eRoomDialogType::Warehouse, itemId, level, controller.TouchPos,
                                     controller.SelectItemDirType);
            // Skips the cleanup below, because the placing goes on with the next copy.
            return;
        }
    } else {
        UseTheme();
    }
    controller.InitSelectItem();
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    controller.ChangeStateUsually();
}

// Applies the theme under the serial ID of the first stored copy, or under 0 if the warehouse has
// none.
void RoomStateGameSelectItemEnableMoveFromWarehouseOwn::UseTheme()
{
    int itemId = ownController.SelectItemID, level = ownController.SelectItemLevel;
    auto stored = RoomAllDataManager::Instance()->FetchWarehouseDataList(itemId, level);
    int serialId = stored && !stored->IsEmpty() ? (*stored)[0]->SerialID : 0;
    AddTheme(controller.SelectItemType, serialId, itemId, level);
}

void RoomStateGameSelectItemEnableMoveFromWarehouseOwn::OnClickItemBtnCancel()
{
    // While the buttons can't be closed the press is ignored, before anything has been changed.
    if (!RoomItemButtonManager::Instance()->canCloseRoomItemButton())
        return;
    ownController.PutBackNewItem();
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    controller.ChangeStateUsually();
    RoomUIManager::Instance()->OpenWarehouseDialog(true);
}

RoomStateGameSelectItemEnableMoveFromShopOwn::RoomStateGameSelectItemEnableMoveFromShopOwn(RoomController& owner)
    : RoomStateGameSelectItemEnableMoveFromAreaOwn(owner, eState::GrabItemMovingFromShop)
{
}

// The common way out of buying and cancelling. The state is left before the shop opens.
void RoomStateGameSelectItemEnableMoveFromShopOwn::ReturnToShop()
{
    controller.ChangeStateUsually();
    RoomUIManager::Instance()->OpenShopDialog(true);
}

// It stands in the layout that the server gets. A refusal takes it away again.
void RoomStateGameSelectItemEnableMoveFromShopOwn::OnClickItemBtnBuySet()
{
    // Confirming puts the item down and closes the buttons but keeps the state and the selection,
    // since TakeOver and the refusal still need them.
    Dialogs::OpenRoomBuyConfirm({
        .itemId = ownController.SelectItemID,
        .isReceiptItem = false,
        .onConfirm = Bind(&controller,
                          [this] {
                              ownController.PutDownNewItem();
                              RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
                          }),
        .onBought = Bind(&controller, [this](const List<RoomUserItem>& bought) { TakeOver(bought[0]); }),
        .onFinish = Bind(&controller, [this] { ReturnToShop(); }),
        .onRefused = Bind(&controller,
                          [this] {
                              // Once put down, the piece has its flags set for this position and
                              // direction, so they are removed before it is taken back. A theme
                              // has no item and skips this.
                              if (Ref<RoomItemBase> item = controller.SelectItem())
                                  item->RemoveFlag(item->Pos(), item->DirType());
                              ownController.PutBackNewItem();
                              ReturnToShop();
                          }),
    });
}

// Swaps the provisional item for the bought one. Furniture already stands in the room under a
// temporary ID, so the layout data and the item manager both get the real serial ID. A theme is
// applied only now.
void RoomStateGameSelectItemEnableMoveFromShopOwn::TakeOver(const RoomUserItem& bought)
{
    auto all = RoomAllDataManager::Instance();
    if (RoomUtil::IsTouchItem(controller.SelectItemType)) {
        RoomCurrentDataManager::Instance()->UpdateTempSetItemDataToNewSerialId(bought.SerialId);
        RoomItemManager::Instance()->EntrySerialID(bought.SerialId);
        // Only a piece with a base time gets a product entry.
        if (bought.ItemBaseTime > 0)
            all->AddProductItemData(bought.SerialId, bought.ItemCount, 0, bought.ItemBaseTime);
    } else {
        AddTheme(controller.SelectItemType, bought.SerialId, bought.RoomItemId, bought.RoomItemLevel);
        // A theme in use is also listed in the warehouse, so it takes up a slot there, unlike
        // furniture that has been set.
        all->AddWarehouseData(bought.SerialId, bought.RoomItemId, bought.RoomItemLevel);
    }
    // Comes last, because the lines above still read the selected type.
    controller.InitSelectItem();
}

// Buys into the warehouse instead of the room. The previewed item is therefore put back on
// confirmation, and there is no onBought step, as nothing in the room has to take over a serial
// ID.
void RoomStateGameSelectItemEnableMoveFromShopOwn::OnClickItemBtnBuyReceipt()
{
    Action<> returnToShop = Bind(&controller, [this] { ReturnToShop(); });
    Dialogs::OpenRoomBuyConfirm({
        .itemId = ownController.SelectItemID,
        .onConfirm = Bind(&controller,
                          [this] {
                              ownController.PutBackNewItem();
                              RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
                          }),
        .onFinish = returnToShop,
        .onRefused = returnToShop,
    });
}

// Guard and order are those of the warehouse's cancel, but ReturnToShop does the change of state.
void RoomStateGameSelectItemEnableMoveFromShopOwn::OnClickItemBtnCancel()
{
    if (!RoomItemButtonManager::Instance()->canCloseRoomItemButton())
        return;
    ownController.PutBackNewItem();
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    ReturnToShop();
}
