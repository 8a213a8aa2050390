/*
 * Shows jewels in two dialogs: what a purchase would leave, and how many there are of each kind.
 * Both params hold finished values, so the dialogs only copy them into labels and don't follow
 * later changes of the balance. OpenJewelConsumeConfirm also decides whether the player can go on
 * or is sent to buy jewels.
 */
#include "outgame/shop/PartsDialogShopJewels.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "outgame/home/HomeQuestions.h"
#include "outgame/shop/ShopDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogJewelConsumeConfirm, confirmTextLabel, beforeJewelLabel, afterJewelLabel)
FIELDS(PartsDialogBulkShopJewelOwn, allJewelNum, paidJewelNum, freeJewelNum)

ParamDialogJewelConsumeConfirm::ParamDialogJewelConsumeConfirm(const std::string& confirmText,
                                                               const std::string& beforeJewel,
                                                               const std::string& afterJewel)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_JEWEL_CONSUME_CONFIRM), ConfirmText(confirmText),
      BeforeJewel(beforeJewel), AfterJewel(afterJewel)
{
}

void Dialogs::OpenJewelConsumeConfirm(eTextId titleTextId, eTextId confirmTextId, int consumedJewel, Action<> onOk)
{
    const std::string name = ConstText::Name(eTextId::JEWEL);
    // May fall below zero, which marks the shortage further down. Holding 300 for a cost of 300
    // leaves 0 and is enough.
    int64_t held = UserData::Instance()->TotalJewelNum(), left = held - consumedJewel;
    // The amount left is shown as 0 at the least: with 200 held and a cost of 300, left is -100
    // and the label says 0.
    auto param = MakeShared<ParamDialogJewelConsumeConfirm>(
        ConstText::Format(confirmTextId, name, consumedJewel), std::to_string(held),
        ColorUtil::EnchantCode(eColorGradation::Decrement, std::max<int64_t>(0, left)));
    param->SetTitle(titleTextId);
    if (left < 0) {
        param->SetAlert(ConstText::Format(eTextId::DIALOG_SHORTAGE_TEXT, name));
        // With too few jewels, the right button leads to buying some, and onOk isn't called at
        // all, not even after such a purchase.
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY_JEWEL,
                                 Bind(DialogManager::Instance(), [] { HomeQuestions::OpenChargesJewel(); }));
    } else {
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::JEWEL_CONSUME_CONFIRM, param);
}

void PartsDialogJewelConsumeConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogJewelConsumeConfirm>();
    confirmTextLabel->SetText(param->ConfirmText);
    beforeJewelLabel->SetText(param->BeforeJewel);
    afterJewelLabel->SetText(param->AfterJewel);
}

// The three numbers are taken as given; nothing here checks that paid and free add up to the
// total.
ParamDialogBulkShopJewel::ParamDialogBulkShopJewel(int64_t totalJewel, int paidJewel, int freeJewel)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_SHOP_JEWEL_OWN), TotalJewel(totalJewel),
      PaidJewel(paidJewel), FreeJewel(freeJewel)
{
}

void PartsDialogBulkShopJewelOwn::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogBulkShopJewel>();
    // The total has 64 bits, unlike the two parts, and is turned into text here.
    allJewelNum->SetText(std::to_string(param->TotalJewel));
    paidJewelNum->SetTextNum(param->PaidJewel);
    freeJewelNum->SetTextNum(param->FreeJewel);
}
