// What the title and the menu lead to and doesn't exist yet: pages of the web, achievements, and the accounts by which
// players move their data. A plain dialog stands for each.
#pragma once

#include "engine/base/Callback.h"

enum class eTextId : int;

namespace PendingPages {

void Open(eTextId title, Action<> onClosed = nullptr);

}
