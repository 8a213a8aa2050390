/*
 * Puts units in order for the choice of targets. The comparisons return a negative number, zero or
 * a positive one, and Sort hands any of them to QuickSort; Shuffle draws from the battle's own
 * random numbers instead.
 */
#include "battle/unit/TargetOrder.h"

#include "battle/BattleRandom.h"
#include "battle/BattleUtil.h"
#include "battle/QuickSort.h"

#include <cmath>

template <class T>
static int Compare(T a, T b)
{
    return a < b ? -1 : a > b ? 1 : 0;
}

// Whoever has no maximum HP comes before everybody else.
static int Compare(float a, float b)
{
    // NaN is neither less nor greater than any number, so it would pass for equal to everybody and
    // spoil the order.
    if (std::isnan(a) || std::isnan(b))
        return Compare<int>(!std::isnan(a), !std::isnan(b));
    // Naming the template argument picks the template; a plain call would come back to this
    // function forever.
    return Compare<float>(a, b);
}

int TargetOrder::CompareLifeAsc(const UnitCtrl& a, const UnitCtrl& b) { return Compare(a.LifeAmount(), b.LifeAmount()); }
int TargetOrder::CompareEnergyAsc(const UnitCtrl& a, const UnitCtrl& b) { return Compare(a.Energy(), b.Energy()); }
int TargetOrder::CompareAtkAsc(const UnitCtrl& a, const UnitCtrl& b) { return Compare(a.Atk, b.Atk); }
int TargetOrder::CompareMagicStrAsc(const UnitCtrl& a, const UnitCtrl& b) { return Compare(a.MagicStr, b.MagicStr); }

static int CompareDistance(const UnitCtrl& a, const UnitCtrl& b, float baseX, int direction)
{
    float toA = a.FootX() - baseX, toB = b.FootX() - baseX;
    // The distances still have their signs here: units at -200 and 200 are not at the same place,
    // and compare as 0 below.
    if (BattleUtil::Approximately(toA, toB))
        return Compare(a.UnitInstanceId, b.UnitInstanceId);
    // Only the distance is turned round by the direction, so the order by id stays ascending both
    // ways.
    return direction * Compare(std::abs(toA), std::abs(toB));
}

int TargetOrder::CompareDistanceAsc(const UnitCtrl& a, const UnitCtrl& b, float baseX)
{
    return CompareDistance(a, b, baseX, 1);
}

int TargetOrder::CompareDistanceDec(const UnitCtrl& a, const UnitCtrl& b, float baseX)
{
    return CompareDistance(a, b, baseX, -1);
}

int TargetOrder::CompareBoss(const UnitCtrl& a, const UnitCtrl& b, const UnitCtrl& owner)
{
    if (&a == &owner || &b == &owner)
        return Compare<int>(&a == &owner, &b == &owner);
    // The arguments are swapped to bring the boss to the front.
    return a.IsBoss == b.IsBoss ? CompareDistanceAsc(a, b, owner.BaseX) : Compare<int>(b.IsBoss, a.IsBoss);
}

void TargetOrder::Sort(List<Ref<UnitCtrl>>& units, const Comparison& compare)
{
    QuickSort(units, [&](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) { return compare(*a, *b); });
}

void TargetOrder::Shuffle(List<Ref<UnitCtrl>>& units, BattleRandom& random)
{
    // Each round settles the last open place, and a list of n units uses up n - 1 random numbers.
    for (int left = units.Count(); left > 1; left--) {
        int chosen = random.Int(0, left);
        std::swap(units[chosen], units[left - 1]);
    }
}
