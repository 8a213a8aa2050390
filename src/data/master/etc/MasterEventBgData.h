// Backgrounds that replace those of some screens for a time.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventBgData {
    COLUMNS(
        int eventId = 0, bgId = 0;
        std::string startDate, endDate;
    )
    PRIMARY_KEY(eventId)
};

}

class MasterEventBgData final : public MasterTable<Master::EventBgData> {};
