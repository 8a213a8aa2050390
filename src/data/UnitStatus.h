// How strong a unit is. Its status comes from its level, its stars, its rank and its equipment; its power sums that up
// in one number. All is reckoned in single precision and in a fixed order, so that each device gets the same.
#pragma once

#include "engine/base/List.h"

#include <cstdint>

enum class eParamType : int;
struct EquipSlot;
struct StatusParam;
struct StatusParamShort;
struct UnitData;
struct UnitDataForView;
struct UnitParameter;
template <class T>
class Shared;

namespace UnitUtility {

// A summoned unit is as strong as the skill that summons it.
struct SummonSkillData {
    int SkillId = 0;
    int SkillLevel = 0;   // stands for the unit's level
    int Rarity = 0;
    int PromotionLevel = 0;
    int SummonTargetUnitId = 0;
};

// Works out the unit's status, and its power if wanted. Does nothing before the master data and the player are there.
void CalcParamAndSkill(UnitData& unit, const SummonSkillData* summon, bool isPowerWanted);

int CalcUnitBaseParameter(eParamType type, int unitId, int level, int rarity, int rank);
int CalcEquipParameter(eParamType type, const List<EquipSlot>& slots, const List<EquipSlot>& uniqueSlots);
int64_t CalcUnitParameter(eParamType type, int unitId, int level, int rarity, int rank, const StatusParam* equipment,
                          const StatusParamShort* bonus);   // both may be null

// Power. The level, stars and rank may be others than the unit's own.
int CalcOverall(int unitId, int level, int rarity, int rank, const UnitData& unit);
int calcOverallEnemy(const StatusParam& status, const UnitData& unit);
int CalcUnitsTotalPower(const List<Shared<UnitParameter>>& units);
int CalcTotalPower(const List<Shared<UnitDataForView>>& units);

// Units that the player hasn't got: as they would be with all equipment
int CalcParameterNotHaveUnit(eParamType type, int unitId, int level, int rarity, int rank);
float GetEquipmentDataLvMaxValue(int equipmentId, eParamType type);
Shared<UnitData> GetUnitMaxParam(int unitId);

int round(float value);   // halves upwards, with some tolerance; what is below 0 loses its fraction

float CompensationStatusParameterString(eParamType type);   // by how much the value's name is narrowed in a list

}
