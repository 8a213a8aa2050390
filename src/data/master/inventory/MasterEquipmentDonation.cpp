/*
 * Finds the donation limits for a player's level by going through the rows.
 */
#include "data/master/inventory/MasterEquipmentDonation.h"

MasterEquipmentDonation::Row MasterEquipmentDonation::GetFromTeamLevel(int playerLevel)
{
    // The first match is returned, so this relies on the rows coming in ascending order of level.
    for (auto row : dictionary())
        if (row->TeamLevel >= playerLevel)
            return row;
    return nullptr;
}
