/*
 * Passes the rows on to the shared enhancement steps, where grades count from 0 instead of 1.
 */
#include "data/master/inventory/MasterEquipmentEnhanceData.h"

void MasterEquipmentEnhanceData::Setup()
{
    for (auto row : dictionary())
        AddLevel(row->PromotionLevel - 1, row->EnhanceLevel, row->NeededPoint, row->TotalPoint);
}
