/*
 * Passes the component types of the present screens to REGISTER, all in one call: dialogs,
 * controllers and plates.
 */
#include "outgame/present/RegisterPresent.h"

#include "outgame/present/PartsDialogPresentAllReceiptCheck.h"
#include "outgame/present/PartsDialogPresentAllReceipted.h"
#include "outgame/present/PartsDialogPresentBoxTop.h"
#include "outgame/present/PartsDialogPresentHistory.h"
#include "outgame/present/PartsPresentPlate.h"

void RegisterPresent()
{
    REGISTER(PartsDialogPresentAllReceiptCheck);
    REGISTER(PartsDialogPresentAllReceipted);
    REGISTER(PartsDialogPresentBoxTop);
    // No header included above bears this type's name; its declaration comes in through one of the
    // others.
    REGISTER(PartsDialogPresentFilter);
    REGISTER(PartsDialogPresentHistory);
    REGISTER(PartsPresentAllReceiptCheckController);
    REGISTER(PartsPresentAllReceiptedController);
    REGISTER(PartsPresentHistoryPlateController);
    REGISTER(PartsPresentPlate);
    REGISTER(PartsPresentPlateController);
    REGISTER(PartsPresentReceiptCheckPlate);
    REGISTER(PartsPresentReceiptResultPlate);
}
