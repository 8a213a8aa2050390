/*
 * Answers true for a unit that has a row with a nonzero spMotion.
 */
#include "data/master/unit/MasterUnitMotionList.h"

bool MasterUnitMotionList::operator[](int unitId)
{
    auto row = Get(unitId);
    return row && row->spMotion != 0;
}
