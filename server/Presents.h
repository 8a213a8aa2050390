// The box of presents.
#pragma once

#include "engine/base/List.h"

struct InventoryInfo;
struct Visit;

namespace Presents {

// Waits there until he has room for it. What the message names has a number.
void Add(Visit& visit, const InventoryInfo& reward, int messageId, int named = 0);

// He takes so many of it at once, and finds the others there. Answers how many presents that makes.
int Share(Visit& visit, const InventoryInfo& reward, int taken);

// He gets all of it, furniture in his room's store. What he can't carry goes there: of items the rest, of money all, as
// the game reckons it.
int Give(Visit& visit, const List<InventoryInfo>& rewards);

}
