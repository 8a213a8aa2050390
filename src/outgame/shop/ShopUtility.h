// Rules of the shops.
#pragma once

#include "data/ShopRecords.h"
#include "engine/base/Callback.h"

enum class eSystemId : int;

namespace ShopUtility {

bool IsShopReleased(eSystemId systemId);
List<eSystemId> CreateItemSystemIdList(int itemId);   // the shops that always offer it to players of his level

// Asks for the normal shop's goods where they have changed, or were never asked for, and goes on. True: it had to ask.
bool CheckUpdateNormalShop(Action<> callback, Action<int> error);

// One that has appeared for a while, or nothing: also while the feature is locked.
Shared<LimitedShop> GetLimitedShopInfo(eSystemId systemId);

// The server tells which have appeared. Those whose time is over go.
void UpdateLimitedShopList(const List<Shared<LimitedShop>>& appeared);
void OpenLimitedShopIfOpen(Action<> callbackClose);   // announces it, once, and goes on

}
