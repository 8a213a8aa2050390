/*
 * Passes the component classes of the gacha screens, with their dialogs, buttons and list plates,
 * to REGISTER in one call.
 */
#include "outgame/gacha/RegisterGacha.h"

#include "outgame/gacha/PartsDialogBoxGachaComplete.h"
#include "outgame/gacha/PartsDialogGachaCeilingExchangeLineup.h"
#include "outgame/gacha/PartsDialogGachaInformation.h"
#include "outgame/gacha/PartsDialogGachaUnitDetail.h"
#include "outgame/gacha/PartsGachaButton.h"
#include "outgame/gacha/PartsGachaResultIcon.h"
#include "outgame/gacha/PartsViewGachaTopOneShotGacha.h"
#include "outgame/gacha/ViewGachaAnimation.h"
#include "outgame/gacha/ViewGachaResult.h"
#include "outgame/gacha/ViewGachaTop.h"

void RegisterGacha()
{
    // This scroll controller, the two classes for the ceiling lineup's plate and scrolling, and
    // PartsGachaDischargeCharacterDetail have no header of their own name above; they come in
    // through the others.
    REGISTER(GachaDischargeCharacterScrollController);
    REGISTER(PartsDialogBoxGachaComplete);
    REGISTER(PartsDialogGachaCeilingExchangeLineup);
    REGISTER(PartsDialogGachaInformation);
    REGISTER(PartsDialogGachaUnitDetail);
    REGISTER(PartsGachaButton);
    REGISTER(PartsGachaCeilingExchangeLineupPlate);
    REGISTER(PartsGachaCeilingExchangeLineupScrollController);
    REGISTER(PartsGachaDischargeCharacterDetail);
    REGISTER(PartsGachaResultIcon);
    REGISTER(PartsViewGachaTopOneShotGacha);
    REGISTER(ViewGachaAnimation);
    REGISTER(ViewGachaResult);
    REGISTER(ViewGachaTop);
}
