// The list of campaigns.
#pragma once

void RegisterCampaign();
