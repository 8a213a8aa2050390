// What the title asks before the game starts.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

void OpenTitleMenu();
void OpenAgreementConfirm(Action<> cancelCallback, Action<> acceptCallback);   // of the terms
void OpenSelectionDownloadMethod(int64_t downloadAllSize, int64_t tutorialSize, Action<bool> callbackDownload,
                                 Action<> okCallback, Action<> cancelCallback);

}
