// Help, terms, inquiries, and the player's age before purchases.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

void OpenAgeVerification(Action<> finishCallback);   // before the first purchase; the callback goes on to it
void OpenBirthdayResult(Action<> finishCallback);
void OpenSupport();                           // the menu of the next three
void OpenInquiry(Action<> callback);          // by mail; the callback is for cancelling
void OpenAgreement(Action<> callbackClose);   // the terms again, and whose works are used

}
