// What a unit has done in a battle, for the reports.
#pragma once

#include "engine/base/Fields.h"

struct SkinData;
struct UnitDataForView;

struct UnitDamageInfo {
    void Fields(FieldList& list);

    int viewer_id = 0;
    int unit_id = 0;
    int damage = 0;
    int rarity = 0;
    Shared<SkinData> skin_data;   // may be empty
};

namespace UnitUtility {

// Adds stars and looks, which battles don't report. The player's units are known by his viewer id.
void UpdateUnitDamageInfoRarity(const List<Shared<UnitDamageInfo>>& damages,
                                const List<Shared<UnitDataForView>>& playerUnits,
                                const List<Shared<UnitDataForView>>& enemyUnits);

}
