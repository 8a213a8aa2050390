/*
 * Lets the player choose a number of pieces and hands it to the caller when he confirms. The param
 * carries the data: a copy of the chat row, the count held at opening and the number chosen so
 * far. The transaction plate reports each change to updateCurrentValue, which stores the number
 * and redraws, and calls donationLimitNotice when he can't go higher. The dialog itself gives
 * nothing away; that is up to the callback.
 */
#include "outgame/clan/donation/PartsDialogClanDonationConfirm.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/ItemUtil.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "engine/ui/input/UIProgressBar.h"
#include "outgame/clan/donation/DonationDialogs.h"
#include "outgame/clan/donation/DonationRules.h"
#include "outgame/item/ItemIcon.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogPlateObjectTransaction.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanDonationConfirm, infoLabel, itemNameLabel, donationCountLabel, donationCountLimitLabel,
       possessionLabel, todayDonationLimitLabel, equipIcon, donationCountGauge, donationAddedGauge, transactionPlate)

ParamDialogClanDonationConfirm::ParamDialogClanDonationConfirm(const ClanChatData& row)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_DONATION_CONFIRM), ChatData(row),
      ItemName(RewardUtility::GetRewardName(row.ItemId, eInventoryType::Equip)),
      Possession(UserData::Instance()->SearchPossession(eInventoryType::Equip, row.ItemId))
{
}

void Dialogs::OpenDonationConfirm(const ClanChatData& row, Action<const std::string&, int, int> setCallback)
{
    auto param = MakeShared<ParamDialogClanDonationConfirm>(row);
    param->SetTitle(eTextId::DIALOG_CONFIRM_DONATION_TITLE);
    // The callback is kept inside the param, so it captures a plain pointer; a Shared one would
    // make the param keep itself alive. The number is read at the click, not now.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::DO_DONATE,
                             Bind(param.Get(), [param = param.Get(), setCallback] {
                                 setCallback(param->ItemName, param->TransactionNum, param->Possession);
                             }));
    // Nothing is chosen yet, and a gift of 0 must not be confirmed.
    param->right.isEnabled = false;
    DialogManager::Instance()->OpenBigCommon(eDialogId::CLAN_DONATION_CONFIRM, param);
}

void PartsDialogClanDonationConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogClanDonationConfirm>();
    auto user = UserData::Instance();
    auto limits = user->EquipmentDonation();
    infoLabel->SetText(eTextId::DIALOG_CONFIRM_DONATION_DETAIL);
    itemNameLabel->SetText(param->ItemName);
    equipIcon->SetId(param->ChatData.ItemId, eInventoryType::Equip);
    equipIcon->SetMode(ItemIcon::Mode::NONE);
    // What is left for today before this gift; it doesn't go down while he chooses.
    todayDonationLimitLabel->SetText(eTextId::DONATION_LIMIT_MAX_CAUTION,
                                     limits ? std::max(0, limits->DonationNumDaily - user->UserClan->DonationNum) : 0);
    // Worked out again at each call, because the player's stock and his count for today may change
    // while the dialog is open.
    auto most = Bind(this, [this] { return ClanUtility::CorrectDonationNum(param->ChatData); });
    auto notice = Bind(this, &PartsDialogClanDonationConfirm::donationLimitNotice);
    transactionPlate->Initialize({.MaxNumber = ClanUtility::CorrectDonationNum(param->ChatData),
                                  .CalcMaxTransaction = most,
                                  .UpdateCurrentNum = Bind(this, &PartsDialogClanDonationConfirm::updateCurrentValue),
                                  .PlusDisableAction = notice,
                                  .MaxDisableAction = notice});
    // Fills the labels and gauges for a choice of 0, which the lines above leave out.
    updateCurrentValue(0);
}

int PartsDialogClanDonationConfirm::updateCurrentValue(int number)
{
    const ClanChatData& row = param->ChatData;
    using enum eColorGradation;
    // The confirm callback passes on this value, so it has to follow each change.
    param->TransactionNum = number;
    possessionLabel->SetTextNum(param->Possession - number, number > 0 ? Decrement : NONE);
    donationCountLabel->SetTextNum(row.DonationNum + number, number > 0 ? Increment : NONE);
    donationCountLimitLabel->SetText(eTextId::PROGRESS_PARAM, "", row.RequestNum);
    // At least 1, so that a row that asks for 0 pieces doesn't divide by zero.
    float all = static_cast<float>(std::max(1, row.RequestNum));
    donationCountGauge->SetValue(static_cast<float>(row.DonationNum) / all);
    // With 3 of 10 there and 2 chosen, the gauges stand at 0.3 and 0.5.
    donationAddedGauge->SetValue(static_cast<float>(row.DonationNum + number) / all);
    param->right.isEnabled = number > 0;
    param->SetRightButtonEnable(number > 0);
    return number;
}

int PartsDialogClanDonationConfirm::donationLimitNotice(int number)
{
    auto user = UserData::Instance();
    auto limits = user->EquipmentDonation();
    const ClanChatData& row = param->ChatData;
    auto views = ViewManager::Instance();
    // Several limits can be reached at once, but only the first that fits is told, his own stock
    // before the others. With 5 held, 11 of 12 given today and 1 chosen, 1 >= 5 fails and 1 + 11
    // >= 12 holds, so he hears of the daily limit. Missing limits count as a daily limit that is
    // reached.
    if (number >= param->Possession)
        views->OpenNoticeWindow(eTextId::LACK_EQUIPMENT_FOR_DONATION);
    else if (!limits || number + user->UserClan->DonationNum >= limits->DonationNumDaily)
        views->OpenNoticeWindow(eTextId::MAX_DONATION_NUM_PAR_DAY);
    else if (number + row.UserDonationNum >= limits->DonationNumOnce)
        views->OpenNoticeWindow(eTextId::MAX_DONATION_NUM_PAR_REQUEST, limits->DonationNumOnce);
    else if (number >= row.RequestNum - row.DonationNum)
        views->OpenNoticeWindow(eTextId::MAX_DONATION_NUM);
    return number;
}
