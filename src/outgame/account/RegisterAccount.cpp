#include "outgame/account/RegisterAccount.h"

#include "outgame/account/SocialServiceUtility.h"

void RegisterAccount()
{
    REGISTER(SocialServiceUtility);
}
