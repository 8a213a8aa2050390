/*
 * Registers the launch settings and component classes of the account features in one call, so that
 * the caller needs to know none of them by name.
 */
#include "outgame/account/RegisterAccount.h"

#include "outgame/account/PartsDialogDataLink.h"
#include "outgame/account/PartsDialogDataLinkUserInfo.h"
#include "outgame/account/PartsDialogMessageTest.h"
#include "outgame/account/PartsDialogTransitionCode.h"
#include "outgame/account/PartsLinkServices.h"
#include "outgame/account/SignInWithAppleManager.h"
#include "outgame/account/SocialServiceUtility.h"
#include "outgame/account/TVLLogin.h"
#include "outgame/account/TVLLoginManager.h"
#include "outgame/account/TwitterClient.h"

void RegisterAccount()
{
    // These add the settings of the three sign-ins; the second, for instance, adds the address at
    // which its page ends.
    TVLLogin::AddLaunchSettings();
    SignInWithAppleManager::AddLaunchSettings();
    Quendo::TwitterClient::AddLaunchSettings();
    // A new component class for these dialogs needs a line of its own in this list.
    REGISTER(PartsDialogDataLinkAccountMiddle);
    REGISTER(PartsDialogDataLinkInput);
    REGISTER(PartsDialogDataLinkInputMiddle);
    REGISTER(PartsDialogDataLinkSelectService);
    REGISTER(PartsDialogDataLinkSelectServicePC);
    REGISTER(PartsDialogDataLinkUserInfo);
    REGISTER(PartsDialogDataLinkWarnMiddle);
    REGISTER(PartsDialogMessageTest);
    REGISTER(PartsDialogDataLinkselectPasswordMiddle);
    REGISTER(PartsLinkServices);
    REGISTER(PartsLinkUser);
    REGISTER(Quendo::TwitterClient);
    REGISTER(SignInWithAppleManager);
    REGISTER(SocialServiceUtility);
    REGISTER(TVLLoginManager);
}
