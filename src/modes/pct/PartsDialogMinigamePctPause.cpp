/*
 * Shows the points so far and the item in use while a round is paused. The caller supplies what
 * happens on return and on retiring, and both travel in the param with the points and the item.
 * PctPointRateOf also serves the item selection, so both dialogs show the same rate.
 */
#include "modes/pct/PartsDialogMinigamePctPause.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/pct/MasterPctItempoint.h"
#include "modes/pct/PctDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogMinigamePctPause, pointLabel, itemLabel, detailLabel)

ParamDialogMinigamePctPause::ParamDialogMinigamePctPause(int point, int itemId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MINIGAME_PCT_PAUSE), Point(point), ItemId(itemId)
{
    SetTitle(eTextId::MINIGAME_PCT_PAUSE);
    // The player has to choose one of the two buttons, since the back key doesn't close this.
    IsCloseBackKey = false;
}

void Dialogs::OpenMinigamePctPause(int point, int itemId, Action<> returnAction, Action<> retireAction)
{
    auto param = MakeShared<ParamDialogMinigamePctPause>(point, itemId);
    param->SetTwoButtonParam(eTextId::RETURN, std::move(returnAction), eTextId::RETIRE, std::move(retireAction));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::MINIGAME_PCT_PAUSE, param);
}

std::string PctPointRateOf(int itemId)
{
    constexpr double THOUSANDTH = 0.001;
    // The coefficient is in thousandths: 1200 becomes 1.2. The first row counts, and an item
    // without one gets 1.0.
    auto rows = MasterDataManager::Instance()->masterPctItempoint->GetListWithItemId(itemId);
    return Format("{0:F1}", rows.IsEmpty() ? 1 : rows[0]->pct_point_coefficient * THOUSANDTH);
}

void PartsDialogMinigamePctPause::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogMinigamePctPause>();
    // A param of another type leaves the labels untouched.
    if (!param)
        return;
    pointLabel->SetTextCurrency(param->Point);
    // Both id 0 and an id without a master row end in the text for nothing.
    auto item = param->ItemId > 0 ? masterDataMgr->masterItemData->Get(param->ItemId) : nullptr;
    if (item) {
        itemLabel->SetText(item->Name);
        detailLabel->SetText(eTextId::MINIGAME_PCT_ITEM_DETAIL, PctPointRateOf(item->Id));
    } else {
        itemLabel->SetText(eTextId::NOTHING);
        detailLabel->SetText(eTextId::NONE);
    }
}
