/*
 * Asks before a running level-up is stopped, and reports the coins afterwards in a separate
 * listing dialog. The question's parameter copies what it needs from the item. InitializeParam
 * fills the texts and sets up the picture; StartShow loads it and starts a countdown to the end of
 * the level-up. Once that time is reached the OK button is switched off, and StartHide ends the
 * countdown.
 */
#include "modes/room/ui/PartsDialogRoomLvUpStopConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/ui/UITexture.h"
#include "modes/room/ui/RoomDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonListing.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomLvUpStopConfirm, headerText, itemName, alertLabel, itemThumbnail, returnCoin, afterCoin)

using StopQuestion = ParamDialogRoomLvUpStopConfirm;

// Copies the single values, so the dialog doesn't depend on the item living on while it is open.
// MasterItem is read at once and must be set.
StopQuestion::ParamDialogRoomLvUpStopConfirm(const RoomItemSetData& item, int returnCoinNum)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_LVUPSTOP_CONFIRM), ItemId(item.ItemID),
      ItemLevel(item.Level), ItemName(item.MasterItem->name), EndTime(item.LevelUpEndTime),
      ReturnCoinNum(returnCoinNum)
{
}

void Dialogs::OpenRoomLvUpStop(const RoomItemSetData& item, int backCoinNum, Action<> onStop, Action<> onCancel)
{
    auto param = MakeShared<StopQuestion>(item, backCoinNum);
    param->SetTitle(eTextId::ROOM_DIALOGTITLE_LVUPSTOP_CONFIRM);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(onCancel), eTextId::OK, std::move(onStop));
    // Covers a level-up that is already complete on opening; one that completes later is caught by
    // the countdown in StartShow.
    param->right.isEnabled = !item.IsLevelUpProgressComplete();
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::ROOM_LVUPSTOP_CONFIRM, param);
}

// Uses the common listing dialog, so it needs no class of its own. The coins go in as a pair,
// before and after, and the alert is added only when isSendPresent is set.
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
    // Kept as a member because StartShow needs the end time and the countdown's callback needs the
    // button.
    confirm = param.As<StopQuestion>();
    headerText->SetText(eTextId::ROOM_DIALOG_LVUPSTOP_CONFIRM);
    itemName->SetText(confirm->ItemName);
    thumbnailLoaderInitialize(1);
    getThumbnailLoader(0).Setup(eResourceId::ROOM_ITEM_THUMBNAIL, itemThumbnail, confirm->ItemId, confirm->ItemLevel,
                                false, false);
    returnCoin->UpdateText(
        {.TitleText = ConstText::Name(eTextId::BACK_ROOM_COIN),
         .RightText = ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, confirm->ReturnCoinNum)});
    afterCoin->UpdateText({.TitleText = ConstText::Name(eTextId::ROOM_COIN),
                           .RightText = ToStringCurrency(UserData::Instance()->RoomCoin())});
    alertLabel->SetText(eTextId::ROOM_LVUP_STOP_ALERT);
}

void PartsDialogRoomLvUpStopConfirm::StartShow()
{
    PartsDialogRoomWithThumbnail::StartShow();
    // The callback ignores every tick but the last. It reaches the button through the parameter,
    // so OK goes grey while the player is still looking at the question.
    timeLeft = UserData::Instance()->TimeData.StartTimeLeft(
        this, confirm->EndTime, Bind(this, [this](const TimeUtil::TimeLeftParam& left) {
            if (left.isEnd)
                confirm->SetRightButtonEnable(false);
        }));
}

// The routine is stopped as soon as hiding begins, so it doesn't go on counting for a dialog that
// is on its way out.
void PartsDialogRoomLvUpStopConfirm::StartHide() { StopRoutine(timeLeft); }
