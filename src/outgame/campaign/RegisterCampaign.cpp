#include "outgame/campaign/RegisterCampaign.h"

#include "outgame/campaign/CampaignData.h"
#include "outgame/campaign/PartsCampaignListPlate.h"
#include "outgame/campaign/PartsDialogCampaignList.h"
#include "ui/dialog/DialogSamples.h"

void RegisterCampaign()
{
    REGISTER(PartsCampaignListController);
    REGISTER(PartsCampaignListPlate);
    REGISTER(PartsDialogCampaignList);
}
