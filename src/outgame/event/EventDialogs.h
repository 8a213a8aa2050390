// What events will bring.
#pragma once

#include "engine/base/Callback.h"

enum class eResourceId : int;

namespace Dialogs {

void OpenEventTeaserDialog(eResourceId teaserResourceId, int64_t teaserResourceIndex, const std::string& mainButtonText,
                           Action<> mainButtonClickCallback, Action<> closeCallback);

}
