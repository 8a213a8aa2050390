/*
 * Fills the dialog of the jewel store and renews it after a purchase. InitializeParam ties param
 * and parts to each other, shows the number of jewels and starts the list, which reports purchases
 * to OnBought. From outside, the dialog is reached through its param, which knows the parts only
 * while they are shown.
 */
#include "outgame/store/PartsDialogChargesJewel.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/store/PartsJewelPlate.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogChargesJewel, jewelListController, settlementButton, transactionLawsButton, jewelNumLabel)

ParamDialogChargesJewel::ParamDialogChargesJewel(Action<> successDialogFinishCallback)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CHARGES_JEWEL),
      SuccessDialogFinishCallback(std::move(successDialogFinishCallback))
{
}

void ParamDialogChargesJewel::UpdateContents()
{
    // Set by InitializeParam and cleared by StartHide, so a purchase that ends late finds null and
    // leaves the hidden dialog alone.
    if (partsInstance)
        partsInstance->UpdateContents();
}

void PartsDialogChargesJewel::InitOnAwake()
{
    settlementButton->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::SETTLEMENT_LAWS); })};
    transactionLawsButton->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::TRANSACTION_LAWS); })};
}

void PartsDialogChargesJewel::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    paramChargesJewel = param.As<ParamDialogChargesJewel>();
    paramChargesJewel->SetParts(this);
    updateJewelNum();
    jewelListController->Init(Bind(this, &PartsDialogChargesJewel::OnBought));
}

// The list lies one step above the dialog: at depth 10 it gets 11.
void PartsDialogChargesJewel::SetDepth(int depth) { jewelListController->SetSortOrder(depth + 1); }

void PartsDialogChargesJewel::updateJewelNum()
{
    jewelNumLabel->SetTextCurrency(UserData::Instance()->TotalJewelNum());
}

void PartsDialogChargesJewel::UpdateContents()
{
    updateJewelNum();
    jewelListController->UpdatePurchaseContents();
}

void PartsDialogChargesJewel::OnBought(const std::string& productName, int, int)
{
    dialogMgr->OpenSubmit(ConstText::Name(eTextId::DIALOG_PAYMENT_SUCCESS_TITLE),
                          ConstText::Format(eTextId::DIALOG_PAYMENT_SUCCESS, productName),
                          {.onClose = Bind(this, [this, param = paramChargesJewel] {
                               // This waits until the player has closed the message. The number
                               // and the list are renewed before the callback, so whoever opened
                               // the store is told last.
                               UpdateContents();
                               param->SuccessDialogFinishCallback();
                           })});
    soundMgr->PlaySe(eSE::SYS_RECIEVE_GIFT);
}
