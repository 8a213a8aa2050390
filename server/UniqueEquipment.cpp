// What belongs to one unit alone: it can be made once, from a certain rank of that unit on, and makes a skill better.
#include "player/InitSettingParameter.h"
#include "rules/EquipSettings.h"
#include "rules/UnitGrowth.h"
#include "server/Household.h"

namespace {

// Only the settings are needed here; MakeUnique takes the lowest rank from them.
struct EquipmentRules {
    void Fields(FieldList& list);

    InitSettingParameter iniSetting;
};

}

FIELDS(EquipmentRules, iniSetting)

// Which rows have it
static std::string RecipeFrom(const std::string& rows, int parts)
{
    // The caller passes a table with a condition and adds what is still open, such as the id after
    // "equip_id = ". Both recipes have the same columns in the same order, because the same PayFor
    // reads them.
    return "SELECT crafted_cost, " + MasterBook::Columns("item_id_N, consume_num_N", parts) + " FROM " + rows;
}

// Places count from 1, so 1 is the first entry, and 0 or one more than there are is refused. The
// reference leads into the unit itself, so changes to it stay.
EquipSlot& Household::UniqueSlotOf(UnitData& unit, int slotNumber)
{
    if (slotNumber < 1 || slotNumber > unit.UniqueEquipSlot.Count())
        throw Refusal("There is no such place for equipment.");
    return unit.UniqueEquipSlot[slotNumber - 1];
}

// Only checks and pays. Where the new piece goes is up to the caller: CraftUnique puts it into the
// stock, PutOnUnique straight on the unit.
void Household::MakeUnique(const UnitData& unit, int equipmentId)
{
    if (unit.PromotionLevel < player.Read<EquipmentRules>().iniSetting.UniqueEquipSetting->LimitList[0].Promotion)
        throw Refusal("Your character's rank is too low for this.");
    Query recipe =
        book.master.Query(RecipeFrom("unique_equipment_craft WHERE equip_id = ", PARTS) + std::to_string(equipmentId));
    if (!recipe.Step())
        throw Refusal("This can't be made.");
    PayFor(recipe);
}

void Household::CraftUnique(int equipmentId, int held)
{
    const UnitData& unit =
        UnitOf(book.NumberOf("SELECT unit_id FROM unit_unique_equip WHERE equip_id = ", equipmentId));
    bool isWorn = false;
    for (const EquipSlot& slot : unit.UniqueEquipSlot)
        isWorn |= slot.Id == equipmentId && slot.IsSlot;
    // One is enough, whether the unit wears it, the game says it holds one, or the stock has it. A
    // worn piece isn't in the stock, hence the separate look at the slots.
    if (isWorn || held != 0 || StockOf(equipmentId).Stock != 0)
        throw Refusal("You have it already.");
    MakeUnique(unit, equipmentId);
    InventoryInfo& stock = StockOf(equipmentId);
    stock.Stock = 1;
    usedEquipment.Add(stock);
}

void Household::PutOnUnique(UnitData& unit, int slotNumber)
{
    EquipSlot& slot = UniqueSlotOf(unit, slotNumber);
    if (slot.IsSlot)
        throw Refusal("Your character wears it already.");
    // A finished piece from the stock goes first; only without one is it made and paid for on the
    // spot.
    if (Take(owned.userEquip, slot.Id, 1, usedEquipment))
        usedParts.Set(slot.Id, 1);
    else
        MakeUnique(unit, slot.Id);
    slot.IsSlot = true;
    slot.EnhancementLevel = slot.Rank = 1;

    std::string better = "SELECT main_skill_evolution_" + std::to_string(slotNumber);
    int skill = book.NumberOf(better + " FROM unit_skill_data WHERE unit_id = ", unit.Id);
    // Place 1 leads to MAIN_SKILL_1 and place 2 to the location after it. If the unit hasn't
    // learnt that skill, or the table names no better one, the piece is worn and the skill stays.
    // Only the id changes, not the level.
    constexpr int BEFORE_THE_FIRST = static_cast<int>(eSkillLocationCategory::MAIN_SKILL_1) - 1;
    if (SkillLevelInfo* learnt = UnitUtility::SkillAt(unit, BEFORE_THE_FIRST + slotNumber); learnt && skill != 0)
        learnt->SkillId = skill;
}

void Household::RaiseUnique(UnitData& unit, int slotNumber, int shownRank)
{
    EquipSlot& slot = UniqueSlotOf(unit, slotNumber);
    // A request sent twice still shows the old rank: after rising from 1 to 2 the second one, with
    // 1, is refused before anything is paid.
    if (!slot.IsSlot || slot.Rank != shownRank)
        throw Refusal("Your character has changed in the meantime.");
    // The row of the present rank holds the price of the next one. A unit whose level is too low
    // finds no row, just like one at the highest rank.
    Query recipe = book.master.Query(RecipeFrom("unique_equipment_rankup WHERE equip_id = ", PARTS) +
                                     std::to_string(slot.Id) + " AND unique_equip_rank = " + std::to_string(slot.Rank) +
                                     " AND unit_level <= " + std::to_string(unit.UnitLevel));
    if (!recipe.Step())
        throw Refusal("It can't rise any further now.");
    PayFor(recipe);
    slot.Rank++;
}
