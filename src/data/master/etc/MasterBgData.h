// The background of each screen.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct BgData {
    COLUMNS(
        std::string COLUMN(view_name) viewName;   // an eViewId's name
        int bgId = 0;
        int eventId = 0;   // the event_bg_data that may replace it; 0: none
    )
    PRIMARY_KEY(viewName)
};

}

class MasterBgData final : public MasterTable<Master::BgData> {};
