// The stamps that players send in chats.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct Stamp {
    COLUMNS(
        int stamp_id = 0, disp_order = 0;
        std::string description, start_date, end_date;
    )
    PRIMARY_KEY(stamp_id)
};

}

class MasterStamp final : public MasterTable<Master::Stamp> {};
