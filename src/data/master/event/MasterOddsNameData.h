// How rewards are shown that are still to be drawn.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct OddsNameData {
    COLUMNS(
        int id = 0;
        std::string odds_file;   // the name by which other tables know them
        std::string name, description;
        int icon_type = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterOddsNameData final : public MasterTable<Master::OddsNameData> {};
