/*
 * Opens the dialog that lists returned inventory entries, and fills it. The entries and the alert
 * flag travel in one parameter object: OpenReturnItem hands it to the DialogManager, and
 * InitializeParam gets it back as its base type. From there the list goes to the scroll
 * controller, which fills each plate by its index.
 */
#include "outgame/item/PartsDialogReturnItem.h"

#include "core/text/TextId.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemIcon.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardUtility.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogReturnItem, listController, alertObject)
FIELDS(PartsDialogReturnItemScrollPlate, itemIcon, itemNameLabel, itemNumLabel)

ParamDialogReturnItem::ParamDialogReturnItem(const List<InventoryInfo>& items, bool isAlert)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RETURN_ITEM), InventoryList(items), IsAlert(isAlert)
{
}

void Dialogs::OpenReturnItem(const List<InventoryInfo>& items, bool isAlert)
{
    auto param = MakeShared<ParamDialogReturnItem>(items, isAlert);
    param->SetTitle(eTextId::DIALOG_RETURN_ITEM_TITLE);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::RETURN_ITEM, param);
}

void PartsDialogReturnItem::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // Whoever opens eDialogId::RETURN_ITEM has to pass a ParamDialogReturnItem, as OpenReturnItem
    // does, since both fields are read straight from the result of the cast.
    auto param = given.As<ParamDialogReturnItem>();
    listController->Init(param->InventoryList);
    alertObject->SetActive(param->IsAlert);
}

void PartsDialogReturnItemScrollController::Init(const List<InventoryInfo>& items)
{
    // Plates are filled from itemList by index, so it has to be in place before Create is told the
    // count.
    itemList = items;
    Create(eResourceId::PARTS_DIALOG_RETURN_ITEM_LIST_PLATE, itemList.Count(), true);
}

void PartsDialogReturnItemScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsDialogReturnItemScrollPlate>(contents, dataIndex, itemList.Count(),
                                                   [this](auto& plate, int index) { plate.Init(itemList[index]); });
}

void PartsDialogReturnItemScrollPlate::Init(const InventoryInfo& item)
{
    itemIcon->SetId(item.Id, item.Type);
    itemIcon->SetMode(ItemIcon::Mode::NONE);
    itemNameLabel->SetText(RewardUtility::GetRewardName(item.Id, item.Type));
    itemNumLabel->SetText(eTextId::RETURN_ITEM_PLATE_ITEM_NUM, item.Received);
}
