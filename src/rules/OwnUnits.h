// What the player has of a unit and its character.
#pragma once

#include "data/UnitDefine.h"

struct UnitData;
struct UserChara;

namespace UnitUtility {

UnitData& OwnUnit(int unitId);                            // he must have it
Shared<UserChara> SearchCharaParamByUnitId(int unitId);   // may be empty

// How many forms of a character he has, from the first on without a gap
UnitDefine::eUnitClassId GetMaxClassId(int unitId);
UnitDefine::eUnitClassId GetMaxClassIdFromCharaId(int charaId);

// Notes in his state whether he has, or had, two units of one character.
void UpdateSameCharaPossession(bool isCheckUnit = false);

}
