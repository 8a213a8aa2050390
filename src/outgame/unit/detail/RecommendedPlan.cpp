/*
 * Plans in an order in which each step needs the one before: equipment takes its gold first,
 * sweets give the level, and that level bounds the skills. What is shown holds only the difference
 * to the player's choice, while Request sends the whole.
 */
#include "outgame/unit/detail/RecommendedPlan.h"

#include "outgame/unit/GrowthRequests.h"
#include "player/UserData.h"
#include "rules/UnitEquipment.h"

using UnitUtility::Materials;

RecommendedPlan::RecommendedPlan(int unitId, const Materials& chosenSweets, const List<SkillLevelUpDetail>& chosenSkills)
    : unitId(unitId)
{
    auto user = UserData::Instance();
    int playerLevel = user->UserInfo->TeamLevel;
    UnitUtility::BulkEquipment bulk = UnitUtility::CalcBulkEquipment(unitId, false);
    equipment = bulk.materials;
    for (const auto& [number, slot] : bulk.slots)
        slots.Add(number);
    shown = {equipment, bulk.gold};

    auto levelWith = [&](const Materials& given) {
        return std::min(playerLevel, UnitUtility::CalcUnitLevel(unitId, UnitUtility::ExperienceOf(given)));
    };
    sweets = UnitUtility::CalcNeededStrengthItems(unitId, playerLevel, chosenSweets);
    int level = levelWith(sweets);
    // A bigger set that gains no level over his own choice is dropped, and then no sweets are
    // shown on top.
    if (level <= levelWith(chosenSweets))
        sweets = chosenSweets;   // they are enough
    for (const auto& [itemId, count] : sweets)
        if (int more = count - chosenSweets.Get(itemId, 0); more > 0)
            shown.materials.Set(itemId, more);

    // Only the rise is added, as the equipment's gold is already in shown: from 500 to 800 adds
    // 300.
    int before = user->SkillupCost + bulk.gold, gold = before;
    skills = UnitUtility::CalcMaxSkillLevelup(unitId, level, chosenSkills, gold);
    shown.gold += gold - before;
}

AutomaticEnhancePostParam RecommendedPlan::Request() const
{
    return {.unitId = unitId,
            .itemList = ItemsToUse(sweets),
            .equipRecipeList = UnitUtility::EquipDictionaryToList(equipment),
            .equipSlotNumList = slots,
            .skillLevelupList = skills};
}
