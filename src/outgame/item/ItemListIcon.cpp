/*
 * Holds one item's data and shows its picture. A tap hands the icon itself to the callback, which
 * reads the item from the public fields.
 */
#include "outgame/item/ItemListIcon.h"

#include "data/eInventoryType.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(ItemListIcon, textureIcon, buttonIcon)

void ItemListIcon::SetUp(ItemListSort::eItemFilterType type, int id, int possession, Action<ItemListIcon&> onClick,
                         bool isEntryItem, int selectIndex)
{
    using enum ItemListSort::eItemFilterType;
    ItemType = type;
    ItemId = id;
    Possession = possession;
    IsEntryItem = isEntryItem;
    SelectIndex = selectIndex;
    buttonIcon->onClick = {Bind(this, [this, onClick] { onClick(*this); })};

    // These three kinds load their picture as equipment, all others as items.
    bool isEquip = type == EQUIPMENT || type == BLUEPRINT || type == FRAGMENT;
    // Without an entry the picture is the same for every item, whatever its id, though ItemId
    // still holds the real one.
    textureIcon->SetMainTexture(!isEntryItem ? UnitUtility::LoadUnitIconTexture(0, 1)
                                             : ResourceDefine::GetRewardIconTexture(
                                                   id, isEquip ? eInventoryType::Equip : eInventoryType::Item));
}
