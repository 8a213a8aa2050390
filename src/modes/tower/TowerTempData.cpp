/*
 * Replaces all data with defaults but carries over ClearedExQuestIdList and ExTotalDamage.
 */
#include "modes/tower/TowerTempData.h"

void TowerTempData::ResetData()
{
    TowerTempData fresh;
    fresh.ClearedExQuestIdList = ClearedExQuestIdList;
    fresh.ExTotalDamage = ExTotalDamage;
    *this = std::move(fresh);
}
