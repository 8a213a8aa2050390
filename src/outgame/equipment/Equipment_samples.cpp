#include "data/UnitParameter.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogSamples.h"

static constexpr int SAMPLE_UNIT = 101601, SAMPLE_EQUIPMENT = 130011;

static const Shared<UnitData>& SampleUnit()
{
    return UserData::Instance()->UnitParameterDictionary[SAMPLE_UNIT]->UniqueData;
}

SAMPLE_DIALOG(OpenUniqueEquipment(SAMPLE_EQUIPMENT, SampleUnit(),
                                  {{12, {eInventoryType::Gold, 94002, 30000}},
                                   {100031, {eInventoryType::Equip, 100031, 5}},
                                   {31016, {eInventoryType::Item, 31016, 30}}},
                                  SampleUnit()->MainSkill[0].SkillId + 10, 1, nullptr));
SAMPLE_DIALOG(OpenDialogEquipmentCraft(SAMPLE_EQUIPMENT, SAMPLE_UNIT, true, nullptr));
SAMPLE_DIALOG(OpenUniqueEquipmentLvLimitUpConfirm(SAMPLE_UNIT, 0, nullptr));
SAMPLE_DIALOG(OpenUniqueEquipmentRankUpCraftConfirm(100021, 6, 100031, 3, nullptr));
