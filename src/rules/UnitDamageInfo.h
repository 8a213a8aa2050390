// What a unit has done in a battle, for the reports.
#pragma once

#include "engine/base/Fields.h"

struct SkinData;
struct UnitDataForView;

struct UnitDamageInfo {
    void Fields(FieldList& list);

    int viewerId = 0;
    int unitId = 0;
    int damage = 0;
    int rarity = 0;
    Shared<SkinData> skinData;   // may be empty
};

namespace UnitUtility {

// Adds stars and looks, which battles don't report. The player's units are known by his viewer id.
void UpdateUnitDamageInfoRarity(const List<Shared<UnitDamageInfo>>& damages,
                                const List<Shared<UnitDataForView>>& playerUnits,
                                const List<Shared<UnitDataForView>>& enemyUnits);

}
