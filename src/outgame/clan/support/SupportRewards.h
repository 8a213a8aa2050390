// What a character brings along that comes back from the clan. It is in the purse already.
#pragma once

#include "engine/base/Callback.h"

namespace SupportRewards {

bool IsAnyNew();
void Show(Action<> onClosed = nullptr);   // at once without any

}
