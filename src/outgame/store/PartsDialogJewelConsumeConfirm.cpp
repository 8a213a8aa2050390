/*
 * Fills two small dialogs about jewels, each from a param type of its own. The first shows three
 * texts that its opener has already put together, so nothing is computed or formatted for it here.
 * The second shows the player's jewels as total, paid and free; OpenBulkShopJewelOwn reads them
 * from UserData on opening, and the param keeps them as they were then.
 */
#include "outgame/store/PartsDialogJewelConsumeConfirm.h"

#include "core/text/TextId.h"
#include "outgame/store/StoreDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogJewelConsumeConfirm, confirmTextLabel, beforeJewelLabel, afterJewelLabel)
FIELDS(PartsDialogBulkShopJewelOwn, allJewelNum, paidJewelNum, freeJewelNum)

ParamDialogJewelConsumeConfirm::ParamDialogJewelConsumeConfirm(std::string confirmText, std::string beforeJewel,
                                                               std::string afterJewel)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_JEWEL_CONSUME_CONFIRM), ConfirmText(std::move(confirmText)),
      BeforeJewel(std::move(beforeJewel)), AfterJewel(std::move(afterJewel))
{
}

void PartsDialogJewelConsumeConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // The param arrives as the common base type, so this dialog has to be opened with a
    // ParamDialogJewelConsumeConfirm.
    auto param = given.As<ParamDialogJewelConsumeConfirm>();
    confirmTextLabel->SetText(param->ConfirmText);
    beforeJewelLabel->SetText(param->BeforeJewel);
    afterJewelLabel->SetText(param->AfterJewel);
}

// The total is summed here so that the three numbers agree: 200 paid and 50 free give 250.
ParamDialogBulkShopJewel::ParamDialogBulkShopJewel(int paidJewel, int freeJewel)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_SHOP_JEWEL_OWN), TotalJewel(paidJewel + freeJewel),
      PaidJewel(paidJewel), FreeJewel(freeJewel)
{
}

void PartsDialogBulkShopJewelOwn::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogBulkShopJewel>();
    allJewelNum->SetTextCurrency(param->TotalJewel);
    paidJewelNum->SetTextCurrency(param->PaidJewel);
    freeJewelNum->SetTextCurrency(param->FreeJewel);
}

void Dialogs::OpenBulkShopJewelOwn()
{
    auto user = UserData::Instance();
    // Paid comes first, then free. Both parameters are ints, so swapping them would compile and
    // mislabel the numbers.
    auto param = MakeShared<ParamDialogBulkShopJewel>(user->PaidJewel(), user->FreeJewel());
    param->SetTitle(eTextId::VIEW_JEWEL_STORE_HAVE_JEWEL);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_SHOP_JEWEL_OWN, param);
}
