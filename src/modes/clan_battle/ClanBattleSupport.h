// The characters that clan mates lend for clan battles, and those who have fought there already.
#pragma once

#include "data/ClanRecords.h"

namespace ClanBattleUtil {

Shared<ClanBattleSupportUnit> GetSupportUnit(int unitId, int ownerId);   // empty when nobody lends it
Shared<ClanBattleSupportUnit> GetCurrentSupportUnit();                   // that has fought for him today; may be empty

bool IsUsedUnitClanBattle(int unitId);
void UpdateBeforeSupportUnitOwnerId();   // the battle begins with it

}
