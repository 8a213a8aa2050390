#include "outgame/equipment/PartsEquipmentStatusGrid.h"

#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/UnitStatus.h"
#include "data/eParamType.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipmentStatusGrid, names, values)

static int ValueAt(int enhanceLevel, const Master::InterfaceEquipmentData& equipment, eParamType type)
{
    List<EquipSlot> worn = {{.Id = equipment.Id, .IsSlot = true, .EnhancementLevel = enhanceLevel}}, none;
    return UnitUtility::CalcEquipParameter(type, equipment.IsUnique() ? none : worn, equipment.IsUnique() ? worn : none);
}

void PartsEquipmentStatusGrid::SetEquipItemStatus(int equipmentId, int enhanceLevel, int nextEnhanceLevel)
{
    auto equipment = ItemUtil::GetEquipmentData(equipmentId);
    int row = 0;
    for (int i = static_cast<int>(eParamType::HP); i <= static_cast<int>(eParamType::ACCURACY) && equipment; i++) {
        int value = ValueAt(enhanceLevel, *equipment, eParamType(i));
        if (value == 0 || row >= names.Count())
            continue;
        names[row]->SetText(UnitDefine::ParameterKindDictionary()[eParamType(i)]);
        if (nextEnhanceLevel > enhanceLevel)
            values[row]->SetText(eTextId::STRENGTHMEN_PARAM, value,
                                 ValueAt(nextEnhanceLevel, *equipment, eParamType(i)) - value);
        else
            values[row]->SetTextCurrency(value);
        names[row++]->SetActive(true);
    }
    for (; row < names.Count(); row++)
        names[row]->SetActive(false);
}
