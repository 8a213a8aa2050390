/*
 * Registers the classes of the campaign list and the campaign icons of the header.
 */
#include "outgame/campaign/RegisterCampaign.h"

#include "outgame/campaign/CampaignDialogs.h"
#include "outgame/campaign/PartsCampaignListPlate.h"
#include "outgame/campaign/PartsDialogCampaignList.h"
#include "ui/header/CampaignIcons.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterCampaign()
{
    // Through this pointer a screen can open the list without including its header.
    ScreenQuestions::OpenCampaignDetailList = &Dialogs::OpenCampaignDetailList;
    REGISTER(CampaignIcons);
    REGISTER(PartsCampaignListController);
    REGISTER(PartsCampaignListPlate);
    REGISTER(PartsDialogCampaignList);
}
