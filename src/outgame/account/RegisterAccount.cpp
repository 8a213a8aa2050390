#include "outgame/account/RegisterAccount.h"

#include "outgame/account/PartsDialogDataLink.h"
#include "outgame/account/PartsDialogTransitionCode.h"
#include "outgame/account/PartsLinkServices.h"
#include "outgame/account/SocialServiceUtility.h"

void RegisterAccount()
{
    REGISTER(PartsDialogDataLinkAccountMiddle);
    REGISTER(PartsDialogDataLinkInput);
    REGISTER(PartsDialogDataLinkInputMiddle);
    REGISTER(PartsDialogDataLinkSelectService);
    REGISTER(PartsDialogDataLinkUserInfo);
    REGISTER(PartsDialogDataLinkWarnMiddle);
    REGISTER(PartsDialogDataLinkselectPasswordMiddle);
    REGISTER(PartsLinkServices);
    REGISTER(SocialServiceUtility);
}
