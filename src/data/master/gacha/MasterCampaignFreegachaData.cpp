/*
 * Groups the gacha ids by campaign, in the order of the rows.
 */
#include "data/master/gacha/MasterCampaignFreegachaData.h"

void MasterCampaignFreegachaData::Setup()
{
    for (auto row : dictionary()) {
        // The list has to exist before the first id is added to it.
        if (!CampaignGachaIdDict.ContainsKey(row->campaign_id))
            CampaignGachaIdDict.Add(row->campaign_id, {});
        CampaignGachaIdDict[row->campaign_id].Add(row->gacha_id);
    }
}
