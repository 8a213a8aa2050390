/*
 * Takes the last row of a unit's ascending list as its highest rank, or null if the list is empty.
 */
#include "data/master/unit/MasterUnitPromotion.h"

MasterUnitPromotion::Row MasterUnitPromotion::GetMaxUnitPromotion(int unitId)
{
    auto promotions = GetAllUnitPromotion(unitId);
    return promotions.IsEmpty() ? nullptr : promotions[promotions.Count() - 1];
}
