// The characters that clan mates lend for clan battles, and those who have fought there already.
#pragma once

#include "data/ClanRecords.h"

struct UnitParameter;

namespace ClanBattleUtil {

Shared<ClanBattleSupportUnit> GetSupportUnit(int unitId, int ownerId);   // empty when nobody lends it
Shared<ClanBattleSupportUnit> GetCurrentSupportUnit();                   // that has fought for him today; may be empty
Shared<ClanBattleSupportUnit> SetCurrentSupportUnit(int unitId,
                                                    int ownerId);        // for the next battle, if somebody lends it
Shared<UnitParameter> GetSupportUnitParam();                             // of the one for the next battle; may be empty

bool IsUsedUnitClanBattle(int unitId);
void UpdateBeforeSupportUnitOwnerId();   // the battle begins with it

}
