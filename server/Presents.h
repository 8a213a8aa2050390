// The box of presents.
#pragma once

struct InventoryInfo;
struct Visit;

namespace Presents {

// Waits there until he has room for it.
void Add(Visit& visit, const InventoryInfo& reward, int messageId);

}
