/*
 * Registers the components of both profile cards, their edit window and the choice of designs, so
 * that they can be found by the views.
 */
#include "outgame/profilecard/RegisterProfileCard.h"

#include "outgame/profilecard/PartsClanProfileCard.h"
#include "outgame/profilecard/PartsDialogSelectBase.h"
#include "outgame/profilecard/PartsMyProfileCard.h"
#include "outgame/profilecard/PartsProfileCardEditWindow.h"
#include "outgame/profilecard/ProfileCardScript.h"
#include "outgame/profilecard/ViewClanProfileCard.h"

void RegisterProfileCard()
{
    REGISTER(PartsClanProfileCard);
    REGISTER(PartsDialogSelectBase);
    REGISTER(PartsMyProfileCard);
    REGISTER(PartsProfileCardBaseScrollController);
    REGISTER(PartsProfileCardEditWindow);
    REGISTER(PartsProfileCardSelectBasePlate);
    REGISTER(ViewClanProfileCard);
    REGISTER(ViewProfileCard);
    // Not a component but a script step, which is added by its own function.
    AddProfileCardStep();
}
