/*
 * Lets the player choose an item before a round and leaves the choice in TempData. InitializeParam
 * fills the rows and selects the first, and a tap moves the selection. The selection is kept
 * nowhere but in which mark is active; StartHide reads it from there when the dialog goes. The
 * lists of widgets run in parallel, so each needs an entry for every button.
 */
#include "modes/pct/PartsDialogMinigamePctItemSelect.h"

#include "core/text/TextId.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/pct/MasterPctItempoint.h"
#include "engine/ui/UITexture.h"
#include "modes/pct/PartsDialogMinigamePctPause.h"
#include "modes/pct/PctDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogMinigamePctItemSelect, itemButtons, itemSelectedObjs, itemTextures, itemNameLabels, itemNumLabels,
       itemDetailLabels)

ParamDialogMinigamePctItemSelect::ParamDialogMinigamePctItemSelect()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MINIGAME_PCT_ITEM_SELECT)
{
    SetTitle(eTextId::MINIGAME_PCT_ITEM_SELECT);
    SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::MINIGAME_PCT_GAMESTART,
                      Bind(viewMgr, [] { ViewManager::Instance()->ChangeView(eViewId::MINIGAME_PCT); }));
}

void Dialogs::OpenMinigamePctItemSelect()
{
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::MINIGAME_PCT_ITEM_SELECT,
                                                MakeShared<ParamDialogMinigamePctItemSelect>());
}

// The last round may have used up what it shows.
void PartsDialogMinigamePctItemSelect::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    // As long as the buttons. ShowRow fills in an id only where an item exists, and StartHide
    // passes over rows with 0.
    itemIds = List<int>(itemButtons.Count());
    for (int row = 0; row < itemButtons.Count(); row++)
        ShowRow(row);
    SelectRow(0);
}

void PartsDialogMinigamePctItemSelect::ShowRow(int row)
{
    // Ids of the master table start at 1, rows at 0: row 0 takes entry 1.
    auto point = masterDataMgr->masterPctItempoint->Get(row + 1);
    auto item = point ? masterDataMgr->masterItemData->Get(point->item_id) : nullptr;
    // A row is hidden when either its point entry or the item itself is missing.
    itemButtons[row]->SetActive(bool(item));
    if (!item)
        return;
    itemIds[row] = item->Id;
    int stock = UserData::Instance()->SearchPossession(eInventoryType::Item, item->Id);
    itemTextures[row]->SetMainTexture(resourceMgr->LoadIconItemImmediately(item->Id));
    itemNameLabels[row]->SetText(item->Name);
    itemDetailLabels[row]->SetText(eTextId::MINIGAME_PCT_ITEM_DETAIL, PctPointRateOf(item->Id));
    if (row == 0)
        itemNumLabels[row]->SetText(eTextId::MINIGAME_PCT_INFINITE_NUM);
    else
        itemNumLabels[row]->SetText(eTextId::MULTIPLICATION_NUM, stock);
    // The first row can be chosen even with a stock of 0, in line with its endless number. The
    // others need at least one.
    itemButtons[row]->SetEnabled(row == 0 || stock > 0);
    itemButtons[row]->onClick = {Bind(this, &PartsDialogMinigamePctItemSelect::SelectRow, row)};
    itemButtons[row]->onDisabledClick = {
        Bind(viewMgr, [] { ViewManager::Instance()->OpenNoticeWindow(eTextId::MINIGAME_PCT_NOTHING_ITEM); })};
}

void PartsDialogMinigamePctItemSelect::SelectRow(int row)
{
    // Exactly one mark stays on, which is what StartHide relies on.
    for (int i = 0; i < itemSelectedObjs.Count(); i++)
        itemSelectedObjs[i]->SetActive(i == row);
}

void PartsDialogMinigamePctItemSelect::StartHide()
{
    MinigamePctTempData& temp = TempData::Instance()->MinigamePctTemp;
    // Cleared first, so that no item from an earlier round remains if the selected row has none.
    // The 0 also lets the loop run until it finds one.
    temp.UseItemId = temp.UseItemCount = 0;
    for (int row = 0; row < itemIds.Count() && temp.UseItemId == 0; row++)
        if (itemSelectedObjs[row]->IsActiveSelf() && itemIds[row] != 0) {
            temp.UseItemId = itemIds[row];
            temp.UseItemCount = 1;
        }
}
