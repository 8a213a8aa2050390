/*
 * Wires the buttons of the store menu to the dialogs that sell or show jewels, gold, stamina and
 * furniture storage. StartView sets the handlers, shows the state of the storage and only then
 * reports that the view has started. ShowStorage runs again after an extension, so the numbers on
 * the button follow the purchase.
 */
#include "outgame/store/ViewJewelStore.h"

#include "core/text/TextId.h"
#include "data/RoomRecords.h"
#include "data/eSystemId.h"
#include "outgame/store/StoreDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewJewelStore, buttonBuyJewel, buttonRecoveryStamina, buttonBuyGold, buttonViewGold,
          buttonViewJewel, buttonExtensionWarehouse, labelExtensionWarehouseStorage, extensionWarehouseLockIcon)

void ViewJewelStore::StartView()
{
    buttonBuyJewel->onClick = {Bind(this, [] { Dialogs::OpenChargesJewel(); })};
    buttonRecoveryStamina->onClick = {Bind(this, [] { Dialogs::OpenChargesStamina(); })};
    buttonBuyGold->onClick = {Bind(this, [] { Dialogs::OpenChargesGold(); })};
    buttonViewJewel->onClick = {Bind(this, [] { Dialogs::OpenJewelOwnConfirm(); })};
    buttonViewGold->onClick = {Bind(this, [] { Dialogs::OpenGoldOwnConfirm(); })};
    buttonExtensionWarehouse->onClick = {Bind(this, &ViewJewelStore::onClickExtensionWarehouse)};
    // A disabled button still answers a tap: it tells that the storage isn't released yet.
    buttonExtensionWarehouse->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::RELEASE_STORAGE_BOX_NOTIFICATION); })};
    ShowStorage();
    callbackStartView();
}

// Until the first room is released the lock icon stands in place of the numbers, and the button is
// disabled. The label gets the current storage and the highest one possible.
void ViewJewelStore::ShowStorage()
{
    bool hasRoom = UserUtil::CheckReleaseContents(eSystemId::ROOM_1F);
    auto user = UserData::Instance();
    buttonExtensionWarehouse->SetEnabled(hasRoom);
    extensionWarehouseLockIcon->SetActive(!hasRoom);
    labelExtensionWarehouseStorage->SetActive(hasRoom);
    labelExtensionWarehouseStorage->SetText(eTextId::PROGRESS_PARAM, user->MaxStorageNum,
                                            user->InitSettingParameter->RoomSetting->MaxRoomStorageNum);
}

void ViewJewelStore::onClickExtensionWarehouse()
{
    // At the highest storage there is nothing left to buy, so a notice comes instead of the
    // dialog.
    if (!UserData::Instance()->CheckRoomWarehouseExpandEnable())
        return viewMgr->OpenNoticeWindow(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_MAX);
    // Passed as the success callback, so the label is written anew only after an extension.
    Dialogs::OpenRoomWarehouseExtension(Bind(this, &ViewJewelStore::ShowStorage));
}

void ViewJewelStore::FinishView()
{
    // A voice still speaking is stopped before the view reports its end.
    soundMgr->StopVoice();
    callbackFinishView();
}
