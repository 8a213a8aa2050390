/*
 * Passes the dialog and part classes of the party screens to REGISTER, one by one, from a single
 * function. Nothing is returned or kept here, so the whole effect lies in what REGISTER does with
 * a class. A new part needs both its include above and its line in the function, and a renamed
 * class has to be renamed here too.
 */
#include "outgame/party/RegisterParty.h"

#include "outgame/party/DialogCommonPartyEdit.h"
#include "outgame/party/MyPartyConfirms.h"
#include "outgame/party/PartsCommonMyPartyPlate.h"
#include "outgame/party/PartsDialogCommonMyParty.h"
#include "outgame/party/PartsDialogMyPartyNameEdit.h"
#include "outgame/party/PartsDialogMyPartySaveConfirm.h"
#include "outgame/party/PartsDialogSameCharaSetting.h"
#include "outgame/party/PartsFilterlingButton.h"
#include "outgame/party/PartsMyPartyButtonGroup.h"
#include "outgame/party/PartsMyPartyHeader.h"
#include "outgame/party/PartsMyPartyScrollController.h"
#include "outgame/party/PartsPartyEditCost.h"
#include "outgame/party/PartsPartyEditEnemyPlate.h"
#include "outgame/party/PartsPartyEditLabel.h"
#include "outgame/party/PartsPartyEditMyPartyButton.h"
#include "outgame/party/PartsPartyEditPaymentButton.h"
#include "outgame/party/PartsPartyEditPlate.h"
#include "outgame/party/PartsPartyEditScrollController.h"
#include "outgame/party/PartsPartyEditSelectPlate.h"
#include "outgame/party/PartsPartyEditTimer.h"
#include "outgame/party/PartsPartyEditTopicLabel.h"
#include "outgame/party/PartsPartyEditUnitIconsPlate.h"
#include "outgame/party/PartsPartyTabPlate.h"

// Has to be called from outside, as nothing in here runs it by itself.
void RegisterParty()
{
    REGISTER(DialogCommonPartyEdit);
    REGISTER(PartsCommonMyPartyPlate);
    REGISTER(PartsDialogCommonMyParty);
    // Not each class has a header of its own name: this one, the notification and the overwrite
    // question have none in the includes, so look for them in a shared header.
    REGISTER(PartsDialogMyPartyClearConfirm);
    REGISTER(PartsDialogMyPartyNameEdit);
    REGISTER(PartsDialogMyPartyNotification);
    REGISTER(PartsDialogMyPartyOverwriteSaveConfirm);
    REGISTER(PartsDialogMyPartySaveConfirm);
    REGISTER(PartsDialogSameCharaSetting);
    REGISTER(PartsFilterlingButton);
    REGISTER(PartsMyPartyButtonGroup);
    REGISTER(PartsMyPartyHeader);
    REGISTER(PartsMyPartyScrollController);
    REGISTER(PartsPartyEditMyPartyButton);
    REGISTER(PartsPartyEditPlate);
    REGISTER(PartsPartyEditScrollController);
    REGISTER(PartsPartyEditUnitIconsPlate);
    REGISTER(PartsPartyEditCost);
    REGISTER(PartsPartyEditEnemyPlate);
    REGISTER(PartsPartyEditLabel);
    REGISTER(PartsPartyEditPaymentButton);
    REGISTER(PartsPartyEditSelectPlate);
    REGISTER(PartsPartyEditTimer);
    REGISTER(PartsPartyEditTopicLabel);
    REGISTER(PartsPartyTabPlate);
}
