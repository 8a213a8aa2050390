// Links the game data to an account of an outside service, or moves it to another device. The title and the menu begin
// here.
#pragma once

#include "outgame/account/DataTransferTempData.h"
#include "outgame/account/SocialServiceUtility.h"

enum class eTextId : int;

namespace AccountLink {

using ServiceType = DataTransferTempData::TransitionFromService;

struct Service {
    ServiceType type;
    SocialServiceUtility::ACCOUNT_TYPE account;
    eTextId name;
    eTextId buttonText;
};
extern const Service SERVICES[4];   // by type
const Service& Chosen();            // for this attempt

void OpenDataMigration();       // the title's button: fetches the data of another device
void OpenDataTransfer();        // the menu's: prepares this data for another device
void OpenAccountLinkWarning();  // the menu's: explains it, then leads to the choice of an account
void AskFromTitle();            // recommends it, until FromTitleAutoAsk is false
void EndTitlesQuestion();

}
