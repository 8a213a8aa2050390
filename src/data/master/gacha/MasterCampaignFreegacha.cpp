/*
 * Reduces the rows to one period per campaign, then answers questions about time from those
 * periods. Setup has to run first, as the query reads only what it stored.
 */
#include "data/master/gacha/MasterCampaignFreegacha.h"

#include "core/time/TimeUtil.h"

void MasterCampaignFreegacha::Setup()
{
    for (auto row : dictionary())
        if (!campaignDetailDict.ContainsKey(row->campaign_id))
            campaignDetailDict.Add(row->campaign_id,
                                   {TimeUtil::ToUnixTime(row->start_time), TimeUtil::ToUnixTime(row->end_time)});
}

bool MasterCampaignFreegacha::IsDuringCampaign(int64_t now) const
{
    // The first period found to contain the moment decides the answer.
    for (const auto& [id, campaign] : campaignDetailDict)
        if (campaign.CampaignStartTime <= now && now <= campaign.CampaignEndTime)
            return id > 0;
    return false;
}
