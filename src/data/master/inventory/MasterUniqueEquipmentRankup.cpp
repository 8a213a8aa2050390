/*
 * Finds the highest rank among the rows of one equipment by a plain scan.
 */
#include "data/master/inventory/MasterUniqueEquipmentRankup.h"

#include <algorithm>

int MasterUniqueEquipmentRankup::GetMaxEquipRank(int equipId)
{
    int rank = 0;
    for (auto row : GetListWithEquipId(equipId))
        rank = std::max(rank, row->UniqueEquipRank);
    return rank;
}
