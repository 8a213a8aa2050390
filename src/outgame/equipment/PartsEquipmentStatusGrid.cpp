#include "outgame/equipment/PartsEquipmentStatusGrid.h"

#include "data/ItemUtil.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/UnitStatus.h"
#include "data/eParamType.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipmentStatusGrid, names, values)

void PartsEquipmentStatusGrid::SetEquipItemStatus(int equipmentId, int enhanceLevel)
{
    auto equipment = ItemUtil::GetEquipmentData(equipmentId);
    List<EquipSlot> worn = {{.Id = equipmentId, .IsSlot = true, .EnhancementLevel = enhanceLevel}}, none;
    int row = 0;
    for (int i = static_cast<int>(eParamType::HP); i <= static_cast<int>(eParamType::ACCURACY) && equipment; i++) {
        bool isUnique = equipment->IsUnique();
        int value = UnitUtility::CalcEquipParameter(eParamType(i), isUnique ? none : worn, isUnique ? worn : none);
        if (value == 0 || row >= names.Count())
            continue;
        names[row]->SetText(UnitDefine::ParameterKindDictionary()[eParamType(i)]);
        values[row]->SetTextCurrency(value);
        names[row++]->SetActive(true);
    }
    for (; row < names.Count(); row++)
        names[row]->SetActive(false);
}
