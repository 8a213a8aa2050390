// The box of presents.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

class ParamDialogPresentFilter;
struct PresentParameter;

namespace Dialogs {

void OpenPresentAllReceiptCheck(const List<PresentParameter>& presents, Action<> okCallback);
// The dialog changes param in place, so both callbacks find the choice there.
void OpenPresentFilter(Shared<ParamDialogPresentFilter> param, Action<> decisionCallback, Action<> cancelCallback);
// On closing, the callback hands back filter and order, for the opener to keep for the next time.
void OpenDialogPresentBoxTop(Shared<ParamDialogPresentFilter> presentFilter, bool isDesc,
                             Action<Shared<ParamDialogPresentFilter>, bool> dialogCloseCallback);

}
