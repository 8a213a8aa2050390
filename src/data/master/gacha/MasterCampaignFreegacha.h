// When gachas are free.
#pragma once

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
};

}

class MasterCampaignFreegacha final : public MasterTable<Master::CampaignFreegacha> {
public:
    struct CampaignDetailData {
        int64_t CampaignStartTime, CampaignEndTime;   // both belong to it
    };

    void Setup();
    const CampaignDetailData* GetGachaGampaignDetailData(int campaignId) const   // or null
    {
        return campaignDetailDict.TryGet(campaignId);
    }
    bool IsDuringCampaign(int64_t now) const;

private:
    Dictionary<int, CampaignDetailData> campaignDetailDict;   // a campaign's first row has its times
};
