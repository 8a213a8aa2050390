// Who comes first among units, when an action looks for its targets.
#pragma once

#include "battle/unit/UnitCtrl.h"

class BattleRandom;

namespace TargetOrder {

// Below 0: the first one comes first.
using Comparison = std::function<int(const UnitCtrl& a, const UnitCtrl& b)>;

int CompareLifeAsc(const UnitCtrl& a, const UnitCtrl& b);
int CompareEnergyAsc(const UnitCtrl& a, const UnitCtrl& b);
int CompareAtkAsc(const UnitCtrl& a, const UnitCtrl& b);
int CompareMagicStrAsc(const UnitCtrl& a, const UnitCtrl& b);

// From this x; equal places go by the unit that came first, in both directions.
int CompareDistanceAsc(const UnitCtrl& a, const UnitCtrl& b, float baseX);
int CompareDistanceDec(const UnitCtrl& a, const UnitCtrl& b, float baseX);
int CompareBoss(const UnitCtrl& a, const UnitCtrl& b, const UnitCtrl& owner);   // bosses first, the owner last

void Sort(List<Ref<UnitCtrl>>& units, const Comparison& compare);
void Shuffle(List<Ref<UnitCtrl>>& units, BattleRandom& random);

}
