// What a player is given: it goes to where his load answer tells of it.
#pragma once

#include "data/InventoryInfo.h"
#include "data/eCurrencyId.h"
#include "server/Players.h"

struct UserJewel;
struct UserStaminaInfo;

namespace Rewards {

// False when he can't carry any more of something; of that he gets nothing.
bool Give(Player& player, const List<InventoryInfo>& rewards);
inline bool Give(Player& player, const InventoryInfo& reward) { return Give(player, List<InventoryInfo>{reward}); }

inline InventoryInfo Coins(eCurrencyId currency, int count = 0)   // those that are items
{
    return {.Id = static_cast<int>(currency), .Type = eInventoryType::Item, .Count = count};
}

// The coins for experience that is too much for the last level
List<InventoryInfo> ForSurplus(int teamExp);

// How much more of it he can carry
int RoomFor(const Player& player, const InventoryInfo& good);

Shared<UserStaminaInfo> StaminaOf(const UserInfo& user);   // as answers tell it

// The free ones go first. Refused when he hasn't got so many.
void PayJewels(UserJewel& purse, int price, bool isPaidOnly = false);

// An item that he pays with. False when he hasn't got so many; then nothing has changed.
bool Take(Player& player, const InventoryInfo& item);

// How much of it he has now; -1 for what the game reckons by itself.
int StockOf(const Player& player, const InventoryInfo& good);

}
