/*
 * Fills one plate of the item list and handles its buttons, for the warehouse, the shop and the
 * gifts alike. Wake connects the buttons, and Initialize then shows an item by resetting the plate
 * and branching by dialog type. Two results are kept for later presses: needExpandWarehouse
 * decides whether the receipt button buys or extends, and notificationAlreadySetItem explains why
 * a theme can't be sold. Changes go back to the list through its controller, which reloads after a
 * deal.
 */
#include "modes/room/trade/PartsRoomItemPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeUtil.h"
#include "data/UnitDataForView.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/ui/UITexture.h"
#include "modes/room/RoomController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "modes/room/trade/RoomTradeDialogs.h"
#include "modes/room/ui/RoomDialogs.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadManager.h"
#include "ui/screen/UITextureAutoLoader.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRoomItemPlate, itemName, itemThumbnail, untilPurchaseAvaiableDateObj, untilPurchaseAvaiableDateLabel,
       possessionTitle, itemNum, itemPriceRoot, itemPriceLabel, disableMaskSprite, alertObj, alertLabel,
       buttonRootWarehouse, buttonRootShop, buttonRootGift, shopNewSprite, buttonInformation, buttonSell, buttonSet,
       buttonBuyReceipt, buttonBuySet, buttonOnlyBuyReceipt, buttonGift)

using ItemType = RoomDefine::eItemType;

static constexpr int GIFT_SIZE = 120;   // of its picture

void PartsRoomItemPlate::Wake()
{
    FindManagers();
    buttonInformation->onClick = {Bind(this, &PartsRoomItemPlate::onClickInfomationButton)};
    buttonSell.Button->onClick = {Bind(this, &PartsRoomItemPlate::onClickSellButton)};
    buttonSell.Button->onDisabledClick = {Bind(this, &PartsRoomItemPlate::onClickSellButtonDisable)};
    // Warehouse and shop share the handler; the item's DialogType tells CreateItem where the piece
    // comes from.
    for (ButtonObject* set : {&buttonSet, &buttonBuySet})
        set->Button->onClick = {Bind(this, &PartsRoomItemPlate::onClickSetButton)};
    buttonGift.Button->onClick = {Bind(this, &PartsRoomItemPlate::onClickPresentButton)};
    buttonGift.Button->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::NOTIFY_CHARACTER_IS_NOT_PLACED); })};
    // Only one of these two is active at a time, so they can share handlers and, later, label and
    // state.
    for (ButtonObject* receipt : {&buttonBuyReceipt, &buttonOnlyBuyReceipt}) {
        receipt->Button->onClick = {Bind(this, &PartsRoomItemPlate::onClickBuyReceiptButton)};
        receipt->Button->onDisabledClick = {Bind(this, &PartsRoomItemPlate::onClickDisableBuyReceiptButton)};
    }
}

void PartsRoomItemPlate::Initialize(int itemListIndex, const ItemParam& item,
                                    Ref<RoomWarehouseShopItemController> controller)
{
    ItemListIndex = itemListIndex;
    itemParam = item;
    itemController = controller;
    bool isShop = item.DialogType == eRoomDialogType::Shop, isGift = item.DialogType == eRoomDialogType::Gift;
    buttonRootWarehouse->SetActive(!isShop && !isGift);
    buttonRootShop->SetActive(isShop);
    buttonRootGift->SetActive(isGift);
    itemPriceRoot->SetActive(isShop);
    // Clears mask and alert left by an earlier item, since updateToShop only ever switches them
    // on.
    ShowAlert(eTextId::NONE);
    SetThumbnail();
    // Gifts come from another master table, so they leave before masterItem is looked up. Code
    // that runs for gifts must not rely on masterItem.
    if (isGift)
        return updateToGift();
    masterItem = RoomUtil::GetRoomItemConsiderationChangeItem(item.ItemId);
    auto all = RoomAllDataManager::Instance();
    // Full counts as needing an extension: with 50 slots, the 50th piece already sets this.
    needExpandWarehouse = all->CountWarehouseAllItemTotal() >= all->StoreHouseItemMax();
    // MarkAlreadySet fills this only for some themes, so without the reset a reason from the
    // previous item could remain.
    notificationAlreadySetItem.clear();

    itemName->SetText(masterItem->name);
    if (isShop)
        updateToShop();
    else
        updateToWarehouse();
    ShowUntil();
}

