// Units that nobody owns, made of the master data alone: enemies, and those whom a skill summons. What the master data lack
// is an error.
#pragma once

template <class T>
class Shared;
struct UnitParameter;

namespace UnitUtility {

Shared<UnitParameter> CreateUnitParameterFromEnemyParameter(int enemyId);
Shared<UnitParameter> CreateUnitParameterFromEnemyParameterForSekai(int enemyId);   // the boss of a world raid

// With skills of this level. How strong it is follows from the skill with which the summoner calls it.
Shared<UnitParameter> CreateSummonUnitParameter(const UnitParameter& summoner, int unitId, int level);

}
