// When gachas are free.
#pragma once

#include "core/time/DateTime.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct CampaignFreegacha {
    COLUMNS(
        int id = 0, campaign_id = 0;
        int freegacha_1 = 0, freegacha_10 = 0;
        std::string start_time, end_time;
        int stock_10_flag = 0;
    )
    PRIMARY_KEY(id)

    int64_t CampaignStartTime() const { return DateTime::Parse(start_time).unixTime; }
    int64_t CampaignEndTime() const { return DateTime::Parse(end_time).unixTime; }
};

}

class MasterCampaignFreegacha final : public MasterTable<Master::CampaignFreegacha> {
public:
    RowWith<int> GetGachaGampaignDetailData{this, "campaign_id"};   // a campaign's first row has its times
};