void PartsRoomItemPlate::updateToGift()
{
    itemName->SetText(masterDataMgr->masterItemData->Get(itemParam.ItemId)->Name);
    possessionTitle->SetText(eTextId::TITLE_POSESSION);
    itemNum->SetText(eTextId::MULTIPLICATION_NUM, itemParam.ItemNum);
    shopNewSprite->SetActive(false);
    untilPurchaseAvaiableDateObj->SetActive(false);
    // Without a character in the room there is nobody to give to; the disabled button then shows
    // the notice set in Wake.
    buttonGift.Show(eTextId::ROOM_GIFT_STORAGE_BUTTON_LABEL, !RoomCharacterManager::CollectCharacterList().IsEmpty());
}

// Gifts use the item icon by plain ID at a fixed size. Furniture pictures differ by level, so ID
// and level are joined into one index.
void PartsRoomItemPlate::SetThumbnail()
{
    if (itemParam.DialogType == eRoomDialogType::Gift) {
        itemThumbnail->SetSize(GIFT_SIZE, GIFT_SIZE);
        UITextureAutoLoader::SetTextureWithType(*itemThumbnail,
                                                resourceMgr->Get(eResourceId::ICON_ITEM, itemParam.ItemId));
        return;
    }
    int64_t index = ResourceManager::CreateIndex(itemParam.ItemId, itemParam.ItemLevel);
    UITextureAutoLoader::SetTextureWithType(*itemThumbnail,
                                            resourceMgr->Get(eResourceId::ROOM_ITEM_THUMBNAIL, index));
}

// Mask, box and text are switched together, and NONE hides them.
void PartsRoomItemPlate::ShowAlert(eTextId text)
{
    disableMaskSprite->SetActive(text != eTextId::NONE);
    alertObj->SetActive(text != eTextId::NONE);
    alertLabel->SetText(text);
}

// Pieces of a higher level aren't sold.
void PartsRoomItemPlate::updateToWarehouse()
{
    // Both conditions must hold: a price of 0 or a level above the default makes the button read
    // that the item can't be sold.
    bool isSold = itemParam.Price >= 1 && itemParam.ItemLevel == RoomDefine::ITEM_DEFAULT_LEVEL;
    possessionTitle->SetText(eTextId::ROOM_STORAGE_NUM);
    itemNum->SetText(eTextId::MULTIPLICATION_NUM, itemParam.ItemNum);
    shopNewSprite->SetActive(false);
    buttonSell.Show(isSold ? eTextId::DIALOG_ROOM_ITEM_SELL : eTextId::DIALOG_ROOM_ITEM_CANT_SELL, isSold);
    bool isThing = RoomUtil::IsTouchItem(itemParam.ItemType);
    // Themes take no space, so only furniture is checked for it.
    buttonSet.Show(eTextId::SET_LABEL, !isThing || RoomCurrentDataManager::Instance()->CheckEnableSetItemSpace());
    // Has to follow both Show calls above, because it overrides them and looks at whether the sell
    // button is enabled.
    if (!isThing)
        MarkAlreadySet();
}

