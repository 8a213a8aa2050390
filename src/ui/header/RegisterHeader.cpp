/*
 * Hands the component classes of the header and footer to REGISTER, one line for each. Some, such
 * as PartsFooterIcon, have no include of their own here and come in through one of the others.
 */
#include "ui/header/RegisterHeader.h"

#include "engine/scene/Class.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/header/PartsHeaderBackButton.h"
#include "ui/header/PartsHeaderPlayerInfo.h"
#include "ui/header/PartsStaminaCharge.h"
#include "ui/header/RollingNumber.h"
#include "ui/header/UnlockContentsAnimation.h"

void RegisterHeader()
{
    REGISTER(FooterController);
    REGISTER(HeaderController);
    REGISTER(PartsFooterIcon);
    REGISTER(PartsHeaderBackButton);
    REGISTER(PartsHeaderPlayerInfo);
    REGISTER(PartsHeaderPlayerInfoRoom);
    REGISTER(PartsHeaderPlayerInfoSimple);
    REGISTER(PartsStaminaCharge);
    REGISTER(RollingNumber);
    REGISTER(UnlockContentsAnimation);
}
