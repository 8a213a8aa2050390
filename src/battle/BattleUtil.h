// Small rules of the battle's arithmetic. Every device must come to the same end, so all of it is single-precision, one
// operation at a time in the order written.
#pragma once

#include <cstdint>

enum class eUnitRespawnPos : int;
template <class T>
class List;
template <class T>
class Ref;
class UnitCtrl;

namespace BattleUtil {

bool Approximately(float a, float b);   // to five digits

int Truncate(float number);   // toward zero; what is too large for a whole number becomes the largest there is

// Toward zero. But a number that a rounding error left just below the next whole one is that one.
int FloatToInt(float number);

// Away from zero, but a number that lies just above a whole one is that one.
int FloatToIntReverseTruncate(float number);

// HP to carry to another battle, where the unit has the most HP with which it came. Nobody dies of that, or gains by it.
int ScaleToStart(int64_t hp, int64_t maxHp, int64_t startMaxHp);

float GetCriticalRate(float critical, int level, int targetLevel);
float GetDodgeByLevelDiff(int level, int targetLevel);   // by this the chance of an ailment shrinks

// The free lane that is nearest to the wanted one.
eUnitRespawnPos SearchRespawnPos(eUnitRespawnPos wanted, const List<Ref<UnitCtrl>>& side);

}
