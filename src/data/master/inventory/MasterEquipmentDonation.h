// How much equipment clan members may ask of each other and give, up to each level of the player.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EquipmentDonation {
    COLUMNS(
        int TeamLevel = 0;   // the highest one to which this applies
        int DonationNumOnce = 0, DonationNumDaily = 0, RequestNumOnce = 0;
    )
    PRIMARY_KEY(TeamLevel)
};

}

class MasterEquipmentDonation final : public MasterTable<Master::EquipmentDonation> {
public:
    Row GetFromTeamLevel(int playerLevel);   // none above the last level
};
