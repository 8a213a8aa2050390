#include "modes/arena/battle/VersusBattleProcessor.h"

#include "battle/unit/UnitCtrl.h"

// Of two who reach equally far the one with the smaller id stands in front, in whatever order they came.
void VersusBattleProcessor::SortPosition(List<Ref<UnitCtrl>>& units) const
{
    units.Sort([](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) {
        return std::pair(a->SearchAreaSize, a->UnitId) < std::pair(b->SearchAreaSize, b->UnitId);
    });
}
