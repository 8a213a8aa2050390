/*
 * Chooses between two text templates by whether a campaign of the given category is open at the
 * moment of the call, and fills in the numbers.
 */
#include "modes/arena/ArenaUtility.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"

static bool Runs(eCampaignCategory category) { return UserData::Instance()->CampaignData->IsOpenCampaign(category); }

std::string ArenaUtility::GetRestChallengeText(int left, int most, eCampaignCategory category)
{
    return ConstText::Format(Runs(category) ? eTextId::CAMPAIGN_PROGRESS_PARAM : eTextId::PROGRESS_PARAM, left, most);
}

// The time must come already split: 65 seconds are given as 1 and 5.
std::string ArenaUtility::GetLastTimeText(int minutes, int seconds, eCampaignCategory category)
{
    return ConstText::Format(Runs(category) ? eTextId::INTERVAL_TIMER_ORANGE_GRA : eTextId::INTERVAL_TIMER, minutes,
                             seconds);
}
