// Which action of a skill is which ailment.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct AilmentData {
    COLUMNS(
        int ailment_id = 0;
        int ailment_action = 0;     // an eActionType
        int ailment_detail_1 = 0;   // tells ailments of the same action apart
    )
    PRIMARY_KEY(ailment_id)
};

}

class MasterAilmentData final : public MasterTable<Master::AilmentData> {};
