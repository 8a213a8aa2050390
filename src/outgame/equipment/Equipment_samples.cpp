/*
 * Registers example calls for the dialogs that make and improve equipment, so that each can be
 * opened with fixed ids. The units and the plan are read from the player's data, which therefore
 * has to contain both sample units.
 */
#include "data/UnitParameter.h"
#include "modes/quest/where/ParamEquipEnchant.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/EquipmentDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogSamples.h"

static constexpr int SAMPLE_UNIT = 101601, SAMPLE_EQUIPMENT = 130011;

static const Shared<UnitData>& SampleUnit()
{
    return UserData::Instance()->UnitParameterDictionary[SAMPLE_UNIT]->UniqueData;
}

static constexpr int SAMPLE_WEARER = 100101, SAMPLE_STAFF = 100022;   // that is worn in the first place

static ParamEquipEnchant SamplePlan()
{
    // The plan is worked out from the unit as it is now, for slot 0, so the staff named here must
    // be the piece worn there.
    return ParamEquipEnchant::Best(*UserData::Instance()->UnitParameterDictionary[SAMPLE_WEARER]->UniqueData, 0,
                                   SAMPLE_STAFF);
}

SAMPLE_DIALOG(OpenUniqueEquipment(SAMPLE_EQUIPMENT, SampleUnit(),
                                  {{12, {eInventoryType::Gold, 94002, 30000}},
                                   {100031, {eInventoryType::Equip, 100031, 5}},
                                   {31016, {eInventoryType::Item, 31016, 30}}},
                                  SampleUnit()->MainSkill[0].SkillId + 10, 1, nullptr));
SAMPLE_DIALOG(OpenDialogEquipmentCraft(SAMPLE_EQUIPMENT, SAMPLE_UNIT, true, nullptr));
SAMPLE_DIALOG(OpenUniqueEquipmentLvLimitUpConfirm(SAMPLE_UNIT, 0, nullptr));
SAMPLE_DIALOG(OpenUniqueEquipmentRankUpCraftConfirm(100021, 6, 100031, 3, nullptr));
SAMPLE_DIALOG(OpenEquipEnchant(SAMPLE_WEARER, 0, nullptr));
SAMPLE_DIALOG(OpenUniqueEquipEnchant(SAMPLE_UNIT, 0, nullptr));
// From level 0 up to 2, for 600.
SAMPLE_DIALOG(OpenEquipEnchantJewel(SAMPLE_STAFF, 0, 2, 600, nullptr));
// What this shows depends on the player's stocks and gold: the title changes when materials have
// to be bought, and the right button when the gold is too little.
SAMPLE_DIALOG(OpenRecommendedEquipEnchant(SamplePlan(), nullptr, nullptr));
SAMPLE_DIALOG(OpenLackMaterialConfirm());
