/*
 * Fills a panel with what one piece of equipment gives and, for a piece tied to a unit, the skill
 * it improves. SetEquipItemStatus drives it: it stores the unit, looks for the skill, then
 * compares the stats of two levels and writes one row per stat. OpenSkill runs on a tap and relies
 * on the unit, skill and stats which that call left in the members. GetEquipStatus is static and
 * touches none of them.
 */
#include "outgame/equipment/PartsEquipmentStatusGrid.h"

#include "core/text/TextId.h"
#include "data/ItemUtil.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/UnitStatus.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/InterfaceEquipmentData.h"
#include "data/master/skill/MasterSkillData.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipmentStatusGrid, names, values, Optional(skillRow), Optional(skillName), Optional(skillInfo))

void PartsEquipmentStatusGrid::Wake()
{
    FindManagers();
    if (skillInfo)
        skillInfo->onClick = {Bind(this, &PartsEquipmentStatusGrid::OpenSkill)};
}

// Asks for one stat at a time with this piece as the sole one worn, so each result is its share
// alone. Stats of zero are left out, and an id without equipment data gives an empty dictionary.
Dictionary<eParamType, int> PartsEquipmentStatusGrid::GetEquipStatus(int equipmentId, int enhanceLevel)
{
    Dictionary<eParamType, int> status;
    auto equipment = ItemUtil::GetEquipmentData(equipmentId);
    List<EquipSlot> worn = {{.Id = equipmentId, .IsSlot = true, .EnhancementLevel = enhanceLevel}}, none;
    for (int i = static_cast<int>(eParamType::HP); i <= static_cast<int>(eParamType::ACCURACY) && equipment; i++) {
        bool isUnique = equipment->IsUnique();
        // The piece goes into exactly one of the two lists, ordinary first and unique second; the
        // other stays empty.
        if (int value = UnitUtility::CalcEquipParameter(eParamType(i), isUnique ? none : worn, isUnique ? worn : none))
            status.Add(eParamType(i), value);
    }
    return status;
}

void PartsEquipmentStatusGrid::SetEquipItemStatus(int equipmentId, int enhanceLevel, int nextEnhanceLevel,
                                                  int newUnitId)
{
    // Must be set before createSkillInformation, which reads it.
    unitId = newUnitId;
    createSkillInformation();
    paramUpDic = GetEquipStatus(equipmentId, enhanceLevel);
    // The default next level 0 isn't higher, so the stats are compared with themselves and no gain
    // shows.
    auto next = nextEnhanceLevel > enhanceLevel ? GetEquipStatus(equipmentId, nextEnhanceLevel) : paramUpDic;
    int row = 0;
    for (const auto& [type, value] : paramUpDic) {
        if (row >= names.Count())
            break;
        names[row]->SetText(UnitDefine::ParameterKindDictionary()[type]);
        // A value of 120 that becomes 150 is shown as 120 with a gain of 30. A stat missing from
        // the next level counts as no gain.
        if (int gain = next.Get(type, value) - value)
            values[row]->SetText(eTextId::STRENGTHMEN_PARAM, value, gain);
        else
            values[row]->SetTextCurrency(value);
        names[row++]->SetActive(true);
    }
    // Hides rows that an earlier piece with more stats may have filled.
    for (; row < names.Count(); row++)
        names[row]->SetActive(false);
}

// Its place says which of the unit's skills it makes better.
void PartsEquipmentStatusGrid::createSkillInformation()
{
    constexpr int TO_BETTER_SKILL = 10;
    // Reset first, so that a reused panel doesn't keep the skill of the unit before.
    enhanceSkillId = 0;
    enhanceSkillLv = 1;
    auto unit = unitId ? UserData::Instance()->UnitParameterDictionary.Get(unitId, nullptr) : nullptr;
    auto equip = unit ? masterDataMgr->masterUnitUniqueEquip->Get(unitId) : nullptr;
    // Slots count from 1: slot 1 gives index 0, slot 2 gives 1. No row gives -1, and then no skill
    // is shown.
    int index = equip ? equip->equip_slot - 1 : -1;
    if (index == 0 || index == 1)
        if (int id = unit->SkillData->MainSkillIds[index] + TO_BETTER_SKILL;
            masterDataMgr->masterSkillData->HasKey(id)) {
            const List<SkillLevelInfo>& learnt = unit->UniqueData->MainSkill;
            enhanceSkillId = id;
            // A skill not learnt yet has level 0; OpenSkill raises that to 1.
            enhanceSkillLv = index < learnt.Count() ? learnt[index].SkillLevel : 0;
        }
    if (skillRow)
        skillRow->SetActive(enhanceSkillId != 0);
    if (skillName && enhanceSkillId)
        skillName->SetText(masterDataMgr->masterSkillData->Get(enhanceSkillId)->name);
}

// As strong as the unit is once it wears this
void PartsEquipmentStatusGrid::OpenSkill()
{
    // Indexed without a fallback: a skill was found only if the unit was in this dictionary.
    const UnitData& unit = *UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData;
    bool isWorn = !unit.UniqueEquipSlot.IsEmpty() && unit.UniqueEquipSlot[0].IsSlot;
    // A worn piece adds 0, so that its attack isn't counted twice.
    auto added = [&](eParamType type) { return isWorn ? 0 : paramUpDic.Get(type, 0); };
    Dialogs::OpenDialogPopUpSkill(*skillInfo, enhanceSkillId, std::max(enhanceSkillLv, 1), unitId, nullptr,
                                  added(eParamType::ATK), added(eParamType::MAGIC_ATK));
}
