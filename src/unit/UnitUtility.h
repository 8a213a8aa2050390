// What a unit's id says: the unit 100131 is character 1001 in the form 31.
#pragma once

namespace UnitUtility {

constexpr int GetCharaId(int unitId) { return unitId / 100; }
constexpr int GetUnitId(int characterId, int jobId) { return characterId * 100 + jobId; }

}
