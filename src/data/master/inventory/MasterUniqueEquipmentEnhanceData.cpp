/*
 * Hands the level rows to the shared enhancement logic, and answers questions about ranks and
 * costs by going through the whole table. Slot keys count from 0 and EquipSlot from 1, hence the
 * shifts by 1.
 */
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"

#include <algorithm>

void MasterUniqueEquipmentEnhanceData::Setup()
{
    for (auto row : dictionary())
        AddLevel(row->EquipSlot - 1, row->EnhanceLevel, row->NeededPoint, row->TotalPoint);
}

int MasterUniqueEquipmentEnhanceData::LimitLevel(int slotKey, int rank)
{
    // Stays 1 when no row has this slot and rank.
    int limit = 1;
    for (auto row : dictionary())
        if (row->EquipSlot == slotKey + 1 && row->Rank == rank)
            limit = std::max(limit, row->EnhanceLevel);
    return limit;
}

List<int> MasterUniqueEquipmentEnhanceData::RequireNeededPtListLessThenRank(int slotKey, int rank)
{
    List<int> points = {0};
    for (auto row : dictionary())
        if (row->EquipSlot == slotKey + 1 && row->Rank <= rank)
            points.Add(row->NeededPoint);
    return points;
}

int MasterUniqueEquipmentEnhanceData::RequireCost(int slotKey, int currentPoint, int usePoint)
{
    int cost = 0, end = currentPoint + usePoint;
    for (auto row : dictionary()) {
        // A level covers the points from TotalPoint - NeededPoint to TotalPoint, and only its
        // overlap with the spent points is paid. If levels end at 10 and 30, spending 10 from 5
        // pays 5 points at each rate.
        int from = std::max(currentPoint, row->TotalPoint - row->NeededPoint), to = std::min(end, row->TotalPoint);
        if (row->EquipSlot == slotKey + 1 && from < to)
            cost += row->NeededGold * (to - from);
    }
    return cost;
}
