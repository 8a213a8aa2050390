#include "modes/room/ui/PartsDialogRoomLvUpStopConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/InventoryInfo.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "modes/room/ui/RoomDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomLvUpStopConfirm, headerText, itemName, alertLabel, itemThumbnail, returnCoin, afterCoin,
       footerTable)

using StopQuestion = ParamDialogRoomLvUpStopConfirm;

StopQuestion::ParamDialogRoomLvUpStopConfirm(const RoomItemSetData& item, eInventoryType currencyType)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_LVUPSTOP_CONFIRM), ItemId(item.ItemID),
      ItemLevel(item.Level), ItemName(item.MasterItem->name), EndTime(item.LevelUpEndTime), CurrencyType(currencyType)
{
}

void Dialogs::OpenRoomLvUpStop(const RoomItemSetData& item, int backCoinNum, Action<> onStop, Action<> onCancel)
{
    auto param = MakeShared<StopQuestion>(item, eInventoryType::Item);
    param->ReturnCoinNum = backCoinNum;
    param->AfterCoinNum = UserData::Instance()->RoomCoin();
    param->HeaderText = ConstText::Name(eTextId::ROOM_DIALOG_LVUPSTOP_CONFIRM);
    param->AlertText = ConstText::Name(eTextId::ROOM_LVUP_STOP_ALERT);
    param->SetTitle(eTextId::ROOM_DIALOGTITLE_LVUPSTOP_CONFIRM);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(onCancel), eTextId::OK, std::move(onStop));
    param->right.isEnabled = !item.IsLevelUpProgressComplete();
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::ROOM_LVUPSTOP_CONFIRM, param);
}

void Dialogs::OpenRoomLvUpStopResult(const std::string& itemName, int before, int after, bool isSendPresent)
{
    auto param = MakeShared<ParamDialogListing>();
    param->SetTitle(eTextId::ROOM_DIALOGTITLE_LVUPSTOP_RESULT);
    param->MainText = ConstText::Format(eTextId::ROOM_DIALOG_LVUPSTOP_RESULT, itemName);
    param->AddItem(eTextId::POSSESSION_OF_ROOM_COIN, before, after, true);
    if (isSendPresent)
        param->SetAlert(eTextId::ALERT_ITEM_MAX_OVER);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_SMALL_ITEMLISTING, param);
}

void PartsDialogRoomLvUpStopConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    confirm = param.As<StopQuestion>();
    headerText->SetText(confirm->HeaderText);
    itemName->SetText(confirm->ItemName);
    thumbnailLoaderInitialize(1);
    getThumbnailLoader(0).Setup(eResourceId::ROOM_ITEM_THUMBNAIL, itemThumbnail, confirm->ItemId, confirm->ItemLevel,
                                false, false);
    returnCoin->RightText()->SetText(
        ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, confirm->ReturnCoinNum));
    afterCoin->RightText()->SetTextNum(confirm->AfterCoinNum);
    ShowCurrency(confirm->CurrencyType);
    alertLabel->SetActive(!confirm->AlertText.empty());
    alertLabel->SetText(ColorUtil::EnchantCode(eColorGradation::Alert, confirm->AlertText));
    footerTable->Reposition();
}

void PartsDialogRoomLvUpStopConfirm::ShowCurrency(eInventoryType type)
{
    bool isJewel = type == eInventoryType::Jewel;
    if (!isJewel && type != eInventoryType::Item)
        return;
    returnCoin->TitleText()->SetText(isJewel ? eTextId::JEWEL : eTextId::BACK_ROOM_COIN);
    afterCoin->TitleText()->SetText(isJewel ? eTextId::JEWEL : eTextId::ROOM_COIN);
    afterCoin->SectionIcon()->SetSpriteName(isJewel ? "common_icon_jewel" : "common_icon_room_coin");
}

void PartsDialogRoomLvUpStopConfirm::StartShow()
{
    PartsDialogRoomWithThumbnail::StartShow();
    timeLeft = UserData::Instance()->TimeData.StartTimeLeft(
        this, confirm->EndTime, Bind(this, [this](const TimeUtil::TimeLeftParam& left) {
            if (left.isEnd)
                confirm->SetRightButtonEnable(false);
        }));
}

void PartsDialogRoomLvUpStopConfirm::StartHide() { StopRoutine(timeLeft); }