// The first floor is named plainly, and each later one goes through the comma format before it is
// appended. For floors 1 and 3 that gives the name of floor 1, then that of floor 3 with its
// comma. The caller makes sure the list isn't empty.
static std::string NameFloors(const List<int>& floors)
{
    std::string names;
    for (int floor : floors) {
        std::string name = ConstText::Format(eTextId::ROOM_FLOOR_NO, floor);
        names +=
            names.empty() ? name : ConstText::Format(eTextId::ROOM_CANT_SELL_SET_MULTIPLE_FLOOR_COMMA, name);
    }
    return ConstText::Format(eTextId::ROOM_NOTIFICATION_CANT_SELL_SET_MULTIPLE_FLOOR, names);
}

// A theme can be on several floors, but not twice on the same one.
void PartsRoomItemPlate::MarkAlreadySet()
{
    List<int> floors = RoomAllDataManager::Instance()->SearchAlreadySetThemeItem(itemParam.ItemId);
    if (floors.IsEmpty())
        return;
    auto current = RoomCurrentDataManager::Instance();
    // A background counts as set here as soon as it is set at all. Floor and wall themes are
    // compared with those in the current data, so one used only on another floor can still be set.
    bool isHere = itemParam.ItemType == ItemType::BgTheme || itemParam.ItemId == current->FloorTheme()->ItemID ||
                  itemParam.ItemId == current->WallTheme()->ItemID;
    if (isHere)
        buttonSet.Show(eTextId::ALREADY_SET_LABEL, false);
    // A theme that can't be sold anyway keeps its label, and no reason is stored.
    if (!buttonSell.Button->IsEnabled())
        return;
    buttonSell.Show(eTextId::ROOM_CANT_SELL_ALREADY_SET, false);
    // A background gets a plain text, without floor names.
    notificationAlreadySetItem = itemParam.ItemType == ItemType::BgTheme
                                     ? ConstText::Name(eTextId::ROOM_NOTIFICATION_CANT_SELL_SET_ITEM)
                                     : NameFloors(floors);
}

void PartsRoomItemPlate::updateToShop()
{
    // A bought theme is always listed in the warehouse too, so with a full warehouse it can't be
    // bought even to be set. The two usual buttons then give way to a single one. Furniture keeps
    // both, as it can go straight into the room.
    bool isThing = RoomUtil::IsTouchItem(itemParam.ItemType), isAlone = needExpandWarehouse && !isThing;
    int64_t now = UserData::Instance()->NowUnixTime();
    buttonBuyReceipt.SetActive(!isAlone);
    buttonBuySet.SetActive(!isAlone);
    buttonOnlyBuyReceipt.SetActive(isAlone);
    // Either condition is enough: a week since the release, or the end of the display period from
    // the master data.
    shopNewSprite->SetActive(now <= itemParam.ReleaseTime + RoomDefine::ONE_WEEK_SECOND ||
                             now <= TimeUtil::ToUnixTime(masterItem->shopNewDispEnd));
    possessionTitle->SetText(eTextId::TITLE_POSESSION);
    itemNum->SetText(eTextId::PROGRESS_PARAM, itemParam.ItemNum, masterItem->maxPossessionNum);
    itemPriceLabel->SetTextCurrency(itemParam.Price);

    bool isAffordable = itemParam.Price <= UserData::Instance()->RoomCoin();
    // Missing coins come before a full warehouse. With a price of 300 and 200 coins the plate
    // warns of the coins and the receipt button is disabled; with 500 coins and a full warehouse
    // the same button offers the extension.
    bool isExtending = isAffordable && needExpandWarehouse;
    if (!isAffordable)
        ShowAlert(eTextId::DIALOG_SHOP_WARNIG_TEXT03);
    else if (needExpandWarehouse)
        ShowAlert(eTextId::ALERT_STOREHOUSE_ITEM_MAX);
    for (ButtonObject* receipt : {&buttonBuyReceipt, &buttonOnlyBuyReceipt})
        receipt->Show(isExtending ? eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_TITLE : eTextId::RECEIPT_BUY,
                      isExtending ? UserData::Instance()->CheckRoomWarehouseExpandEnable() : isAffordable);
    bool isSpace = !isThing || RoomCurrentDataManager::Instance()->CheckEnableSetItemSpace();
    // A full warehouse doesn't block this for furniture, only missing coins or missing space in
    // the room do.
    buttonBuySet.Show(eTextId::SET_BUY, isAffordable && isSpace);
}

