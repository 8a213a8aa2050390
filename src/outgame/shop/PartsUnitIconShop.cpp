/*
 * Fills a scroll list with small unit icons, each set up for the same piece of equipment. Init
 * stores the units and the equipment id before it creates the list, because the callback reads
 * both whenever a plate has to be filled.
 */
#include "outgame/shop/PartsUnitIconShop.h"

#include "data/UnitParameter.h"
#include "outgame/shop/EquipmentWearers.h"
#include "resource/ResourceId.h"
#include "ui/unit/UnitIcon.h"

FIELDS(PartsUnitIconShop, unitIcon)
FIELDS_ON(CustomUIScrollContentController, PartsShopUnitIconListController)

void PartsUnitIconShop::Init(const UnitParameter& unit, int equipmentId)
{
    ShopUtility::SetUnitEquiped(*unitIcon, unit, equipmentId, eUnitIconScale::SMALL);
}

void PartsShopUnitIconListController::Init(const List<Shared<UnitParameter>>& units, int equipment)
{
    // The list is copied, but its units are shared with the caller.
    unitParamList = units;
    equipmentId = equipment;
    Create(eResourceId::SCROLL_ITEM_PARTS_UNIT_ICON_SHOP, unitParamList.Count(), true);
}

void PartsShopUnitIconListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsUnitIconShop>(contents, dataIndex, unitParamList.Count(),
                                    [this](auto& plate, int index) { plate.Init(*unitParamList[index], equipmentId); });
}
