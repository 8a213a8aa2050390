#include "rules/UnitDamageInfo.h"

#include "data/UnitDataForView.h"
#include "player/UserData.h"

FIELDS(UnitDamageInfo, viewer_id, unit_id, Optional(damage), Optional(rarity), Optional(skin_data))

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
    for (const Shared<UnitDamageInfo>& damage : damages) {
        bool isPlayers = damage->viewer_id == UserData::Instance()->UserInfo->ViewerId;
        const UnitDataForView& unit = FindView(isPlayers ? playerUnits : enemyUnits, damage->unit_id);
        damage->rarity = unit.UnitRarity;
        damage->skin_data = unit.SkinData;
    }
}
