/*
 * Fills a detail panel that is in one of three states: a known item, an unknown one, or none
 * chosen. ShowUnknown goes through Show with an empty item and then replaces what has to differ,
 * while ShowNothing swaps the panel for a label.
 */
#include "outgame/item/PartsItemDetail.h"

#include "core/text/TextId.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/equipment/PartsEquipmentStatusGrid.h"
#include "outgame/item/ItemDetailInfo.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsItemDetail, itemAppearanceObject, itemNotSelectedLabel, itemTexture, itemNameLabel, itemHaveNumLabel,
       descriptionLabel, equipItemStatus, Optional(sellPriceObject), Optional(sellPriceLabel))

void PartsItemDetail::Show(const ItemDetailInfo& item, bool isNumberShown)
{
    itemAppearanceObject->SetActive(true);
    itemNotSelectedLabel->SetActive(false);
    itemTexture->SetMainTexture(item.ItemIcon);
    itemNameLabel->SetText(item.ItemName);
    itemHaveNumLabel->SetActive(isNumberShown);
    itemHaveNumLabel->SetText(eTextId::REWARD_NUM, item.PossessionNum);
    descriptionLabel->SetText(item.Description);
    // The grid is told on each call, with id 0 for anything but equipment, so that an item id is
    // not taken for an equipment id.
    equipItemStatus->SetEquipItemStatus(item.ItemType == eInventoryType::Equip ? item.ItemId : 0, 0);
    // This one check covers both optional price fields, so a layout has to bind them together.
    if (sellPriceObject) {
        sellPriceObject->SetActive(item.SellPrice > 0);
        sellPriceLabel->SetTextCurrency(item.SellPrice);
    }
}

void PartsItemDetail::ShowUnknown(bool hasPrice)
{
    // Has to come first, since it also writes the texture, the name and the price that are
    // replaced below.
    Show({}, false);
    itemTexture->SetMainTexture(UnitUtility::LoadUnitIconTexture(0, 1));
    itemNameLabel->SetText(eTextId::HYPHEN);
    if (sellPriceObject) {
        sellPriceObject->SetActive(hasPrice);
        sellPriceLabel->SetText(eTextId::HYPHEN);
    }
}

void PartsItemDetail::ShowNothing()
{
    itemAppearanceObject->SetActive(false);
    itemNotSelectedLabel->SetActive(true);
}
