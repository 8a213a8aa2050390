// Which gachas are free during a campaign.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct CampaignFreegachaData {
    COLUMNS(
        int id = 0, campaign_id = 0, gacha_id = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterCampaignFreegachaData final : public MasterTable<Master::CampaignFreegachaData> {
public:
    Dictionary<int, List<int>> CampaignGachaIdDict;   // by campaign

    void Setup();
};
