// Moving game data to another device, and accounts of other services.
#pragma once

#include "engine/base/Callback.h"

#include <string>

enum class eTextId : int;

namespace Dialogs {

void OpenDialogSelectDataTransfer();          // by which service game data is fetched from another device
void OpenDialogSelectDataTransferPC();        // where there is only the link password

// An account of the chosen service
void OpenGetAccountLinkDataDialog();          // signs in, and looks up whose data is linked to it
void processDataTransferOrAccountLink();      // leads on from there
void openProcessAccountLinkDialog();
void processAccountLink();
void showAccountLinkResult();
void openProcessAccountOverwriteDialog(bool isDispDialog);   // first shows whose data is lost
void processDataTransfer();
void showSocialAccountUnlinkComfirm();
void processAccountUnlink();
void showAccountDisconnectResult();

// A link password
void OpenDialogSelectTransferCodeProcess();   // sets or enters a link password
void OpenDialogInputTransferCode(bool isSettingPassword);
void showAccountTransferConfirmByTransferCode();            // whose data was found by it
void OpenDataTransferByTransitionCode(bool isDispDialog);   // first shows whose data is lost
void processDataTransferByTransitionCode();
void showAccountLinkedResult();
void OpenMessageTest();   // the debug menu
void OpenAccountLinkFailed(eTextId title, const std::string& reason = "");

}