void PartsRoomItemPlate::ShowUntil()
{
    // An empty end date means that the item is sold without a limit, and the parsing below is
    // never reached.
    bool isLimited = itemParam.DialogType == eRoomDialogType::Shop && !masterItem->shopEnd.empty();
    untilPurchaseAvaiableDateObj->SetActive(isLimited);
    if (!isLimited)
        return;
    DateTime end = DateTime::Parse(masterItem->shopEnd);
    untilPurchaseAvaiableDateLabel->SetText(eTextId::UNTIL_DATE_TIME, end.Year(),
                                            DateTimeUtils::ToShortMonthName(end.Month()), end.Day(),
                                            DateTimeUtils::ToStringFormatTime(end, false));
}

void PartsRoomItemPlate::onClickInfomationButton()
{
    // Gift IDs belong to a different table than room items, so they need their own detail dialog.
    if (itemParam.DialogType == eRoomDialogType::Gift)
        Dialogs::OpenRoomGiftDetail(itemParam.ItemId);
    else
        Dialogs::OpenRoomItemDetail(itemParam.ItemId, itemParam.ItemLevel, nullptr, false);
}

void PartsRoomItemPlate::onClickPresentButton()
{
    // Gives nothing away by itself: it closes a dialog and leaves the chosen ID with the list
    // controller.
    dialogMgr->CloseOne();
    itemController->SetGiftItemId(itemParam.ItemId);
}

void PartsRoomItemPlate::onClickSellButton()
{
    Dialogs::OpenRoomSellConfirm(itemParam.ItemId,
                                 Bind(itemController, [list = itemController] { list->UpdateScrollList(false); }));
}

void PartsRoomItemPlate::onClickSellButtonDisable()
{
    // Only a theme in use has a text here. For an item without a price or of a higher level the
    // press does nothing, as the button's label already says it.
    if (!notificationAlreadySetItem.empty())
        viewMgr->OpenNoticeWindow(notificationAlreadySetItem);
}

// The room takes it over once its pictures are there.
void PartsRoomItemPlate::onClickSetButton()
{
    // Must be queued before the download starts, or the pictures of this item wouldn't be part of
    // it.
    RoomResourceManager::Instance()->AddDownloadItemAsset(itemParam.ItemId, itemParam.ItemLevel);
    // The item is copied into the callback, so the plate may show something else by the time the
    // download ends. No position is known yet, hence INVALID_POS.
    downloadMgr->ExecuteDownloadAssetBundle(Bind(RoomController::Instance(), [item = itemParam] {
        RoomController::Instance()->CreateItem(item.DialogType, item.ItemId, item.ItemLevel, RoomDefine::INVALID_POS,
                                               RoomDefine::DirType::Right);
    }));
}

void PartsRoomItemPlate::onClickBuyReceiptButton()
{
    Action<> update = Bind(itemController, [list = itemController] { list->UpdateScrollList(false); });
    // Must follow the same flag as the label chosen in updateToShop, so that the button does what
    // it says. In both cases the list is refreshed afterwards.
    if (needExpandWarehouse)
        Dialogs::OpenRoomWarehouseExtension(update);
    else
        Dialogs::OpenRoomBuyConfirm({.itemId = itemParam.ItemId, .onFinish = update});
}

void PartsRoomItemPlate::onClickDisableBuyReceiptButton()
{
    // Speaks up only if the warehouse is full and can't grow. If just the coins are missing, the
    // alert on the plate already tells the player.
    if (needExpandWarehouse && !UserData::Instance()->CheckRoomWarehouseExpandEnable())
        viewMgr->OpenNoticeWindow(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_MAX);
}
