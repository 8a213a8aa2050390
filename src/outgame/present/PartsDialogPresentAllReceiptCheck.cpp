/*
 * Asks before all presents are received and shows the total of each reward. The presents are added
 * up by name in the dialog's parameter, which the dialog manager passes to the dialog when it
 * opens. The dialog gives the totals to its scroll controller, which copies them into rows and
 * fills a plate from a row whenever the list asks for one.
 */
#include "outgame/present/PartsDialogPresentAllReceiptCheck.h"

#include "core/text/TextId.h"
#include "outgame/present/PresentDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPresentReceiptCheckPlate, itemNameLabel)
FIELDS(PartsDialogPresentAllReceiptCheck, receiptCheckController)

ParamDialogPresentAllReceiptCheck::ParamDialogPresentAllReceiptCheck()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_PRESENT_ALL_RECEIPT_CHECK)
{
}

// Adds up by the displayed name, so 3 and 2 of the same reward become one entry of 5. Rewards that
// differ in id but share a name are merged as well.
void ParamDialogPresentAllReceiptCheck::SetPresentList(const List<PresentParameter>& presents)
{
    for (const PresentParameter& present : presents) {
        std::string name = RewardUtility::GetRewardName(present.RewardId, present.RewardType);
        ReceiptDic.Set(name, ReceiptDic.Get(name, 0) + present.RewardCount);
    }
}

// The totals must be in the parameter before it is handed over. Cancel has no callback of its own;
// only OK runs the one given.
void Dialogs::OpenPresentAllReceiptCheck(const List<PresentParameter>& presents, Action<> okCallback)
{
    auto param = MakeShared<ParamDialogPresentAllReceiptCheck>();
    param->SetPresentList(presents);
    param->SetTitle(eTextId::DIALOG_CONFIRM_PRESENT_TITTLE);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(okCallback));
    DialogManager::Instance()->OpenBigCommon(eDialogId::PRESENT_ALLRECEIPT_CHECK, param);
}

// The parameter must be the type that OpenPresentAllReceiptCheck makes, as the cast relies on it.
void PartsDialogPresentAllReceiptCheck::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    receiptCheckController->Init(param.As<ParamDialogPresentAllReceiptCheck>()->ReceiptDic);
}

void PartsPresentAllReceiptCheckController::Init(const Dictionary<std::string, int>& receipt)
{
    // Init can run again on the same controller, and the old rows would otherwise stay in front of
    // the new ones. They must be complete before Create, which takes their count.
    rows.Clear();
    for (const auto& [name, number] : receipt)
        rows.Add({name, number});
    Create(eResourceId::SCROLL_ITEM_PRESENT_RECEIPT_CHECK_PLATE, rows.Count(), true);
    ForceItemUpdate();
}

void PartsPresentAllReceiptCheckController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // The row count goes along so that places beyond the last row aren't looked up.
    FillContents<PartsPresentReceiptCheckPlate>(contents, dataIndex, rows.Count(),
                                                [this](PartsPresentReceiptCheckPlate& plate, int index) {
                                                    plate.SetData(rows[index].first, rows[index].second);
                                                });
}

void PartsPresentReceiptCheckPlate::SetData(const std::string& itemName, int number)
{
    itemNameLabel->SetText(eTextId::REWARD_TEXT, itemName, number);
}
