/*
 * Describes four present dialogs, each as one expression that opens it with input made on the
 * spot. Three build their arguments in place; the receipt result needs several calls on its param
 * first, so SampleReceipt makes those and hands the param over.
 */
#include "core/text/TextId.h"
#include "data/eInventoryType.h"
#include "outgame/present/PartsDialogPresentAllReceipted.h"
#include "outgame/present/PartsDialogPresentFilter.h"
#include "outgame/present/PresentDialogs.h"
#include "rules/PresentInfo.h"
#include "ui/dialog/DialogSamples.h"

static Shared<ParamDialogPresentAllReceipted> SampleReceipt()
{
    auto param = MakeShared<ParamDialogPresentAllReceipted>();
    param->SetTitle(eTextId::DIALOG_CONFIRM_PRESENT_TITTLE);
    param->SetOneButtonParam(eTextId::OK, false);
    // An item, jewels and stamina, so that one sample holds rewards of three different types.
    param->SetReceiptResult({{.Id = 20001, .Type = eInventoryType::Item, .Count = 3},
                             {.Id = 91002, .Type = eInventoryType::Jewel, .Count = 150},
                             {.Id = 93001, .Type = eInventoryType::Stamina, .Count = 60}},
                            true);
    return param;
}

SAMPLE_DIALOG(OpenDialogPresentBoxTop(MakeShared<ParamDialogPresentFilter>(), true, nullptr));
SAMPLE_DIALOG(OpenPresentFilter(MakeShared<ParamDialogPresentFilter>(), nullptr, nullptr));
SAMPLE_DIALOG(OpenPresentAllReceiptCheck(List<PresentParameter>(3), nullptr));
SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(eDialogId::PRESENT_ALLRECEIPT_RESULT, SampleReceipt()));
