#include "outgame/campaign/RegisterCampaign.h"

#include "outgame/campaign/CampaignDialogs.h"
#include "outgame/campaign/PartsCampaignListPlate.h"
#include "outgame/campaign/PartsDialogCampaignList.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/header/CampaignIcons.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterCampaign()
{
    ScreenQuestions::OpenCampaignDetailList = &Dialogs::OpenCampaignDetailList;
    REGISTER(CampaignIcons);
    REGISTER(PartsCampaignListController);
    REGISTER(PartsCampaignListPlate);
    REGISTER(PartsDialogCampaignList);
    SAMPLE_DIALOG(
        OpenCampaignDetailList(UserData::Instance()->CampaignData->GetEndTimeSort(), "Campaigns", true, nullptr));
}
