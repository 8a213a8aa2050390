/*
 * Has the player confirm a request for equipment before it is made. OpenDonationRequestConfirm
 * packs finished texts and numbers into a parameter object and gives it to DialogManager;
 * InitializeParam takes them from there to the widgets. Neither of them sends the request: what
 * follows a tap is left to the caller's two callbacks.
 */
#include "outgame/clan/donation/PartsDialogDonationRequestConfirm.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/ClanRecords.h"
#include "engine/ui/UISprite.h"
#include "outgame/clan/donation/DonationDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogDonationRequestConfirm, topConfirmText, itemName, itemTitle, itemNum, cautionText, itemIcon,
       cautionExclamation)

ParamDialogDonationRequestConfirm::ParamDialogDonationRequestConfirm()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_DONATION_REQUEST_CONFIRM)
{
}

void Dialogs::OpenDonationRequestConfirm(int equipmentId, int itemNum, Action<> okCallback, Action<> cancelCallback)
{
    // Counted in seconds, while the caution speaks of hours, hence the division below: 28800 is
    // shown as 8.
    int interval = UserData::Instance()->InitSettingParameter->ClanSetting->EquipmentRequestInterval;
    auto param = MakeShared<ParamDialogDonationRequestConfirm>();
    param->SetTitle(eTextId::DIALOG_CONFIRM_REQUEST_TITLE);
    // Cancel's pair comes before that of OK. Both callbacks have the same type, so a swap would
    // compile and go unnoticed.
    param->SetTwoButtonParam(eTextId::CANCEL, cancelCallback, eTextId::OK, okCallback);
    param->TopConfirmText = ConstText::Name(eTextId::SELECTED_DONATE_REQUEST_CONFIRM);
    param->ItemName = RewardUtility::GetRewardName(equipmentId, eInventoryType::Equip);
    param->ItemId = equipmentId;
    param->ItemTitle = ConstText::Name(eTextId::DONATE_LIMIT);
    param->ItemNum = itemNum;
    param->CautionText = ConstText::Format(eTextId::CAN_NOT_REQUEST_INTERVAL, interval / TimeUtil::HOUR_SECOND);
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::DONATION_REQUEST_CONFIRM, param);
}

void PartsDialogDonationRequestConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogDonationRequestConfirm>();
    topConfirmText->SetText(param->TopConfirmText);
    itemName->SetText(param->ItemName);
    itemIcon->SetId(param->ItemId, eInventoryType::Equip);
    itemIcon->SetMode(ItemIcon::Mode::NONE);
    itemTitle->SetText(param->ItemTitle);
    itemNum->SetTextNum(param->ItemNum);
    cautionText->SetText(param->CautionText);
    // Set either way, so the mark goes with the text and never stands beside an empty caution.
    cautionExclamation->SetActive(!param->CautionText.empty());
}
