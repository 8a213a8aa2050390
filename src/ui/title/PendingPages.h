// What the title leads to and doesn't exist yet: pages of the web, inquiries by mail, and the accounts by which players
// move their data. A plain dialog stands for each.
#pragma once

#include "engine/base/Callback.h"

enum class eTextId : int;

namespace PendingPages {

void Open(eTextId title, Action<> onClosed = nullptr);

}
