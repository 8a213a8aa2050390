/*
 * Registers the event components: the login reward dialog with its list, and the teaser.
 */
#include "outgame/event/RegisterEvent.h"

#include "outgame/event/PartsDialogEventLoginBonusReward.h"
#include "outgame/event/PartsEventTeaserDetail.h"

void RegisterEvent()
{
    REGISTER(EventLoginBonusRewardListController);
    REGISTER(PartsDialogEventLoginBonusReward);
    REGISTER(PartsEventTeaserDetail);
}
