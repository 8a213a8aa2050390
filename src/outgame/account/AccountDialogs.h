// Moving game data to another device, and accounts of other services.
#pragma once

#include "engine/base/Callback.h"

enum class eTextId : int;

namespace Dialogs {

void OpenDialogSelectDataTransfer();          // by which service game data is fetched from another device
void OpenGetAccountLinkDataDialog();          // signs in to the chosen one
void OpenDialogSelectTransferCodeProcess();   // sets or enters a link password
void OpenDialogInputTransferCode(bool isSettingPassword);
void showAccountTransferConfirmByTransferCode();            // whose data was found by it
void OpenDataTransferByTransitionCode(bool isDispDialog);   // first shows whose data is lost
void processDataTransferByTransitionCode();
void showAccountLinkedResult();
void OpenAccountLinkFailed(eTextId title);

}
