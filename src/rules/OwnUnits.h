// What the player has of a unit and its character.
#pragma once

#include "data/UnitDefine.h"
#include "engine/base/Shared.h"

enum class eBattleCategory : int;
struct UnitData;
struct UnitParameter;
struct UserChara;

namespace UnitUtility {

UnitData& OwnUnit(int unitId);                            // he must have it
Shared<UserChara> SearchCharaParamByUnitId(int unitId);   // may be empty

// Whether somebody lends him this unit of his party, for a battle in which that is possible. He may have it himself, too.
bool IsLent(const Shared<UnitParameter>& unit, eBattleCategory battle);

// How many forms of a character he has, from the first on without a gap
UnitDefine::eUnitClassId GetMaxClassId(int unitId);
UnitDefine::eUnitClassId GetMaxClassIdFromCharaId(int charaId);

// Notes in his state whether he has, or had, two units of one character.
void UpdateSameCharaPossession(bool isCheckUnit = false);

}
