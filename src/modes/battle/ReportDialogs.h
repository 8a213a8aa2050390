// What the units of a battle did.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

struct UnitDamageInfo;
enum class eBattleCategory : int;
enum class eClanChatBattleType : int;

namespace Dialogs {

// What the units did: in the last battle, or as told. The party can be saved; of parties that others have fought with,
// those whom the player has himself.
void OpenDamageRanking(eClanChatBattleType clanChatBattleType, eBattleCategory battleCategory, bool canSaveParty);
void OpenDamageRanking(const List<Shared<UnitDamageInfo>>& unitDamage, const List<Shared<UnitDamageInfo>>& enemyDamage,
                       const List<int>& enemyColorIds, eClanChatBattleType clanChatBattleType,
                       eBattleCategory battleCategory, bool canSaveParty, bool isPossessionCheck = false);

// Of parties that fought one after the other: an entry for each
void OpenMultiPartyDamageRanking(const List<List<Shared<UnitDamageInfo>>>& unitDamage,
                                 const List<List<Shared<UnitDamageInfo>>>& enemyDamage,
                                 const List<List<int>>& enemyColorIds, bool isEnemyShadow, bool isRibbon);

}
