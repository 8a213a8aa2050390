/*
 * Completes a battle's damage reports with the rarity and skin of the units that took part.
 */
#include "rules/UnitDamageInfo.h"

#include "data/UnitDataForView.h"
#include "player/UserData.h"

FIELDS(UnitDamageInfo, viewerId, unitId, Optional(damage), Optional(rarity), Optional(skinData))

static const UnitDataForView& FindView(const List<Shared<UnitDataForView>>& units, int unitId)
{
    for (const Shared<UnitDataForView>& unit : units)
        if (unit->Id == unitId)
            return *unit;
    throw std::runtime_error("a battle's report has a unit that wasn't in it: " + std::to_string(unitId));
}

void UnitUtility::UpdateUnitDamageInfoRarity(const List<Shared<UnitDamageInfo>>& damages,
                                             const List<Shared<UnitDataForView>>& playerUnits,
                                             const List<Shared<UnitDataForView>>& enemyUnits)
{
    // A unit that can't be found ends the whole update with an exception; reports before it are
    // already filled in.
    for (const Shared<UnitDamageInfo>& damage : damages) {
        // Unit ids alone don't tell the sides apart, as both may field the same unit, so the
        // viewer id chooses the list first.
        bool isPlayers = damage->viewerId == UserData::Instance()->UserInfo->ViewerId;
        const UnitDataForView& unit = FindView(isPlayers ? playerUnits : enemyUnits, damage->unitId);
        damage->rarity = unit.UnitRarity;
        damage->skinData = unit.SkinData;
    }
}
