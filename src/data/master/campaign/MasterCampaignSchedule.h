// The campaigns: a feature costs less or gives more for a time.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct CampaignSchedule {
    COLUMNS(
        int id = 0, campaign_category = 0;
        double value = 0;    // how much less or more
        int system_id = 0;   // the feature, an eSystemId
        int icon_image = 0;
        std::string start_time, end_time;
    )
    PRIMARY_KEY(id)
};

}

class MasterCampaignSchedule final : public MasterTable<Master::CampaignSchedule> {};
