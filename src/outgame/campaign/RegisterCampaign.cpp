#include "outgame/campaign/RegisterCampaign.h"

#include "data/player/UserData.h"
#include "outgame/campaign/CampaignData.h"
#include "outgame/campaign/CampaignIcons.h"
#include "outgame/campaign/PartsCampaignListPlate.h"
#include "outgame/campaign/PartsDialogCampaignList.h"
#include "ui/dialog/DialogSamples.h"

void RegisterCampaign()
{
    REGISTER(CampaignIcons);
    REGISTER(PartsCampaignListController);
    REGISTER(PartsCampaignListPlate);
    REGISTER(PartsDialogCampaignList);
    SAMPLE_DIALOG(
        OpenCampaignDetailList(UserData::Instance()->CampaignData->GetEndTimeSort(), "Campaigns", true, nullptr));
}
