/*
 * Lets the player choose which kinds of furniture to clear away, and does it on OK. The choice
 * lives in the dialog's param: the toggles write to it, the display counts from it, and ClearUp
 * carries it out. OpenRoomAllReceipt makes that param, unless the store is already full; then it
 * offers the way to the warehouse instead.
 */
#include "modes/room/layout/PartsDialogRoomAllReceipt.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/input/UIToggle.h"
#include "modes/room/RoomController.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/trade/RoomTradeDialogs.h"
#include "modes/room/ui/RoomUIManager.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomAllReceipt, settingNum, afterReceiptNum, receiptPlusBtn, floorItemToggle, wallItemToggle,
       effectItemToggle)

ParamDialogRoomAllReceipt::ParamDialogRoomAllReceipt()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_ALL_RECEIPT)
{
}

static void ClearUp(const RoomAllReceipt& choice)
{
    auto views = ViewManager::Instance();
    RoomUIManager::Instance()->CloseSlideMenu();
    // Asked again when OK is pressed, since the choice alone decides what there is to remove.
    if (choice.AggregateRemovableItemList().IsEmpty()) {
        views->OpenNoticeWindow(eTextId::DIALOG_ROOM_ALL_RECEIPT_RESULT_NONE);
        return;
    }
    // The layout is sent only if Exec reports success, but the closing message below comes either
    // way.
    if (choice.Exec())
        RoomController::Instance()->SendLayout();
    RoomCharacterManager::Instance()->DisappearVudire();
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::ROOM_ALL_RECEIPT_TITLE),
                                          ConstText::Name(eTextId::DIALOG_ROOM_ALL_RECEIPT_RESULT),
                                          {.label = DialogSubmit::eButtonLabel::CLOSE});
}

void Dialogs::OpenRoomAllReceipt()
{
    auto all = RoomAllDataManager::Instance();
    auto dialogs = DialogManager::Instance();
    // At the limit nothing more could be taken in, so the choice is not offered at all.
    if (all->CountWarehouseAllItemTotal() >= all->StoreHouseItemMax()) {
        dialogs->OpenConfirm(
            ConstText::Name(eTextId::ROOM_ALL_RECEIPT_TITLE), ConstText::Name(eTextId::ROOM_ALL_RECEIPT_FAIL),
            Bind(dialogs, [] { OpenRoomWarehouse(false); }),
            {.okText = ConstText::Name(eTextId::ROOM_GOTO_STORAGE), .cancelText = ConstText::Name(eTextId::RETURN)});
        return;
    }
    auto param = MakeShared<ParamDialogRoomAllReceipt>();
    param->SetTitle(eTextId::ROOM_ALL_RECEIPT_TITLE);
    // The callback is handed to param itself, so it takes a plain pointer; a Shared one inside it
    // could keep param alive for good.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(param.Get(), [param = param.Get()] { ClearUp(param->choice); }));
    dialogs->OpenMiddleCommon(eDialogId::ROOM_ALL_RECEIPT, param);
}

void PartsDialogRoomAllReceipt::InitOnAwake()
{
    // The extension dialog gets updateDisplayInfo as its callback, so that the new limit can
    // appear here without reopening.
    receiptPlusBtn->onClick = {Bind(this, [this] {
        Dialogs::OpenRoomWarehouseExtension(Bind(this, &PartsDialogRoomAllReceipt::updateDisplayInfo));
    })};
    receiptPlusBtn->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::DIALOG_ROOM_STOREHOUSE_EXTENSION_MAX); })};
    // One handler serves all three toggles; the member pointer tells it which flag of the choice
    // belongs to which toggle.
    for (auto [toggle, choice] : {std::pair{floorItemToggle, &RoomAllReceipt::IsRemoveFloor},
                                  {wallItemToggle, &RoomAllReceipt::IsRemoveWall},
                                  {effectItemToggle, &RoomAllReceipt::IsRemoveEffect}})
        toggle->onChange = {Bind(this, &PartsDialogRoomAllReceipt::onClickToggle, toggle, choice)};
}

void PartsDialogRoomAllReceipt::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    // Set before the toggles, because their first change calls onClickToggle, which compares them
    // with this choice.
    receiptParam = param.As<ParamDialogRoomAllReceipt>();
    if (!receiptParam)
        return;
    floorItemToggle->SetValue(receiptParam->choice.IsRemoveFloor);
    wallItemToggle->SetValue(receiptParam->choice.IsRemoveWall);
    effectItemToggle->SetValue(receiptParam->choice.IsRemoveEffect);
    updateDisplayInfo();
}

// They also tell of how they begin.
void PartsDialogRoomAllReceipt::onClickToggle(Ref<UIToggle> toggle, bool RoomAllReceipt::*choice)
{
    // A toggle that only reports its starting value matches the choice and stops here, so opening
    // the dialog plays no sound. Before a param has come there is nothing to compare with.
    if (!receiptParam || toggle->Value() == receiptParam->choice.*choice)
        return;
    receiptParam->choice.*choice = toggle->Value();
    soundMgr->PlayToggleSe(toggle->Value());
    // The flag has to be stored by now, as the count of removable items is made from the choice.
    updateDisplayInfo();
}

void PartsDialogRoomAllReceipt::updateDisplayInfo()
{
    auto all = RoomAllDataManager::Instance();
    int removable = receiptParam->choice.AggregateRemovableItemList().Count(), most = all->StoreHouseItemMax();
    settingNum->RightText()->SetText(eTextId::PROGRESS_PARAM,
                                     RoomCurrentDataManager::Instance()->CountAreaSetItemTotal(), all->SetRoomItemMax);
    // The sum is capped at the limit: 95 stored and 10 removable with room for 100 shows 100 of
    // 100.
    afterReceiptNum->RightText()->SetText(eTextId::PROGRESS_PARAM,
                                          std::min(all->CountWarehouseAllItemTotal() + removable, most), most);
    // When no extension is possible the button is disabled, and a click on it brings the notice
    // set in InitOnAwake.
    receiptPlusBtn->SetEnabled(UserData::Instance()->CheckRoomWarehouseExpandEnable());
    // With nothing to remove under the present choice, OK cannot be pressed.
    receiptParam->SetRightButtonEnable(removable > 0);
}
