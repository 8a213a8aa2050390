/*
 * Registers the two classes of the damage report without the battle screen.
 */
#include "modes/battle/RegisterReport.h"

#include "modes/battle/PartsDialogDamageRanking.h"
#include "modes/battle/PartsGivenDamagePlate.h"

void RegisterReport()
{
    REGISTER(PartsDialogDamageRanking);
    REGISTER(PartsGivenDamagePlate);
}
