/*
 * Shows what a good is, in a small dialog, or in a big one with status and wearers for equipment.
 * OpenItemDetail decides between them once and passes on only id and type, from which the param
 * builds its ItemDetailInfo. InitializeParam doesn't repeat that decision: it sees from the fields
 * of the layout which of the two it fills.
 */
#include "outgame/shop/PartsDialogShopItemDetail.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/shop/EquipmentWearers.h"
#include "outgame/shop/PartsUnitIconShop.h"
#include "outgame/shop/ShopDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogShopItemDetail, itemNameLabel, discreptionLabel, possessionLabel, icon, Optional(statusSet),
       Optional(unitIconScroll), Optional(noEquipChara))

// Two materials are equipment by their kind alone.
static bool IsShownAsEquipment(const ShopItem& item)
{
    // These two have the type Equip but get the small dialog, without status and wearers.
    return item.Type == eInventoryType::Equip && item.ItemId != ShopDefine::VESSA_HEART_ID &&
           item.ItemId != ShopDefine::VESSA_HEART_FRAGMENT_ID;
}

void Dialogs::OpenItemDetail(const ShopItem& item)
{
    bool isEquipment = IsShownAsEquipment(item);
    auto param = MakeShared<ParamDialogShopItemDetail>(
        isEquipment ? eResourceId::PARTS_DIALOG_SHOP_ITEM_DETAIL_EQUIPMENT : eResourceId::PARTS_DIALOG_SHOP_ITEM_DETAIL,
        item.ItemId, item.Type);
    param->SetTitle(eTextId::ITEM_DETAIL);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    if (isEquipment)
        DialogManager::Instance()->OpenBigCommon(eDialogId::SHOP_ITEMDETAILEQUIPMENT, param);
    else
        DialogManager::Instance()->OpenSmallCommon(eDialogId::SHOP_ITEMDETAIL, param);
}

void PartsDialogShopItemDetail::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    const ItemDetailInfo& item = param.As<ParamDialogShopItemDetail>()->ItemInfo;
    itemNameLabel->SetText(item.ItemName);
    discreptionLabel->SetText(item.Description);
    possessionLabel->SetText(eTextId::SHOP_POSSESSION_VALUE, item.PossessionNum);
    icon->SetMainTexture(item.ItemIcon);
    // statusSet stands for all three optional fields: a layout that has it must also have
    // unitIconScroll and noEquipChara, which are used below without a test.
    if (!statusSet)
        return;
    // Counts units that can wear it after crafting too. The same list feeds the icons and decides
    // on the text for nobody, so the two can't disagree.
    auto units = ShopUtility::GetUnitListCanEquip(item.ItemId, true, true);
    statusSet->SetEquipItemStatus(item.ItemId, 0);
    unitIconScroll->Init(units, item.ItemId);
    noEquipChara->SetActive(units.IsEmpty());
}

void PartsDialogShopItemDetail::SetDepth(int depth)
{
    if (unitIconScroll)
        unitIconScroll->SetSortOrder(depth + 1);
}
