// How well an enemy withstands each of the ailments.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ResistData {
    COLUMNS(
        int resist_status_id = 0;
        List<int> COLUMN(ailment_1) Ailments = List<int>(20);   // in the order of their ids, which begin with 1
    )
    PRIMARY_KEY(resist_status_id)
};

}

class MasterResistData final : public MasterTable<Master::ResistData> {};
