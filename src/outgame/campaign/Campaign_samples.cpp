/*
 * Sample of the campaign list, filled from the player's own campaign data.
 */
#include "outgame/campaign/CampaignDialogs.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenCampaignDetailList(UserData::Instance()->CampaignData->GetEndTimeSort(), "Campaigns", true, nullptr));
