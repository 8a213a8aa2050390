/*
 * Lets the player choose one piece of equipment and hands its id to the caller. The dialog and its
 * buttons share a ParamDialogItemRequest: a click in the list goes to Select, which writes the id
 * there, and the request button reads it from there. InitializeParam has to store the param before
 * it calls Select.
 */
#include "outgame/item/PartsDialogItemRequest.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "engine/render/Texture.h"
#include "outgame/item/ItemDetailInfo.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/PartsItemDetail.h"
#include "outgame/item/PartsItemListScrollController.h"
#include "outgame/item/PartsItemListSortButton.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogItemRequest, itemList, orderButton, sortButton, selectedItem, requestNumLabel)

ParamDialogItemRequest::ParamDialogItemRequest() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ITEM_REQUEST) {}

// The id is read when the button is pressed, not when the dialog opens, so onClick gets the latest
// choice. Cancel has no callback.
void Dialogs::OpenItemRequest(eDialogId dialogId, Action<int> onClick, eDialogDepthLevel level)
{
    auto param = MakeShared<ParamDialogItemRequest>();
    ParamDialogItemRequest* content = param.Get();
    param->SetTitle(eTextId::REQUEST_EQUIP_BUTTON_LABEL);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::REQUEST,
                             Bind(content, [content, onClick] { onClick(content->SelectedEquipmentId); }));
    DialogManager::Instance()->OpenFullSizeCommon(dialogId, param, level);
}

// All that he had once and that may be asked for
static PartsItemListScrollController::Items AddEquip()
{
    PartsItemListScrollController::Items found;
    auto master = MasterDataManager::Instance()->masterEquipmentData;
    UserData::Instance()->InventoryForEach(eInventoryType::Equip, [&](const InventoryData& stock) {
        auto equipment = master->Get(stock.Id);
        // A piece without master data is left out, as is one whose EnableDonation is below 1.
        if (equipment && equipment->EnableDonation >= 1)
            found.Add({.ItemId = stock.Id,
                       .Possession = stock.Stock,
                       .Rarity = equipment->PromotionLevel,
                       .CreateTime = stock.CreateTime,
                       .FilterType = ItemListSort::eItemFilterType::EQUIPMENT,
                       .Entry = true});
    });
    return found;
}

void PartsDialogItemRequest::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    itemRequestParam = param.As<ParamDialogItemRequest>();
    auto donation = UserData::Instance()->EquipmentDonation();
    // Without donation data the number shown is 0.
    requestNumLabel->SetTextNum(donation ? donation->RequestNumOnce : 0);
    // Starts with nothing chosen, which also switches the request button off until a piece is
    // clicked.
    Select(0);
    itemList->SetOrderAndSortButton(orderButton, sortButton);
    itemList->InitForRequest(
        AddEquip(), Bind(this, [this](const ItemListSort::SortItemParam& item) { Select(item.ItemId); }));
}

// One above the dialog, so that the list is not drawn behind it.
void PartsDialogItemRequest::SetDepth(int depth) { itemList->SetSortOrder(depth + 1); }

void PartsDialogItemRequest::Select(int equipmentId)
{
    itemRequestParam->SelectedEquipmentId = equipmentId;
    if (equipmentId)
        selectedItem->Show({equipmentId, eInventoryType::Equip});
    else
        selectedItem->ShowNothing();
    // Asking needs both a piece and a clan. Without a clan a click on 100011 still shows its
    // details, but the button stays off.
    itemRequestParam->right.isEnabled = equipmentId && UserData::Instance()->IsInClan();
    itemRequestParam->SetRightButtonEnable(itemRequestParam->right.isEnabled);
}
