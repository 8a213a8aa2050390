// Which campaigns run.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

struct CampaignMasterData;

namespace Dialogs {

// Campaigns without a schedule are left out; isTransition decides whether the plates can be
// tapped.
void OpenCampaignDetailList(const List<CampaignMasterData>& campaigns, const std::string& title, bool isTransition,
                            Action<> closeCallback);

}
